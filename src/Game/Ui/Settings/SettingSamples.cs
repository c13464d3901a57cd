/*
 * Opens settings screens by hand, one method to each name in a Sample attribute. Where the player
 * is shown, name, level and portrait are first written into the shared DataManager.userInfo, and
 * they stay there afterwards.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class SettingSamples
{
    [Sample("UIMainGameSetting")]
    static void Settings()
    {
        // Filled before the screen opens, because ShowPlayer reads these values while it opens.
        var player = DataManager.userInfo;
        (player.NickName, player.HeadIconID, player.Level) = ("Marigold", 1, 64);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameSetting);
    }

    [Sample("UIPlayGameSetting")]
    static void Pause() => UIPlayGameSetting.Open();

    [Sample("UIBindFaceBook")]
    static void Pass() => UIManager.Instance.ShowUI(UIModuleEnum.UIBindFaceBook);

    [Sample("UIFbFans")]
    static void TownBoard() => UIManager.Instance.ShowUI(UIModuleEnum.UIFbFans);

    [Sample("RoleSetting")]
    static void Profile()
    {
        var player = DataManager.userInfo;
        (player.NickName, player.Level, player.HeadIconID) = ("Marigold", 12, 1);
        UIProfileSetting.Open();
    }

    [Sample("UISetName")]
    static void Name() => UIManager.Instance.ShowUI(UIModuleEnum.UISetName);
}
