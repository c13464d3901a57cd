namespace Petalwheel.Wordplay;

/// <summary>A tool for coloured words. In the level in which it is new, one use costs nothing.</summary>
public abstract class PaletteHint : BaseHint
{
    [Bind] Picture buttonBg = null!;
    [Bind("Icon")] SceneObject iconBg = null!;

    /// <summary>The button while its choice is open, and at other times.</summary>
    public Sprite? CancelSprite, NormalSprite;

    /// <summary>The tool is being explained: its next use is free.</summary>
    [NotCopied] protected bool isGift;

    protected PalettePlayBase Play => (PalettePlayBase)playWord;

    /// <summary>The next use is free.</summary>
    public void Give()
    {
        isGift = true;
        UpdateCount();
    }

    public override void InitData(IBasePlay play)
    {
        isGift = false;
        base.InitData(play);
    }

    public override void UpdateCount()
    {
        base.UpdateCount();
        if (isGift)
            ShowGift();
    }

    /// <summary>Takes the price, when the tool has done something.</summary>
    public bool Spend()
    {
        if (!isGift)
            return Pay();

        isGift = false;
        UpdateCount();
        return true;
    }

    public override bool IsCanUse() => isGift || base.IsCanUse();

    /// <summary>Coins are all that is missing. Reports tell each of these tools by its goods.</summary>
    protected override void OpenShop() => UIShop.Open((ShopVisit)GoodId, ShopTab.Coins);

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (!Play.IsOver)
            Use();
    }

    protected abstract void Use();

    protected override void SetBtnImage(bool isNormal)
    {
        buttonBg.Sprite = isNormal ? NormalSprite : CancelSprite;
        iconBg.Active = isNormal;
    }
}
