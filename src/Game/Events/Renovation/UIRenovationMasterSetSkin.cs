/*
 * Asks for the final yes to a purchase while the villa shows the piece in its place. Open hands
 * the piece to Show, which must run before OnShowBegin and OnHideBegin, as both read it. The
 * offered variant is installed for viewing only, and hiding puts back the one the player uses.
 * Sure buys through RenovationActivityLogic and goes on to the villa; cancel returns to the event
 * page.
 */
namespace Petalwheel.Events;

/// <summary>The last question before a piece by design is the player's. It can be seen in the villa meanwhile.</summary>
public sealed class UIRenovationMasterSetSkin : BaseUI
{
    [Bind("Bottom/Title/Text")] Text skinNameTxt = null!;
    [Bind("Bottom/Card/Image_Skin")] Picture skinIconImg = null!;
    [Bind("Bottom/Price")] Picture goodsIconImg = null!;
    [Bind("Bottom/Price/Text_MoneyNum")] Text skinCostTxt = null!;
    [Bind("Bottom/Sure")] Button sureBtn = null!;
    [Bind("Bottom/Cancel")] Button cancelBtn = null!;

    [NotCopied] GMTableRenovation piece = null!;
    [NotCopied] SkinGroup group = null!;

    static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;

    int Style => piece.SkinReward.Item;

    public static UIRenovationMasterSetSkin? Open(GMTableRenovation piece) =>
        UIManager.Instance.ShowUI<UIRenovationMasterSetSkin>(UIModuleEnum.UIRenovationMasterSetSkin, offer => offer.Show(piece));

    protected override void OnAwake()
    {
        sureBtn.Clicked += OnClickSureBtn;
        cancelBtn.Clicked += OnClickCancelBtn;
        sureBtn.Label!.Value = LanguageTool.Get("SetSkin_Buy");
    }

    void Show(GMTableRenovation piece)
    {
        this.piece = piece;
        // Style reads the piece, so the field has to be set first.
        group = new SkinGroup(DataTransfer.GetSkinId(Style));
        skinNameTxt.Value = piece.SkinReward.Name;
        skinIconImg.Sprite = piece.SkinReward.Picture;
        goodsIconImg.Sprite = piece.ConsumeNum.Picture;
        skinCostTxt.Value = piece.ConsumeNum.Count.ToString();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.ShowFurnitureOnly(true, this);
        MapManager.LookSkin(piece.SkinReward);
        InstallFurniture();
    }

    protected override void OnResume()
    {
        base.OnResume();
        InstallFurniture();
    }

    /// <summary>However it is left, the villa shows what the player has.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        MapManager.ShowFurnitureOnly(false, this);
        // Takes the player's own index, not the offered one; otherwise a piece that was not bought
        // would stay in view.
        group.Show(DataManager.userInfo.GetSkinIndex(DataTransfer.GetSkinId(Style)));
    }

    protected override void OnAndroidExit()
    {
        // The back key counts as cancel, so the event page returns here too.
        if (TakesBack())
            OnClickCancelBtn();
    }

    void InstallFurniture()
    {
        group.Show(DataTransfer.GetSkinIdx(Style));
        group.Blink();
    }

    void OnClickSureBtn()
    {
        if (!IsOpen)
            return;

        Hide(true);
        OnGetSkinAndPlayCutScene();
    }

    /// <summary>The piece comes into the villa once it is the player's.</summary>
    void OnGetSkinAndPlayCutScene()
    {
        // Buy is false when the run is over, the piece is not on sale or already obtained, or the
        // paint is short; nothing is spent then, and the event page returns. For a repeated
        // reward, the window with the goods comes first and the villa waits until it is closed; if
        // that window does not open, the villa follows at once.
        if (!Logic.Buy(piece))
            Logic.Show();
        else if (DataManager.userInfo.CheckIsRepeatedRewardChangeDataButNotShowGain(piece.SkinReward) && UIGetReward.Open([piece.SkinReward]) is { } paidBack)
            paidBack.CloseCallBack = () => Logic.OnPlayCutSceneInstallFuniture(piece);
        else
            Logic.OnPlayCutSceneInstallFuniture(piece);
    }

    void OnClickCancelBtn()
    {
        if (!IsOpen)
            return;

        Hide(true);
        Logic.Show();
    }
}
