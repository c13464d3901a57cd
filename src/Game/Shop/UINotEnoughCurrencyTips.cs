namespace Petalwheel.Shop;

/// <summary>
/// Says that something is short and offers to play for it. Opened with: the goods, the key of the title, and if wanted what to do before the level begins.
/// In a level it sends the player back to the board.
/// </summary>
public sealed class UINotEnoughCurrencyTips : BaseUI
{
    [Bind("Bg/Title/Text")] Text m_Title = null!;
    [Bind("Bg/Hint")] Text hint = null!;
    [Bind("Bg/Icon")] Picture _midImg = null!;
    [Bind("Bg/Play")] Button m_PlayBtn = null!;

    [NotCopied] Action? clickCallBack;

    protected override void OnAwake() => m_PlayBtn.Clicked += Play;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [int goods, string title, ..])
            return;

        m_Title.Value = LanguageTool.Get(title);
        hint.Value = LanguageTool.Get(title.Replace("_Title", "_Hint", StringComparison.Ordinal));
        _midImg.Sprite = CommonUtil.GetItemSprite(goods);
        clickCallBack = objs.Length == 3 ? objs[2] as Action : null;
    }

    void Play()
    {
        clickCallBack?.Invoke();
        clickCallBack = null;
        Hide(true);
        if (!LevelManager.GetInLevelState())
            LevelManager.EnterGamePlay();
    }
}
