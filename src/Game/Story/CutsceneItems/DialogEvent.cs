namespace Petalwheel.Story;

/// <summary>People talk, and the cutscene waits until they have done.</summary>
public sealed class DialogEvent : ScreenHold
{
    /// <summary>A group of lines.</summary>
    public int DialogId;

    [NotCopied] BaseUI? box;

    protected override BaseUI? Open()
    {
        if (Object.GetAbove<Cutscene>() is not { IsSkipDialog: false } cutscene)
            return null;

        var canSkip = CutsceneManager.CheckCutscneCanSkipDialog(cutscene.Object.Name) || GuideMananger.Instance.CheckIsFirstCutsceneGuiding();
        Forget();
        box = UIDialog.Open(DialogId, canSkip);
        EventDispatcher.AddEventListener(EventKey.CutsceneSkip, OnSkip);
        if (box is UIDialog talk)
            talk.closedEvent += () => cutscene.IsHurried |= talk.IsSkipped;

        return box;
    }

    protected override void Stop()
    {
        base.Stop();
        Forget();
    }

    protected override void OnDestroyed() => Forget();

    /// <summary>Who skips the talk of the opening leaves all of it.</summary>
    void OnSkip(UIDialog skipped)
    {
        if (skipped == box)
            Object.GetAbove<Cutscene>()?.SkipDialog();
    }

    void Forget()
    {
        if (box is not null)
            EventDispatcher.RemoveEventListener(EventKey.CutsceneSkip, OnSkip);

        box = null;
    }
}
