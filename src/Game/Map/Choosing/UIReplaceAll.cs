/*
 * Keeps the action handed to Open until the player answers: OK closes the panel and runs it,
 * Cancel only closes. Whether it is open is read from the panel itself.
 */
namespace Petalwheel.Map;

/// <summary>Asks whether a whole suit shall be put up at once.</summary>
public sealed class UIReplaceAll : Component
{
    [Bind("ReplaceAllPanel")] SceneObject panel = null!;
    [Bind("ReplaceAllPanel/Image/Content")] Text content = null!;
    [Bind("ReplaceAllPanel/Image/OK")] Button ok = null!;
    [Bind("ReplaceAllPanel/Image/Cancel")] Button cancel = null!;

    [NotCopied] Action? confirmed;

    public bool IsOpen => panel.Active;

    public void Open(int ready, int all, Action whenConfirmed)
    {
        content.Value = string.Format(LanguageTool.Get("UISetSkin_SuitKey"), ready, all);
        confirmed = whenConfirmed;
        panel.Active = true;
    }

    public void Close()
    {
        panel.Active = false;
        confirmed = null;
    }

    protected override void OnCreated()
    {
        ok.Clicked += () =>
        {
            // Close sets the field to null, so the action is copied first; it then runs with the
            // panel already gone.
            var act = confirmed;
            Close();
            act?.Invoke();
        };
        cancel.Clicked += Close;
    }
}
