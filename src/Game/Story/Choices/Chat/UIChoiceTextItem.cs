namespace Petalwheel.Story;

/// <summary>A message of a chat. Who is on the other side types for a moment first.</summary>
public sealed class UIChoiceTextItem : Component, IDilatoryOp
{
    const double TypesFor = 0.5;
    const float AroundWidth = 48, Widest = 372, AroundHeight = 36, Lowest = 76, TypingWidth = 110;

    [Bind("Head/Icon")] Picture mImgHead = null!;
    [Bind("Bubble")] Box mRectForWidth = null!;
    [Bind("Bubble/Text")] Text mTxtContent = null!;
    [Bind("Bubble/Typing")] SceneObject mSignTyping = null!;

    [NotCopied] string mContent = "";

    public bool isComplete => !mSignTyping.Active;

    /// <summary>It takes its moment.</summary>
    public void forceComplete()
    {
    }

    public void configTextItem(Sprite? icon, string content, bool isTyping, Action whenSized)
    {
        (mImgHead.Sprite, mContent, mTxtContent.Value) = (icon, content, "");
        mSignTyping.Active = isTyping;
        if (!isTyping)
        {
            recountContentSize();
            return;
        }

        (mRectForWidth.Width, Box.Height) = (TypingWidth, Lowest);
        Loop.Routines.After(TypesFor, () =>
        {
            mSignTyping.Active = false;
            SoundPlay.PlaySFX(Table.Sound.sfx_juqing_02);
            recountContentSize();
            whenSized();
        }, this);
    }

    /// <summary>As wide as its words, and then as high.</summary>
    public void recountContentSize()
    {
        mTxtContent.Value = mContent;
        mRectForWidth.Width = Math.Min(mTxtContent.PreferredWidth + AroundWidth, Widest);
        mTxtContent.Box.Width = mRectForWidth.Width - AroundWidth + 2;
        Box.Height = Math.Max(mTxtContent.PreferredHeight + AroundHeight, Lowest);
    }
}
