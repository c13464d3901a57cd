/*
 * Opens story screens with fixed ids and texts from the game's tables, so that they can be looked
 * at without playing up to them. They go through the same calls as the game, so the ids must exist
 * in the tables.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Story;

/// <summary>The screens of the story with something in them.</summary>
static class StorySamples
{
    [Sample("UIDialog")]
    static void Dialogue() => UIDialog.Open(10001, canSkip: true);

    [Sample("UITask/UITaskTip")]
    static void Announcement() => UITaskTip.CheckTip(10002);

    [Sample(UIModuleEnum.UIInterlude)]
    static void Interlude() => UIInterlude.Open("Dialog_30101_1");

    [Sample(UIModuleEnum.UIGoOn)]
    static void Invitation() => UIManager.Instance.ShowUI<UIGoOn>(UIModuleEnum.UIGoOn)!.Breathe();

    [Sample(UIModuleEnum.UIDoorOpens)]
    static void Door() => UIDoorOpens.Open("CRUMB", 1, "ChapterName_1");

    [Sample(UIModuleEnum.UIPopPhoto)]
    static void NewPhoto() => UIPopPhoto.OpenNew(10001);

    [Sample(UIModuleEnum.UIPopPhoto + "/Tea")]
    static void OldPhoto() => UIManager.Instance.ShowUI(UIModuleEnum.UIPopPhoto, 10002, UIPopPhoto.FromAlbum);

    [Sample(UIModuleEnum.UIVideoChat)]
    static void Call() => UIVideoChat.Open(10020, 80);

    /// <summary>
    /// Builds on the ringing call: the screen must be open before GetUI can find it, and pressing
    /// its accept button takes the same path as a tap.
    /// </summary>
    [Sample(UIModuleEnum.UIVideoChat + "/Answered")]
    static void Answered()
    {
        Call();
        UIManager.Instance.GetUI(UIModuleEnum.UIVideoChat)!.Object.Child<Button>("Phone/Ringing/mBtnAccept")!.Press();
    }
}
