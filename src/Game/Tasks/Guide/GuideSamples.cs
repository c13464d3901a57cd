/*
 * Stages the tutorial for the developer tools: one sample starts a level and opens a guide step
 * itself, the others initialise the guide manager, begin an event's rehearsal and show that event,
 * naming no step.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

static class GuideSamples
{
    /// <summary>
    /// GuideUI.Show reads the Table.Guide row with this id at once, so it has to exist.
    /// </summary>
    const int FirstWord = 1003;

    [Sample(UIModuleEnum.UIGuide)]
    static void Lesson()
    {
        DataManager.userInfo.Level = 1;
        // Comes before the hint, which looks at LevelManager.CurBasePlay to find its target and to
        // start a word lesson.
        LevelManager.InitGame(PlayType.COMMON);
        GuideUI.Open(FirstWord);
    }

    [Sample(UIModuleEnum.UIGuide + "/Presents")]
    static void FirstTimeAtTheTree()
    {
        GuideMananger.Instance.Init();
        EventRehearsal.Begin(ActivityManager.Instance.WishingTreeActivityLogic, days: 4);
        ActivityManager.Instance.WishingTreeActivityLogic.Show();
    }

    [Sample(UIModuleEnum.UIGuide + "/Letters")]
    static void FirstTimeAtTheShore()
    {
        GuideMananger.Instance.Init();
        EventRehearsal.Begin(ActivityManager.Instance.DatingBySeaLogic);
        ActivityManager.Instance.DatingBySeaLogic.Show();
    }

    [Sample(UIModuleEnum.UIGuide + "/Reels")]
    static void FirstTimeAtTheReels()
    {
        GuideMananger.Instance.Init();
        EventRehearsal.Begin(ActivityManager.Instance.SlotMachineActivityLogic);
        ActivityManager.Instance.SlotMachineActivityLogic.Show();
    }
}
