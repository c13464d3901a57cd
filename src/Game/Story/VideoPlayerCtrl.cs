namespace Petalwheel.Story;

/// <summary>
/// A film that covers the screen while its object is there. It is drawn (see <see cref="Film"/>), and the cutscene says when it is over.
/// </summary>
public sealed class VideoPlayerCtrl : Component
{
    const string Frame = "UIs/FunctionUIs/VideoFrame";

    /// <summary>Its path, such as "Films/Storm".</summary>
    public string FileName = "";

    /// <summary>The item that ends it: whoever skips the film goes on there.</summary>
    public HideActor? end;

    [NotCopied] SceneObject? frame;

    protected override void OnEnabled()
    {
        if (UIManager.Instance is null)
            return;

        frame = Loop.Assets.Copy(Frame, UIManager.Instance.TipLayer)!;
        Loop.Assets.Copy(FileName, frame.Child("Screen"));
        frame.GetBelow<UISkipButton>()!.OnShow(() => end?.TriggerSkipCG(Object));
    }

    protected override void OnDisabled()
    {
        frame?.Destroy();
        frame = null;
    }
}
