/*
 * Sets up save data and opens the story screens with it, one sample for each state worth looking
 * at. The samples call Prepare first, or right after KnowTheVilla, and then open their screen.
 * Prepare works on the shared StoryManager, DataManager and StorageManager, so what a sample
 * changes there is not confined to its screen.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Story;

/// <summary>The story book of a player who has read some of it.</summary>
static class StoryBookSamples
{
    [Sample(UIModuleEnum.UIStoryChapterPanel_New)]
    static void Book()
    {
        Prepare(level: 62);
        UIStoryChapterPanel_New.Open("2");
    }

    [Sample(UIModuleEnum.UIStoryChapterPanel_New + "/Sale")]
    static void ForSale()
    {
        Prepare(level: 140);
        UIStoryChapterPanel_New.Open("3");
    }

    [Sample(UIModuleEnum.UIStoryDetail)]
    static void Story()
    {
        Prepare(level: 62);
        UIStoryDetail.Open("2", 0);
    }

    [Sample(UIModuleEnum.UIStoryChapterPanel)]
    static void Stories()
    {
        Prepare(level: 62);
        UIStoryChapterPanel.Open("4", static _ => { });
    }

    [Sample(UIModuleEnum.UIStoryList)]
    static void Tellers()
    {
        Prepare(level: 62);
        UIManager.Instance.ShowUI(UIModuleEnum.UIStoryList);
    }

    [Sample(UIModuleEnum.UINpcInfoShow + "/Stories")]
    static void Teller()
    {
        Prepare(level: 62);
        UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "3");
    }

    [Sample(UIModuleEnum.UIStoryBoard)]
    static void Board()
    {
        Prepare(level: 62);
        UIManager.Instance.ShowUI(UIModuleEnum.UIStoryBoard, "2");
    }

    [Sample(UIModuleEnum.UIStoryPrelusion)]
    static void Call()
    {
        Prepare(level: 62);
        // Prepare writes no record for story 302, unlike 201 and 301.
        UIStoryPrelusion.Open(302);
    }

    [Sample(UIModuleEnum.UIStoryPrelusion + "/Talking")]
    static void Talk()
    {
        Prepare(level: 62);
        UIStoryPrelusion.Open(302, autoAccept: true);
    }

    [Sample(UIModuleEnum.UIMainGameView + "/SomebodyNew")]
    static void Button()
    {
        MainViewSamples.KnowTheVilla();
        Prepare(level: 62);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample(UIModuleEnum.UIMainGameView + "/Ringing")]
    static void Phone()
    {
        MainViewSamples.KnowTheVilla();
        Prepare(level: 62);
        // With the guides known, the button treats its own as seen and does not tell it over the
        // ringing telephone.
        foreach (var explained in Table.Guide.GetAll())
            GuideMananger.Instance.AddGuideId(explained.Group);

        // The button rings only when nobody is new, and roles in this list do not count as new.
        // Prepare has already run checkStoryUnlock without them, so init follows once more.
        StorageManager.User.RoleUnlockList.AddRange(StoryManager.Instance.roleStoryDic.Keys);
        StoryManager.Instance.init();
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    static void Prepare(int level)
    {
        UICommonLogic.Instance.Init();
        // The level is in place before checkStoryUnlock tests the conditions of the stories.
        DataManager.userInfo.Level = level;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Ornament, 36);
        var book = StoryManager.Instance;
        book.init();
        book.checkStoryUnlock();
        foreach (var (story, groups) in new[] { (201, 20100), (301, 30100) })
        {
            var record = book.configStory(story, false);
            // Whole division by 100 keeps the ends of one story: 20107 gives 201, as 20100 does,
            // while 30100 gives 301 and is left out.
            record.DialogPath = [.. Table.ChoiceEnd.GetAll().Select(static end => end.EndGroupID).Where(end => end / 100 == groups / 100)];
            // More than 1 counts as read to the end, and two such stories are what StoryManager
            // asks of a Senior reader.
            record.GetRewardCount = 3;
        }
    }
}
