namespace Petalwheel.Events;

/// <summary>The haunted corner of the front court: a pumpkin that leads to the feast's levels, and a signpost that looks merrier the more of them are won.</summary>
public sealed class HalloweenActivity : BaseDynamicMap
{
    const string Corner = "MapActivities/Halloween";

    [NotCopied] SceneObject? corner;
    [NotCopied] MotionPlayer? lupai;

    public override void Refresh()
    {
        if (!ActivityManager.Instance.HalloweenActivityLogic.IsOpen)
        {
            Leave();
            return;
        }

        if (!corner.Exists())
            Appear();

        var passed = HalloweenActivityLogic.Passed;
        MapManager.showHalloweenMask(passed > 0);
        lupai?.Play(passed switch { <= 15 => "idle0", <= 30 => "idle1", <= 45 => "idle2", _ => "idle3" });
    }

    public override void Leave()
    {
        if (corner.Exists())
        {
            corner.Destroy();
            MapManager.showHalloweenMask(false);
        }

        corner = null;
    }

    void Appear()
    {
        corner = Loop.Assets.Copy(Corner, Object);
        lupai = corner?.Child<MotionPlayer>("Signpost");
        corner?.Child<PressRelay>("Entry")!.Tapped += static () =>
        {
            if (UIManager.Instance.UIStack.Count == 0 && !CutsceneManager.isInMain)
                HalloweenActivityLogic.Enter();
        };
    }
}
