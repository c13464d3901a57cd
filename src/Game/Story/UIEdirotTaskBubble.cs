/*
 * Keeps a bubble over one place of the stage for five seconds, then destroys its object. Init
 * stores the place, and the late update projects it again, so the bubble follows the camera's
 * moves.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>Shows for a moment where a countdown will stand.</summary>
public sealed class UIEdirotTaskBubble : Component
{
    internal const string Template = "UIs/FunctionUIs/UITask/UIEdirotTaskBubble";
    const double Seconds = 5;

    [NotCopied] Vector3 targetPos;

    public void Init(Vector3 place)
    {
        targetPos = place;
        // Places it at once, rather than leaving it elsewhere until the first late update.
        Follow();
        Loop.Routines.After(Seconds, Object.Destroy, this);
    }

    protected override void UpdateLate() => Follow();

    void Follow()
    {
        if (MapManager.Camera is { } camera)
            Box.AnchoredPosition = Box.FromStage(camera.ToScreen(targetPos));
    }
}
