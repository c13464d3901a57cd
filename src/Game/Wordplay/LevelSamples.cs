using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class LevelSamples
{
    [Sample("UICommonPlay")]
    static void Play()
    {
        DataManager.userInfo.Level = 24;
        LevelManager.InitGame(PlayType.COMMON);
    }
}
