/*
 * Gives the star-like counters a common flight time and a sound chosen by direction as each piece
 * sets out. The plain star adds its own interval and scale, and a burst at the place where spent
 * stars arrive, which holds back the callback.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Stars of all kinds take their time, and are heard when they set out.</summary>
public abstract class StarCounter : BaseTopBarItem
{
    public float m_StarFlyTime = 1.2f;

    protected override float GetFlyTime(bool isFrom) => m_StarFlyTime;

    protected override void FlyBegin(FlyItemData piece) => Chime(piece, piece.Flight.IsFrom ? Table.Sound.sfx_common_starfly : Table.Sound.sfx_level_getstar);
}

public sealed class TopBarStar : StarCounter
{
    const float Interval = 0.2f, Glow = 0.3f, Rest = 0.1f;

    /// <summary>Bursts where spent stars have arrived.</summary>
    [Bind("EndEffect")] SceneObject? endEffect = null;

    protected override float OutwardScale => 0.5f;
    protected override bool OnlyLastShines => true;

    protected override float GetIntervalTime() => Interval;

    protected override void FlyAllEnd(Vector3 position, int deltaNum, bool isFrom, Action callback)
    {
        // Only spent stars burst, and only if the template has the effect. The callback then waits
        // 0.3 seconds, so what follows does not cut into the burst at once; otherwise it waits
        // 0.1.
        if (isFrom && endEffect is not null)
        {
            (endEffect.Place.Position, endEffect.Active) = (position, true);
            Emitter.PlayAll(endEffect);
        }

        CommonUtil.DelayCall(isFrom && endEffect is not null ? Glow : Rest, callback);
    }

    protected override void Open(string shop) => UIManager.Instance.PushUI(shop, CommonSpineTipsType.Star);
}

public sealed class TopBarCrown : StarCounter;

public sealed class TopBarOrnament : StarCounter;
