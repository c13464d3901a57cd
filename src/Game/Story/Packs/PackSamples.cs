/*
 * Opens the story pack screens with rows of the pack table, as samples for the developer tools.
 * Row 501 serves the cove offer, row 1 the others.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Story;

static class PackSamples
{
    static TablePaidCutSceneConfig Sparrows => Table.PaidCutSceneConfig.Get(1)!;

    [Sample(UIModuleEnum.UIPaidCutScene)]
    static void Offer()
    {
        // The offer closes itself for an owned pack, so the stored ownership is emptied first. The
        // button of the news sample runs this too.
        StorageManager.User.ExistPaidCutScene.Clear();
        UIManager.Instance.ShowUI(UIModuleEnum.UIPaidCutScene, Sparrows);
    }

    [Sample(UIModuleEnum.UIPaidCutScene + "/Cove")]
    static void OfferOfTheNight() => UIManager.Instance.ShowUI(UIModuleEnum.UIPaidCutScene, Table.PaidCutSceneConfig.Get(501));

    [Sample(UIModuleEnum.UITipActivity + "/Pack")]
    static void News() => UIManager.Instance.ShowUI(
        UIModuleEnum.UITipActivity, UITipActivity.About(Sparrows.PayCutsceneName, Sparrows.AnnouncementText, null, null, Sparrows.AnnouncementImagePath, ("Pack_See", Offer)));

    [Sample(UIModuleEnum.UIPaidCutsceneMapImage)]
    static void Place() => UIPaidCutsceneMapImage.Open(Sparrows.Id, UIManager.Instance.Object);
}
