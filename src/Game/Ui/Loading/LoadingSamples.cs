/*
 * Opens the screens of the start one by one under sample names, with arguments and flags set so
 * that each can be looked at by itself.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

/// <summary>The way to the title screen, stop by stop.</summary>
static class LoadingSamples
{
    static UIManager Screens => UIManager.Instance;

    [Sample("UIGameLoading")]
    static void Loading() => Screens.ShowUIFrom<UIGameLoading>(UIModuleEnum.UIGameLoading, Const.BasicUIPath)?.mockLoginProgressStart();

    [Sample("UIGameLogin")]
    static void Title()
    {
        // True stands for a player who has agreed, so UIGameLogin.TellPrivacy does not open its
        // notice over the title.
        StorageManager.User.IsShowPrivacyTip = true;
        Screens.ShowUIFrom<UIGameLogin>(UIModuleEnum.UIGameLogin, Const.BasicUIPath);
    }

    [Sample("UIPrivacyTip")]
    static void Privacy() => Screens.ShowUI(UIModuleEnum.UIPrivacyTip);

    [Sample("UIAppUpgrade")]
    static void NewerApp() => UIAppUpgrade.Open("https://petalwheel.example");

    /// <summary>
    /// A link without isForce brings up both buttons, Skip and the one for the update.
    /// </summary>
    [Sample("UIAnnouncement")]
    static void Notice() => UIAnnouncement.Open(
        "Spring is here", "The Glasshouse has opened its doors, and the letters on the wheel have learned a few new words.", "https://petalwheel.example");
}
