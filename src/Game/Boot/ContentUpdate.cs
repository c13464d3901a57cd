namespace Petalwheel.Boot;

/// <summary>Brings the player's bundles up to what the server offers, while the game starts.</summary>
sealed class ContentUpdate(GameController.UpgradeInfo offer, UIGameLoading? screen)
{
    /// <summary>The first start goes without: the player shall play soon.</summary>
    const int FirstLoginWithUpdate = 2;
    const int UsualLowRam = 2200;

    /// <summary>Something that the player needs is neither here nor to be had: everything is asked anew.</summary>
    public bool IsToBeRepeated { get; private set; }

    static AssetBundleManager Bundles => AssetBundleManager.Instance;

    public IEnumerable<Wait> Steps()
    {
        if (!AssetBundleConfig.Instance.UseAssetBundle)
            yield break;

        NoteAddress();
        if (StorageManager.User.LoginCount < FirstLoginWithUpdate)
            yield break;

        var isOffered = offer.assetVersion != "" && CommonUtil.CompareVersion(offer.assetVersion, AssetBundleManager.GetVersion()) >= 0;
        foreach (var wait in isOffered && offer.assetUrl != "" ? Fetch() : TellWhatIsMissing(isOffered ? "Net_Problem_Tips" : "Progress_Incomplete"))
            yield return wait;

        if (isOffered && offer.assetUpdateType == (int)GameController.UpdateType.Upgrade && offer.assetNoticeContent != "" && !IsToBeRepeated)
            UIAnnouncement.Open(offer.assetNoticeTitle, offer.assetNoticeContent);
    }

    /// <summary>Small machines have smaller pictures to fetch.</summary>
    void NoteAddress()
    {
        if (offer.assetUrl == "")
            return;

        var least = ServerConstManager.Instance.getInt(ServerConstName.AndroidLowRamSize) is > 0 and var told ? told : UsualLowRam;
        if (DeviceHelper.GetTotalMemory() < least)
            offer.assetUrl += "_low";

        QuietDownLoadManager.Instance.isAllowed = true;
        Bundles.assetUrl = offer.assetUrl;
    }

    IEnumerable<Wait> Fetch()
    {
        var progress = new ProgressInfo();
        screen?.StartProgress(progress);
        foreach (var wait in StartUp.StepsOf(Bundles.UpdateVersionFile(offer.assetUrl, progress)))
            yield return wait;

        // Without word of the newest version the game goes on with the one it has, which needs its bundles as well.
        var isKnown = !progress.fail;
        if (!isKnown)
            progress.Reset();

        if (Bundles.GetNecessaryBundles().Count > 0)
        {
            foreach (var wait in StartUp.StepsOf(Bundles.UpdateAssetBundle(offer.assetUrl, progress)))
                yield return wait;

            if (!progress.sucess)
                yield break;
        }

        if (isKnown)
            Bundles.saveVersionFile();

        if (!progress.sucess)
            yield break;

        ConditionManager.Instance.ResetData();
        MapConfig.ResetData();
        LevelManager.ResetData();
        Table.Clear();
        Res.instance.UnloadAll(true);
        yield return Wait.EndOfFrame;
    }

    IEnumerable<Wait> TellWhatIsMissing(string reason)
    {
        if (Bundles.GetNecessaryBundles().Count == 0 || UIManager.Instance.Existing() is null)
            yield break;

        IsToBeRepeated = true;
        var notice = UICommonTipWithTitle.Say(LanguageTool.Get("Start_Problem_Title"), LanguageTool.Get(reason), LanguageTool.Get("Start_Again"));
        yield return Wait.Until(() => notice is not { IsShown: true });
    }
}
