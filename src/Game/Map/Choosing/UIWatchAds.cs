/*
 * Gives the player one variant, either for clovers or after a rewarded film. Show looks up the row
 * and fills the card, and each button leads to Give, which books the variant, saves it and hides
 * this screen. GiveAward follows, lets the furniture appear and closes UISetSkin. Both ways work
 * on the group and the row that Show has set.
 */
namespace Petalwheel.Map;

/// <summary>Offers a variant of furniture for clovers or for watching a film.</summary>
public sealed class UIWatchAds : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Card/SkinIcon")] Picture skinIcon = null!;
    [Bind("Bg/Buttons/CoinButton")] Button coinButton = null!;
    [Bind("Bg/Buttons/CoinButton/Price")] Text coinNum = null!;
    [Bind("Bg/Buttons/WatchButton")] Button watchButton = null!;

    [NotCopied] SkinGroup group = null!;
    [NotCopied] TableMapSkin? mapSkin;
    [NotCopied] int mapSkinID;

    static UserInfo Player => DataManager.userInfo;

    /// <param name="attachIds">Pieces that change along.</param>
    public static void Open(int skinId, int index, int[] attachIds) =>
        UIManager.Instance.ShowUI<UIWatchAds>(UIModuleEnum.UIWatchAds, screen => screen.Show(skinId, index, attachIds));

    protected override void OnAwake()
    {
        coinButton.Clicked += CoinCallBack;
        watchButton.Clicked += WatchCallBack;
    }

    void Show(int skin, int index, int[] attachIds)
    {
        group = new SkinGroup(skin, attachIds);
        mapSkinID = DataTransfer.SkinStyleId(skin, index);
        mapSkin = Table.MapSkin.Get(mapSkinID);
        // Leaves mapSkin null for an id without a row; OnShowBegin then logs the id and closes the
        // screen, and both buttons do nothing.
        if (mapSkin is null)
            return;

        title.Value = LanguageTool.Get(mapSkin.Name);
        skinIcon.Sprite = CommonUtil.GetSkinSprite(mapSkin.Id);
        coinNum.Value = $"{mapSkin.Price}";
        // Without a film on offer only the clovers are left to choose.
        watchButton.Object.Active = AdManager.IsOffered;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (mapSkin is not null)
            return;

        Log.Error($"Table MapSkin Don't Exist ID:{mapSkinID}");
        Hide(true);
    }

    /// <summary>What reports say about the film for a variant.</summary>
    internal static Dictionary<string, string> Describe(AdStep step, int skin, int index) =>
        AdReports.Describe("UIWatchAds", step, AdScene.Furniture, furnitureId: skin, furnitureType: index);

    void CoinCallBack()
    {
        if (mapSkin is null)
            return;

        // Having exactly the price is enough: 30 clovers buy a variant that costs 30.
        if (Player.Ornaments >= mapSkin.Price)
            SuccessBuySkin(mapSkin);
        else
            TellShortage();
    }

    /// <summary>Once the player has agreed to the price, everything is saved before anything moves.</summary>
    void SuccessBuySkin(TableMapSkin row)
    {
        var action = new Dictionary<string, string> { ["Action"] = $"{(int)DataAction.Ad}" };
        // The price is booked as a negative amount, and the rest waits for the answer: if hasPaid
        // is false, nothing is given and the screen stays open. Payment and variant are booked
        // with the same action.
        Player.ChangeGoodsCount(Table.GoodsId.Ornament, -row.Price, 0, action, 0, hasPaid =>
        {
            if (!hasPaid)
                return;

            Give(row, action);
            GiveAward();
        });
    }

    void WatchCallBack()
    {
        if (mapSkin is not { } row)
            return;

        AdManager.Instance.ShowRewardAd(
            () =>
            {
                // The variant is booked and saved before the reward window opens, so only its
                // appearance in the room waits until that window is closed.
                Give(row, Const.FormatAction(DataAction.Ad, $"{(int)AdScene.Furniture}"));
                List<Goods> won = [new(Table.GoodsId.Skin, 1, row.Id)];
                UIGetReward.Open(won, LanguageTool.Get("Video_Title"))?.CloseCallBack = GiveAward;
            },
            Describe(AdStep.Click, row.SkinId, row.Idx));
    }

    void Give(TableMapSkin row, Dictionary<string, string> action)
    {
        // The variant is booked as owned first and only then saved as the one in use.
        Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, row.Id, action);
        group.Save(row.Idx);
        Hide(true);
    }

    /// <summary>The player looks on while it comes into the room.</summary>
    void GiveAward()
    {
        group.Appear();
        // On hiding, UISetSkin shows the saved variant again. Give has already saved the new one,
        // so it is the new one that stays in the room.
        UIManager.Instance.HideUI(UIModuleEnum.UISetSkin, CutsceneManager.isInMain);
    }

    /// <summary>Clovers can be exchanged for, but not while a story is being told.</summary>
    void TellShortage()
    {
        if (CutsceneManager.isInMain || !UIManager.HasScreen(UIModuleEnum.UIExchangeOrnament))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("NotEnough_Clover_Content02"));
            return;
        }

        Hide(true);
        // The choice of skins is closed as well, so that neither screen is left open when the
        // exchange is shown.
        UIManager.Instance.HideUI(UIModuleEnum.UISetSkin, immediately: true);
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeOrnament);
    }
}
