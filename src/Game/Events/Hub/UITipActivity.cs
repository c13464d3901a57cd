namespace Petalwheel.Events;

/// <summary>Announces an event. Opened with what <see cref="About"/> gives, mostly by a queue.</summary>
public sealed class UITipActivity : StackBaseUI
{
    [Bind("Bg/Title")] SceneObject titleHolder = null!;
    [Bind("Bg/Title/Text")] Text titleText = null!;
    [Bind("Bg/Content")] Text contentText = null!;
    [Bind("Bg/Ok")] SceneObject okButton = null!;
    [Bind("Bg/Ok/Text")] Text textButton = null!;
    [Bind("Bg/Look")] SceneObject lookButton = null!;
    [Bind("Bg/Look/Text")] Text textLook = null!;
    [Bind("Bg/Picture")] Picture showImage = null!;
    [Bind("Bg/Time")] SceneObject time = null!;
    [Bind("Bg/Time/Text")] UICountDown cutDown = null!;

    [NotCopied] Action? okAction, lookAction;
    [NotCopied] bool looks;

    /// <param name="title">A key, as are the text and the name of the way.</param>
    /// <param name="when">What the time shows: the run itself, a moment, or two days between which it runs.</param>
    /// <param name="whenRead">Done when it has closed.</param>
    /// <param name="look">What a second button says and leads to.</param>
    public static object?[] About(string title, string text, object? when, Action? whenRead, string picture, (string Name, Action Go)? look = null) =>
    [
        LanguageTool.Get(title), LanguageTool.Get(text), LanguageTool.Get(look is null ? "Button_ok" : "Notice_Later"), when, whenRead, picture,
        look is var (name, go) ? (LanguageTool.Get(name), go) : null,
    ];

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [var title, var text, var button, var moment, var action, ..])
            return;

        (titleText.Value, contentText.Value, textButton.Value) = (title as string ?? "", text as string ?? "", button as string ?? "");
        titleHolder.Active = titleText.Value != "";
        okAction = action as Action;
        time.Active = ShowTime(moment);
        showImage.Sprite = objs is [_, _, _, _, _, string path, ..] ? Res.LoadResource<Sprite>(path) : null;
        (looks, lookAction) = (false, null);
        if (objs is [_, _, _, _, _, _, (string there, Action look)])
            (textLook.Value, lookAction) = (there, look);

        lookButton.Active = lookAction is not null;
        okButton.Box.AnchoredPosition = okButton.Box.AnchoredPosition with { X = lookButton.Active ? -lookButton.Box.AnchoredPosition.X : 0 };
    }

    protected override void OnHideEnd()
    {
        okAction?.Invoke();
        if (looks)
            lookAction?.Invoke();

        base.OnHideEnd();
    }

    void Look()
    {
        looks = true;
        OnCloseTrigger();
    }

    bool ShowTime(object? moment)
    {
        if (moment is ActivityItem run)
            cutDown.SetData(run.activity_end, null, isServerTime: !LocalActivityManager.Instance.IsRunActy(run.activity_id_int));
        else if (moment is int end)
            cutDown.SetData(end, null, isServerTime: true);
        else if (moment is Int2 days)
            cutDown.SetData(0, () => cutDown.m_TimeText?.Value = $"{Day(days.field1)} – {Day(days.field2)}", isServerTime: true);
        else
            return false;

        return true;
    }

    static string Day(int second) => MailDate.Of(SystemClock.SecondToDateTime(second));
}
