/*
 * Shows a panel with a title, a text and the rewards of a level, then hands control back to
 * whoever opened it. Open passes Show as the setup, which fills the panel and stores the follow-up
 * and the closing mode; this has to be done before OnShowBegin reads IsDelay. Whether the timer or
 * something else hides the panel, the follow-up waits for OnHideEnd.
 */
namespace Petalwheel.Wordplay;

/// <summary>Announces a hard level and what it pays besides.</summary>
public sealed class UILevelHardTip : BaseUI
{
    [Bind("BG")] Picture background = null!;
    [Bind("BG/ShowImage")] Picture showImage = null!;
    [Bind("BG/ShowImage/Items")] SceneObject items = null!;
    [Bind("BG/ShowImage/TitleText")] Text titleText = null!;
    [Bind("BG/ShowImage/ContentText")] Text contentText = null!;

    Action? hideEndCall;
    ScheduledCall? closing;

    /// <summary>Of the title, for the two grades.</summary>
    public Color HardColor = Color.White, NormalColor = Color.White;

    /// <summary>Seconds after which it closes by itself.</summary>
    public float Delay = 2;

    [NotCopied] public bool IsDelay { get; private set; }

    /// <param name="then">What to do when it has closed; done at once when the game has no such screen.</param>
    public static void Open(TableLevelDegree level, Action? then, bool closesItself)
    {
        if (UIManager.Instance.ShowUI<UILevelHardTip>(UIModuleEnum.UILevelHardTip, tip => tip.Show(level, then, closesItself), Const.LevelUIPath) is null)
            then?.Invoke();
    }

    void Show(TableLevelDegree row, Action? then, bool closesItself)
    {
        (hideEndCall, IsDelay) = (then, closesItself);
        LevelManager.SetSprite(background, LevelResName.AwardPanelBG);
        LevelManager.SetSprite(showImage, LevelResName.AwardPanelShow);
        var (color, name) = row.Difficulty.field2 == 1 ? (HardColor, "Normal_Level") : (NormalColor, "Hard_Level");
        (titleText.Color, titleText.Value, contentText.Value) = (color, LanguageTool.Get(name + "_Name"), LanguageTool.Get(name));
        foreach (var (index, item) in items.Children.Index())
        {
            // Slots and rewards are matched by index: with 2 rewards and 3 slots, slots 0 and 1
            // are filled and slot 2 is hidden. Rewards beyond the last slot are not shown.
            item.Active = index < row.Reward.Count;
            if (!item.Active)
                continue;

            LevelManager.SetSprite(item.Get<Picture>(), LevelResName.AwardItemIcon);
            item.Child<Picture>("icon")!.Sprite = row.Reward[index].Picture;
            item.Child<Text>("Text")!.Value = CommonUtil.Times(row.Reward[index].Count);
        }
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (IsDelay)
            closing = Loop.Routines.After(Delay, () => Hide(), this, realTime: true);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        // If the panel is hidden before the timer fires, a timer left running would call Hide
        // again, perhaps on a later showing.
        closing?.Stop();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        hideEndCall?.Invoke();
    }

    void Leave() => Hide();
}
