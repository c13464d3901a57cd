namespace Petalwheel.Story;

/// <summary>People talk, and the cutscene waits until they have done.</summary>
public sealed class DialogEvent : ScreenHold
{
    /// <summary>A group of lines.</summary>
    public int DialogId;

    protected override BaseUI? Open() => Object.GetAbove<Cutscene>() is { IsSkipDialog: false } cutscene
        ? UIManager.Instance.ShowUI(UIModuleEnum.UIDialog, DialogId, CutsceneManager.CheckCutscneCanSkipDialog(cutscene.Object.Name))
        : null;
}
