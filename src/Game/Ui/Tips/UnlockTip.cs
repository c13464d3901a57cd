/*
 * Places a text at a point in the world and hides it after a fixed time.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A short text beside something, which goes by itself.</summary>
public sealed class UnlockTip : BaseUI
{
    const float Seconds = 1.5f;

    [Bind("Bg")] Box parentObj = null!;
    [Bind("Bg/Text")] Text helpText = null!;

    /// <param name="place">In the world.</param>
    public static void Open(string text, Vector3 place) => UIManager.Instance.ShowUI<UnlockTip>(nameof(UnlockTip), tip => tip.Show(text, place));

    void Show(string text, Vector3 place)
    {
        helpText.Value = text;
        parentObj.Position = place;
        // The timer remembers this Turn: once Turn has moved on, an older timer leaves the tip
        // alone.
        var turn = Turn;
        CommonUtil.DelayCall(Seconds, () =>
        {
            if (Turn == turn)
                Hide(true);
        });
    }
}
