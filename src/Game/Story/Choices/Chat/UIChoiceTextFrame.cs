/*
 * Holds the shared typing of the two text frames over a chat. A subclass sets its head or title
 * and calls Type, which sizes the frame, fades it in and starts the tween that isComplete watches.
 */
namespace Petalwheel.Story;

/// <summary>Words over a chat that nobody sends: they are typed out, and a tap completes them.</summary>
public abstract class UIChoiceTextFrame : Component, IDilatoryOp
{
    const double SecondsForLetter = 0.03, Fades = 0.3;

    [Bind("Content")] Text contentText = null!;
    [Bind] GroupFade myCanvasGroup = null!;

    [NotCopied] Tween textTween;

    /// <summary>
    /// Looks at the typing only; the fade neither delays this nor is ended by forceComplete.
    /// </summary>
    public bool isComplete => !textTween.IsAlive;

    /// <summary>
    /// Height that the subclass adds around the words: a text 100 high makes an inner frame of 184
    /// and a story frame of 204.
    /// </summary>
    protected abstract float AroundText { get; }

    public void forceComplete()
    {
        textTween.Kill();
        contentText.Typed = int.MaxValue;
    }

    public void show(bool isShown) => Object.Active = isShown;

    protected void Type(string content)
    {
        contentText.Value = content;
        Box.Height = contentText.PreferredHeight + AroundText;
        myCanvasGroup.Alpha = 0;
        myCanvasGroup.FadeTo(1, Fades).Replacing();
        // The former tween is ended first, so that only the new one types into this text.
        textTween.Kill();
        textTween = contentText.Type(SecondsForLetter * contentText.Length);
    }
}

/// <summary>What somebody thinks and does not write.</summary>
public sealed class UIChoiceTextInnerFrame : UIChoiceTextFrame
{
    [Bind("Head")] Picture headImage = null!;

    protected override float AroundText => 84;

    public void configInnerFrame(Sprite? icon, string content)
    {
        headImage.Sprite = icon;
        Type(content);
    }
}

/// <summary>What the narrator says.</summary>
public sealed class UIChoiceTextStoryFrame : UIChoiceTextFrame
{
    [Bind("Title")] Text titleText = null!;

    protected override float AroundText => 104;

    public void configStoryFrame(string title, string content)
    {
        titleText.Value = title;
        Type(content);
    }
}
