using Petalwheel.Tables;

namespace Petalwheel.Boot;

/// <summary>Brings the player's bundles up to what the server offers, while the game starts.</summary>
public static class ContentUpdate
{
    /// <summary>The first start goes without: the player shall play soon.</summary>
    const int FirstLoginWithUpdate = 2;

    public static IEnumerator<Wait> Run(GameController.UpgradeInfo offer, ProgressInfo progress)
    {
        var bundles = AssetBundleManager.Instance;
        if (offer.assetUrl != "")
        {
            QuietDownLoadManager.Instance.isAllowed = true;
            bundles.assetUrl = offer.assetUrl;
        }

        if (StorageManager.User.LoginCount < FirstLoginWithUpdate || offer.assetUrl == "" || CommonUtil.CompareVersion(offer.assetVersion, AssetBundleManager.GetVersion()) < 0)
            yield break;

        yield return Wait.For(bundles.Run(bundles.UpdateVersionFile(offer.assetUrl, progress)));
        if (bundles.GetNecessaryBundles().Count > 0)
        {
            yield return Wait.For(bundles.Run(bundles.UpdateAssetBundle(offer.assetUrl, progress)));
            if (!progress.sucess)
                yield break;
        }

        bundles.saveVersionFile();
        if (progress is not { sucess: true, fail: false })
            yield break;

        Table.Clear();
        Res.instance.UnloadAll(true);
        yield return Wait.EndOfFrame;
    }
}
