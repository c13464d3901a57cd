/*
 * Lays out one button for each choice and passes the pressed index on. configSelection copies the
 * template, fills the copies and starts their fades one after the other; the end of the last fade
 * opens onSelect, to which the buttons report.
 */
namespace Petalwheel.Story;

/// <summary>The buttons with what can be chosen. They come one after the other and can be pressed when the last one is there.</summary>
public sealed class UISelectionConfiger : Component
{
    /// <summary>
    /// In seconds. Three choices begin to fade at 0, 0.3 and 0.6, so they can be pressed after 1.1.
    /// </summary>
    const double ButtonAfter = 0.3, ButtonFades = 0.5;

    [Bind("Choice")] UISelectionButton template = null!;

    [NotCopied] Action<int>? selected;
    [NotCopied] bool canSelect;

    /// <summary>How high it reaches with these choices.</summary>
    public float Room => Box.Height;

    public void show(bool isShown) => Object.Active = isShown;

    /// <param name="whenReady">Called when they can be pressed.</param>
    public void configSelection(List<SelectionData> choices, Action<int> whenSelected, Action? whenReady = null)
    {
        (selected, canSelect) = (whenSelected, false);
        foreach (var (index, copy) in template.Object.Repeat(choices.Count).Index())
        {
            var button = copy.Get<UISelectionButton>()!;
            button.configSelectionBtn(index, choices[index], onSelect);
            var coming = button.fade(ButtonFades).After(index * ButtonAfter);
            // With an empty list no fade is started, so whenReady is not called either.
            if (index == choices.Count - 1)
                coming.Then(allowSelect);
        }

        void allowSelect()
        {
            canSelect = true;
            whenReady?.Invoke();
        }
    }

    void onSelect(int index)
    {
        // Presses during the fades are dropped. It stays open after a choice; UIChoiceDialog turns
        // further presses away itself.
        if (canSelect)
            selected?.Invoke(index);
    }
}

public sealed class UISelectionButton : Component
{
    [Bind("Free")] SceneObject normalBG = null!;
    [Bind("Paid")] SceneObject paidBG = null!;
    [Bind("Paid/Price/Icon")] Picture costIconImage = null!;
    [Bind("Paid/Price/Count")] Text costNumText = null!;
    [Bind("Text")] Text contentText = null!;
    [Bind] GroupFade myCanvasGroup = null!;
    [Bind] Button button = null!;

    /// <summary>How much room the price leaves for the words.</summary>
    public float mNormalTxtWidth = 540, mPaidTxtWidth = 440;

    [NotCopied] Action<int>? clickDelegate;
    [NotCopied] int index;

    public void configSelectionBtn(int index, SelectionData choice, Action<int> whenClicked)
    {
        (this.index, clickDelegate) = (index, whenClicked);
        (normalBG.Active, paidBG.Active) = (!choice.isPaid, choice.isPaid);
        contentText.Box.Width = choice.isPaid ? mPaidTxtWidth : mNormalTxtWidth;
        contentText.Value = choice.content;
        // The price keeps its old values here, hidden along with paidBG.
        if (!choice.isPaid)
            return;

        costNumText.Value = $"{choice.costNum}";
        costIconImage.Sprite = CommonUtil.GetItemSprite(choice.costType);
    }

    public Tween fade(double seconds)
    {
        // Set at once, because the caller delays the fade and a later button would otherwise be
        // seen while it waits.
        myCanvasGroup.Alpha = 0;
        return myCanvasGroup.FadeTo(1, seconds).Replacing();
    }

    /// <summary>
    /// Hooked up once; delegate and index are read at the press, so the button can be configured
    /// again.
    /// </summary>
    protected override void OnCreated() => button.Clicked += () => clickDelegate?.Invoke(index);
}
