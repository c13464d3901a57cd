/*
 * Draws one chat bubble, either at once or after a short typing sign. The sign's visibility is
 * itself the state that isComplete reads. While it shows, the words wait in content, and
 * typingOver then puts them in and tells the caller that the size has changed.
 */
namespace Petalwheel.Story;

/// <summary>A message of a chat. Who is on the other side types for a moment first.</summary>
public sealed class UIChoiceTextItem : Component, IDilatoryOp
{
    const double TypesFor = 0.5;
    const float AroundWidth = 48, Widest = 372, AroundHeight = 36, Lowest = 76, TypingWidth = 110;

    [Bind("Head/Icon")] Picture headImage = null!;
    [Bind("Bubble")] Box rectForWidth = null!;
    [Bind("Bubble/Text")] Text contentText = null!;
    [Bind("Bubble/Typing")] SceneObject signTyping = null!;

    [NotCopied] string content = "";

    public bool isComplete => !signTyping.Active;

    /// <summary>It takes its moment.</summary>
    public void forceComplete()
    {
    }

    public void configTextItem(Sprite? icon, string content, bool isTyping, bool isNew, Action whenSized)
    {
        (headImage.Sprite, this.content, contentText.Value) = (icon, content, "");
        signTyping.Active = isTyping;
        if (!isTyping)
        {
            // Messages put back from history make no sound.
            if (isNew)
                SoundPlay.PlaySFX(Table.Sound.sfx_juqing_02);

            // whenSized is not called on this path; the size is final when the method returns.
            recountContentSize();
            return;
        }

        (rectForWidth.Width, Box.Height) = (TypingWidth, Lowest);
        Loop.Routines.After(TypesFor, typingOver, this);

        void typingOver()
        {
            signTyping.Active = false;
            SoundPlay.PlaySFX(Table.Sound.sfx_juqing_02);
            recountContentSize();
            whenSized();
        }
    }

    /// <summary>As wide as its words, and then as high.</summary>
    public void recountContentSize()
    {
        contentText.Value = content;
        // Words 200 wide give a bubble of 248 and a text box of 202; words 500 wide stop at 372
        // and wrap within 326. The width must be set before the height is measured, because
        // wrapping decides it.
        rectForWidth.Width = Math.Min(contentText.PreferredWidth + AroundWidth, Widest);
        contentText.Box.Width = rectForWidth.Width - AroundWidth + 2;
        Box.Height = Math.Max(contentText.PreferredHeight + AroundHeight, Lowest);
    }
}
