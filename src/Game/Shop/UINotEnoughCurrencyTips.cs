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
    public static void Open(int goods, string title, int taskType = 0) => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughCurrencyTips, goods, title, taskType);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [int goods, string title, ..])
            return;

        (goodId, taskType) = (goods, objs.ElementAtOrDefault(2) as int? ?? 0);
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
