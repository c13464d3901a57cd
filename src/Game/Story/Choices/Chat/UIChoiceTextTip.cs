/*
 * Announces a message by fading in a panel with head, name and words. configTextTip starts the
 * fade, and isComplete reads the alpha directly.
 */
namespace Petalwheel.Story;

/// <summary>Somebody writes a message; a tap opens the chat.</summary>
public sealed class UIChoiceTextTip : Component, IDilatoryOp
{
    const double Fades = 0.3;
    const float AroundText = 148;

    [Bind("Head")] Picture headImage = null!;
    [Bind("Name")] Text nameText = null!;
    [Bind("Content")] Text contentText = null!;
    [Bind] GroupFade myCanvasGroup = null!;

    public bool isComplete => myCanvasGroup.Alpha >= 1;

    /// <summary>
    /// Does nothing, so the 0.3 seconds of fading cannot be skipped.
    /// </summary>
    public void forceComplete()
    {
    }

    public void show(bool isShown) => Object.Active = isShown;

    public void configTextTip(Sprite? icon, string name, string content)
    {
        (headImage.Sprite, nameText.Value, contentText.Value) = (icon, name, content);
        // Measured after the words are set: a text 52 high gives 200.
        Box.Height = contentText.PreferredHeight + AroundText;
        myCanvasGroup.Alpha = 0;
        myCanvasGroup.FadeTo(1, Fades).Replacing();
        SoundPlay.PlaySFX(Table.Sound.sfx_juqing_01);
    }
}
