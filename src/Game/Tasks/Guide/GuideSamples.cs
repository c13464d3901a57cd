using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

static class GuideSamples
{
    const int FirstWord = 1003;

    [Sample(UIModuleEnum.UIGuide)]
    static void Lesson()
    {
        DataManager.userInfo.Level = 1;
        LevelManager.InitGame(PlayType.COMMON);
        GameLoop.Current.Routines.After(0.4, static () => UIManager.Instance.ShowUI(UIModuleEnum.UIGuide, FirstWord));
    }
}
