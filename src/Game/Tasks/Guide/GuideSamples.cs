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
        UIManager.Instance.ShowUI(UIModuleEnum.UIGuide, FirstWord);
    }
}
