using System.Numerics;

namespace Petalwheel.Ui;

public enum TopBarFlyType
{
    Normal,

    /// <summary>Only a show: the number goes back when the flight has ended.</summary>
    Virtual,
}

/// <summary>Something that flies to a counter of the top bar, or from it.</summary>
/// <param name="targetPos">The other end of the flight, in the world.</param>
/// <param name="isFrom">It leaves the counter.</param>
/// <param name="flyModel">What is copied for each piece, instead of the counter's own one.</param>
/// <param name="isWhole">It flies as one piece, however much it is.</param>
public sealed class TopBarFlyData(
    Vector3 targetPos, int goodsId, int num, bool isFrom = false, TopBarFlyType flyType = TopBarFlyType.Normal, SceneObject? flyModel = null, Action? callback = null, bool isWhole = false)
{
    public Vector3 TargetPos => targetPos;
    public TopBarType Type { get; } = CommonUtil.GetTopbarType(goodsId);
    public int Num => num;
    public bool IsFrom => isFrom;
    public TopBarFlyType FlyType => flyType;
    public SceneObject? FlyModel => flyModel;
    public bool IsWhole => isWhole;
    public Action? Callback { get; private set; } = callback;

    public void SetCallBack(Action? callback) => Callback = callback;
}
