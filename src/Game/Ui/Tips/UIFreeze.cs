namespace Petalwheel.Ui;

/// <summary>Holds the player up for a moment and goes by itself.</summary>
public sealed class UIFreeze : StackBaseUI
{
    public float duration = 1;

    /// <summary>Takes other seconds than the template's.</summary>
    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var seconds = objs.At(0, duration) is >= 0 and var given ? given : duration;
        var turn = Turn;
        CommonUtil.DelayCall(seconds, () =>
        {
            if (Turn == turn)
                Hide();
        });
    }
}
