namespace Petalwheel.Shop;

/// <summary>
/// Says that something is short and offers to play for it. In a level it sends the player back to the board.
/// </summary>
public sealed class UINotEnoughCurrencyTips : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Hint")] Text hint = null!;
    [Bind("Bg/Icon")] Picture midImg = null!;
    [Bind("Bg/Play")] Button playBtn = null!;

    [NotCopied] int goodId, taskType;

    protected override void OnAwake() => playBtn.Clicked += Play;

    /// <param name="title">The key of its title.</param>
    /// <param name="taskType">For violet stars: the type of the task that needs them.</param>
    public static UINotEnoughCurrencyTips? Open(int goods, string title, int taskType = 0) =>
        UIManager.Instance.ShowUI<UINotEnoughCurrencyTips>(UIModuleEnum.UINotEnoughCurrencyTips, tip => tip.Show(goods, title, taskType));

    /// <summary>What lies below is not seen meanwhile.</summary>
    public static void OpenAlone(int goods, string title) =>
        UIManager.Instance.PushUI<UINotEnoughCurrencyTips>(UIModuleEnum.UINotEnoughCurrencyTips, tip => tip.Show(goods, title, 0));

    void Show(int goods, string title, int taskType)
    {
        (goodId, this.taskType) = (goods, taskType);
        this.title.Value = LanguageTool.Get(title);
        hint.Value = LanguageTool.Get(title.Replace("_Title", "_Hint", StringComparison.Ordinal));
        midImg.Sprite = CommonUtil.GetItemSprite(goods);
    }

    void Play()
    {
        Hide(true);
        if (LevelManager.GetInLevelState())
            return;

        if (goodId == Table.GoodsId.Crown)
            PaidCutSceneLogic.EnterForStars(taskType);
        else if (goodId == Table.GoodsId.Renovation)
            ActivityManager.Instance.RenovationActivityLogic.EnterActivityLvl();
        else
            LevelManager.EnterGamePlay();
    }
}
