namespace Petalwheel.Shop;

/// <summary>
/// Says that something is short and offers to play for it. Opened with: the goods, the key of the title, and if wanted what to do before the level
/// begins, then for violet stars the type of the task that needs them.
/// In a level it sends the player back to the board.
/// </summary>
public sealed class UINotEnoughCurrencyTips : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Hint")] Text hint = null!;
    [Bind("Bg/Icon")] Picture midImg = null!;
    [Bind("Bg/Play")] Button playBtn = null!;

    [NotCopied] Action? clickCallBack;
    [NotCopied] int goodId, taskType;

    protected override void OnAwake() => playBtn.Clicked += Play;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [int goods, string title, ..])
            return;

        goodId = goods;
        taskType = objs is [_, _, _, int type] ? type : taskType;
        this.title.Value = LanguageTool.Get(title);
        hint.Value = LanguageTool.Get(title.Replace("_Title", "_Hint", StringComparison.Ordinal));
        midImg.Sprite = CommonUtil.GetItemSprite(goods);
        clickCallBack = objs.Length == 3 ? objs[2] as Action : null;
    }

    void Play()
    {
        clickCallBack?.Invoke();
        clickCallBack = null;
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
