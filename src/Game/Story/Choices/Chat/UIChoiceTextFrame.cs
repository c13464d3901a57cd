namespace Petalwheel.Story;

/// <summary>Words over a chat that nobody sends: they are typed out, and a tap completes them.</summary>
public abstract class UIChoiceTextFrame : Component, IDilatoryOp
{
    const double SecondsForLetter = 0.03, Fades = 0.3;

    [Bind("Content")] Text mTxtContent = null!;
    [Bind] GroupFade myCanvasGroup = null!;

    [NotCopied] Tween mTextTween;

    public bool isComplete => !mTextTween.IsAlive;

    protected abstract float AroundText { get; }

    public void forceComplete()
    {
        mTextTween.Kill();
        mTxtContent.Typed = int.MaxValue;
    }

    public void show(bool isShown) => Object.Active = isShown;

    protected void Type(string content)
    {
        mTxtContent.Value = content;
        Box.Height = mTxtContent.PreferredHeight + AroundText;
        myCanvasGroup.Alpha = 0;
        myCanvasGroup.FadeTo(1, Fades).Replacing();
        mTextTween.Kill();
        mTextTween = mTxtContent.Type(SecondsForLetter * mTxtContent.Length);
    }
}

/// <summary>What somebody thinks and does not write.</summary>
public sealed class UIChoiceTextInnerFrame : UIChoiceTextFrame
{
    [Bind("Head")] Picture mImgHead = null!;

    protected override float AroundText => 84;

    public void configInnerFrame(Sprite? icon, string content)
    {
        mImgHead.Sprite = icon;
        Type(content);
    }
}

/// <summary>What the narrator says.</summary>
public sealed class UIChoiceTextStoryFrame : UIChoiceTextFrame
{
    [Bind("Title")] Text mTxtTitle = null!;

    protected override float AroundText => 104;

    public void configStoryFrame(string title, string content)
    {
        mTxtTitle.Value = title;
        Type(content);
    }
}
