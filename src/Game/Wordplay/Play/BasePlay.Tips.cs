namespace Petalwheel.Wordplay;

// What players are told before they spell the first word.
public partial class BasePlay
{
    /// <summary>This level has explained something already.</summary>
    [NotCopied] protected bool isEnterTip { get; private set; }

    /// <summary>The board is being announced: what else there is to say waits.</summary>
    internal virtual bool IsAnnounced => false;

    /// <summary>
    /// Explains how a kind of levels is played, with the picture at the path. A level explains one thing only, and nothing when it solves itself; then it
    /// goes on at once.
    /// </summary>
    protected bool ShowEnterTip(string path, Action? callback = null)
    {
        if (isEnterTip || LevelManager.autoRunLevel)
        {
            callback?.Invoke();
            return true;
        }

        isEnterTip = true;
        SceneLoadManager.WhenOpen(() =>
        {
            if (UIEnterLevelTip.Open(path) is { } tip)
                tip.Callback = callback;
            else
                callback?.Invoke();
        });
        return true;
    }
}
