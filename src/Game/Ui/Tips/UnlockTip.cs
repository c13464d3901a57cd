using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A short text beside something, which goes by itself. Opened with: the text, and its place in the world.</summary>
public sealed class UnlockTip : BaseUI
{
    const float Seconds = 1.5f;

    [Bind("Bg")] Box parentObj = null!;
    [Bind("Bg/Text")] Text helpText = null!;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        helpText.Value = objs[0] as string ?? "";
        parentObj.Position = objs.ElementAtOrDefault(1) as Vector3? ?? Vector3.Zero;
        var turn = Turn;
        CommonUtil.DelayCall(Seconds, () =>
        {
            if (Turn == turn)
                Hide(true);
        });
    }
}
