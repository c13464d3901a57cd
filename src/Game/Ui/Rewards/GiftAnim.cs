/*
 * Loads a gift box from a prefab and animates it. A params object picks the prefab, and its Get
 * returns the box component, or null if the prefab or the component is missing; ImgGiftAnimParams
 * also swaps in pictures. The caller then uses Init to place and size the box, Fly to bring it in
 * and Open to open it. The waiting sound loops from Fly until Open, or until the box is disabled.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Which box a reward comes in.</summary>
public class BaseGiftAnimParams(string prefabPath, string subTitle = "")
{
    public const string UsualBox = Const.CommonItemPath + "GiftAnim/box";

    public string SubTitle => subTitle;

    public virtual BaseGiftAnimComponent? Get() => Res.LoadResource<SceneObject>(prefabPath)?.Get<BaseGiftAnimComponent>();
}

/// <summary>The usual box with a lid and a lower part of its own.</summary>
public sealed class ImgGiftAnimParams(string imgTopPath, string imgBotPath, string? path = null) : BaseGiftAnimParams(path ?? UsualBox)
{
    public override BaseGiftAnimComponent? Get()
    {
        var box = base.Get();
        // Only the box of two pictures can be dressed; any other, or null, is returned as it was
        // loaded.
        if (box is GiftAnimComponent pictured)
            pictured.Dress(Load(imgTopPath), Load(imgBotPath));

        return box;
    }

    static Sprite? Load(string name) => name == "" ? null : Res.LoadResource<Sprite>(PathMapper.getGiftBoxIcon(name));
}

/// <summary>A gift box that flies in, waits to be opened, and opens.</summary>
public abstract class BaseGiftAnimComponent : Component
{
    const double FlySeconds = 0.8, FlyDelay = 0.1, GrowSeconds = 0.5;
    const float Bend = 0.2f;

    public string idleName = "box_doudong", openName = "box_open";

    /// <summary>The box is heard while it waits.</summary>
    [NotCopied] Playback? audioGiftWait;

    public virtual void Init(Vector3 pos, Vector3 scale) => (Place.Position, Place.LocalScale) = (pos, scale);

    public virtual void Fly(Vector3 startPos, Vector3 endPos, Action? flyEndCall = null)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_show);
        // Without this a second Fly would lose the handle of the first looping sound and leave it
        // playing.
        Hush();
        audioGiftWait = SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_wait, looping: true);
        Place.Position = startPos;
        var way = Object.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(startPos, endPos, Bend), endPos), FlySeconds).After(FlyDelay).With(Ease.OutSine);
        if (flyEndCall is not null)
            way.Then(flyEndCall);

        // Growth has no delay, so the box is full size at 0.5 s, while the flight ends at 0.1 +
        // 0.8 = 0.9 s.
        Object.ScaleTo(1, GrowSeconds);
    }

    public virtual void Open() => Hush();

    protected override void OnDisabled() => Hush();

    void Hush()
    {
        SoundPlay.StopSFX(audioGiftWait);
        audioGiftWait = null;
    }
}

/// <summary>A box of two pictures, whose lid rattles and jumps off.</summary>
public sealed class GiftAnimComponent : BaseGiftAnimComponent
{
    [Bind] MotionPlayer animator = null!;
    [Bind("Top")] Picture imgBoxTop = null!;
    [Bind("Bot")] Picture imgBoxBot = null!;

    /// <summary>
    /// A null picture, as Load gives for an empty name, keeps the one already there.
    /// </summary>
    public void Dress(Sprite? top, Sprite? bottom) => (imgBoxTop.Sprite, imgBoxBot.Sprite) = (top ?? imgBoxTop.Sprite, bottom ?? imgBoxBot.Sprite);

    public override void Fly(Vector3 startPos, Vector3 endPos, Action? flyEndCall = null)
    {
        animator.Play(idleName);
        base.Fly(startPos, endPos, flyEndCall);
    }

    public override void Open()
    {
        base.Open();
        animator.Play(openName);
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_open);
    }
}
