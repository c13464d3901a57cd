using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>One of the pieces that fly to a counter or from it, and what it carries.</summary>
public sealed class FlyItemData : Component
{
    /// <summary>What trails behind it.</summary>
    [Bind("Effect")] SceneObject? effectObj = null;

    /// <summary>Its share of the whole amount, below 0 when it is spent.</summary>
    [NotCopied] public int IncreValue { get; internal set; }

    [NotCopied] public bool IsLast { get; internal set; }

    /// <summary>Its number among the sounds of its flight; none when it flies in silence.</summary>
    [NotCopied] public int? Chink { get; internal set; }

    /// <summary>It was copied from something of the caller's, and belongs to nobody else.</summary>
    [NotCopied] public bool IsCustomModel { get; internal set; }

    [NotCopied] internal TopBarFlight Flight = null!;

    /// <summary>Where it is flying to now, and when it will be there.</summary>
    [NotCopied] internal Vector3 Aim;
    [NotCopied] internal double Lands;
    [NotCopied] internal Tween Way;

    public void SetEffectEnable(bool isEnabled) => effectObj?.Active = isEnabled;
}

/// <summary>All pieces that set out together.</summary>
sealed record TopBarFlight(Vector3 TargetPos, int DeltaNum, bool IsFrom, TopBarFlyType FlyType, bool IsShow, float FlyTime, Action? Callback);
