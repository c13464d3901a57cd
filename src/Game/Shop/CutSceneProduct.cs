/*
 * Shows a shop row as a story pack that is locked, open or owned. SetData finds the pack's config,
 * derives the state from what the player owns and which condition is met, and shows the buttons
 * that fit. The click handlers are attached once in OnCreated and read config at the click, so
 * they follow the row that was set last.
 */
namespace Petalwheel.Shop;

/// <summary>A story pack. Until the player has come far enough it only says what is missing; its place and its story can only be looked at from the villa, between stories.</summary>
public sealed class CutSceneProduct : ProductBase
{
    [Bind("Title")] Text title = null!;
    [Bind("Detail")] Button openDetailPanelBtn = null!;
    [Bind("Preview")] Button previewBtn = null!;
    [Bind("Lock")] Button lockBtn = null!;
    [Bind("Lock/Text")] Text lockText = null!;

    [NotCopied] TablePaidCutSceneConfig? config;

    public override void SetData(TableStore row)
    {
        base.SetData(row);
        // Only the first goods of the row count. Without goods or a matching entry config is null:
        // the pack then shows as locked, with an empty lock text.
        config = row.Content is [var pack, ..] ? Table.PaidCutSceneConfig.Get(pack.Item) : null;
        var isOwned = config is not null && DataManager.userInfo.IsExistPaidCutScene(config.Id);
        var isOpen = config is not null && !isOwned && ConditionManager.Instance.CheckCondition(config.ConditionID);
        title.Value = LanguageTool.Get(config?.PayCutsceneName);
        lockBtn.Object.Active = !isOpen && !isOwned;
        openDetailPanelBtn.Object.Active = previewBtn.Object.Active = isOpen && Previews.ArePossible;
        BuyBtn.Object.Active = isOpen;
        lockText.Value = ConditionText("Fufei_Tips_02");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        openDetailPanelBtn.Clicked += OpenDetails;
        // The button only shows when isOpen holds, which needs a config, so it is not null here.
        previewBtn.Clicked += () => Previews.Show(config!.Skins, config.CamPos_Size, hideList: config.HideList);
        lockBtn.Clicked += () => UISkinShopItemLockTip.Say(ConditionText("Condition_Fufei"));
    }

    /// <summary>
    /// A pack without a sentence of its own gets the general description of its condition;
    /// otherwise that sentence is put into the given frame.
    /// </summary>
    string ConditionText(string frame) => config switch
    {
        null => "",
        { ConditonLanguage: "" } => ConditionManager.Instance.GetConditionDesc(config.ConditionID),
        _ => string.Format(LanguageTool.Get(frame), LanguageTool.Get(config.ConditonLanguage)),
    };

    void OpenDetails()
    {
        UIManager.Instance.GetUI(UIModuleEnum.UIShop)?.Hide();
        UIManager.Instance.ShowUI(config!.UIName, config);
    }
}
