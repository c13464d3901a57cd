namespace Petalwheel.Map;

/// <summary>Lets a piece of furniture blink while the player chooses how it looks.</summary>
public sealed class MapObjectSeletedEffect : Component
{
    const int HalfBlinks = 50;
    const string Factor = "_BlinkFactor";

    /// <summary>Seconds from the usual colours to the brightest ones.</summary>
    public float Speed = 0.8f;

    [NotCopied] Look? usual;
    [NotCopied] Tween blinking;
    [NotCopied] bool isBlinking;

    public static void Selected(SceneObject mapObject) => mapObject.GetOrAdd<MapObjectSeletedEffect>().Begin();

    public static void CancelSelect(SceneObject? selectingObject) => selectingObject.Existing()?.Get<MapObjectSeletedEffect>()?.End();

    /// <summary>How a piece looks by itself; while it blinks, afterwards.</summary>
    public static void SetUsual(SpriteView view, Look? look)
    {
        if (view.Object.Get<MapObjectSeletedEffect>() is { isBlinking: true } effect)
            effect.usual = look;
        else
            view.Look = look;
    }

    void Begin()
    {
        End();
        if (Object.Get<SpriteView>() is not { } view)
            return;

        (isBlinking, usual) = (true, view.Look);
        var look = Loop.Looks.Find("Shaders/skinselect_mat")!.Copy();
        view.Look = look;
        blinking = Loop.Tweens.Number(0, 1, Speed, value => look[Factor] = (float)value, this).ThereAndBack(HalfBlinks);
    }

    void End()
    {
        if (!isBlinking)
            return;

        isBlinking = false;
        blinking.Kill();
        Object.Get<SpriteView>()?.Look = usual;
    }
}
