/*
 * Tests the story book: which stories are open, how they are offered, reached, replayed and bound
 * in volumes. The constructor initialises storage, the common screen logic, the StoryManager and
 * the ChoicePlayer, in that order. Tests then set the player's level, the device clock or a server
 * reply, and check either the StoryManager or the screens the player would go through. Story ids
 * join the role and a number counted from 1, so 202 is the second story of role 2, Oswin; screens
 * and volume methods count stories from 0.
 */
using Petalwheel.Boot;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Story;

public sealed class StoryBookTests : IDisposable
{
    const string Oswin = "2", Calla = "3";

    readonly TestGame game = new();

    public StoryBookTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        Book.init();
        ChoicePlayer.Instance.init();
    }

    public void Dispose() => game.Dispose();

    static StoryManager Book => StoryManager.Instance;
    static UserInfo Player => DataManager.userInfo;
    static int Clovers => Player.GetGoodsCount(Table.GoodsId.Ornament);

    [Fact]
    public void Pictures_that_cannot_be_fetched_can_be_asked_for_again()
    {
        var tip = game.Open("UIs/FunctionUIs/ABDownload/UIStoryDownloadTip").Get<UIStoryDownloadTip>()!;
        tip.SetDownloadKey(DownloadKey.STORY_ROLE + Oswin);
        game.Press("Download");

        // The download has failed, so the button must again carry its caption in place of a
        // percentage and accept another press.
        Assert.Equal("DOWNLOAD", game.TextOf("Download/Percent"));
        Assert.True(game.Find("Download").Get<Button>()!.Clickable);
        Assert.NotEmpty(game.Screens.TipLayer.GetAllBelow<TipMessage>());
    }

    [Fact]
    public void Who_is_new_stands_in_the_book_and_their_next_story_is_told_on_the_telephone()
    {
        Player.Level = 60;
        // News holds a new role and the earliest new story; an empty role and -1 stand for none.
        Assert.Equal(("4", 201), News());
        // Showing Oswin's panel once and hiding it is enough to clear the news, that of role 4
        // included.
        game.Show(UIModuleEnum.UIStoryChapterPanel_New, Oswin).Hide(true);
        Assert.Equal(("", -1), News());

        Player.Level = 61;
        // One level more opens story 202 but brings no new role.
        Assert.Equal(("", 202), News());
        game.Show(() => UIStoryPrelusion.Open(202));
        game.Press("Phone/Answers/Accept");
        game.RunUntil(TalkedUntil(UIModuleEnum.UIStoryDetail), "the story");
        game.Run(1);

        game.TurnTo(UIModuleEnum.UIStoryDetail);
        game.Press("Buttons/Play");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIChoice));
        Assert.Equal(202, Book.currentStoryID);
    }

    [Fact]
    public void From_somebodys_page_a_board_leads_into_their_stories_and_back()
    {
        Player.Level = 61;
        game.Show(UIModuleEnum.UINpcInfoShow, Oswin);
        game.Press("Bg/Stories");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIStoryBoard);
        var buttons = game.Find("Board/List").Children.Where(static story => story.Active).ToList();
        // At level 61 the first two of Oswin's four stories are open, so below buttons[2] must do
        // nothing and buttons[1] must start story 202.
        Assert.Equal([false, false, true, true], buttons.Select(static story => story.Child("Locked")!.Active));

        buttons[2].Get<Button>()!.Press();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIChoice));
        buttons[1].Get<Button>()!.Press();
        Assert.Equal((true, 202), (game.Screens.IsUIVisible(UIModuleEnum.UIChoice), Book.currentStoryID));
        game.Run(4);

        // Dividing an ending's group id by 100 gives its story, as 20104 / 100 = 201. Adding such
        // an ending to the path makes the story count as passed without playing it through.
        Book.loadData(202)!.DialogPath.Add(Table.ChoiceEnd.GetAll().First(static end => end.EndGroupID / 100 == 202).EndGroupID);
        ((UIChoice)game.Screens.GetUI(UIModuleEnum.UIChoice)!).exit();
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIStoryBoard));
        Assert.True(buttons[1].Child("Passed")!.Active);

        game.Press("Board/Info");
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UINpcInfoShow));
    }

    [Fact]
    public void The_players_own_page_lists_all_who_tell_stories()
    {
        Player.Level = 20;
        game.Show(UIModuleEnum.UINpcInfoShow, UserInfo.Heroine);
        game.Press("Bg/Stories");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIStoryList);
        var rows = game.Find("Bg/List/Viewport/Content").Children.Where(static row => row.Active).ToList();
        Assert.Equal([false, true, true, true], rows.Select(static row => row.Child("Lock")!.Active));
        // A locked row must not react; the press on the first row then shows that an open one
        // does.
        rows[1].Get<Button>()!.Press();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIStoryDetail));
        rows[0].Get<Button>()!.Press();
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIStoryDetail));
    }

    [Theory]
    [InlineData(29, 29, false)]
    [InlineData(30, 0, true)]
    public void The_fourth_story_can_be_opened_early_for_clovers(int clovers, int left, bool isOpen)
    {
        (Player.Level, Player.HeadIconID) = (140, 1);
        Player.SetGoodsCount(Table.GoodsId.Ornament, clovers);
        game.Show(UIModuleEnum.UIStoryChapterPanel_New, Calla);
        // The price is 30 clovers. With 29 the exchange screen opens and nothing is spent; with 30
        // a confirmation follows and none are left.
        game.Press("Bg/Stories/List/Viewport/Content/Story4/Buy");
        game.Run(0.5);
        Assert.Equal(!isOpen, game.Screens.IsUIVisible(UIModuleEnum.UIExchangeOrnament));
        // The null check lets the case with 29 clovers go by, where there may be no confirmation
        // to press.
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)?.Object.Child<Button>("Bg/Buttons/Ok")!.Press();
        game.Run(0.5);

        Assert.Equal((left, isOpen), (Clovers, StoryManager.IsOpen(Table.StoryBook.Get(304)!)));
    }

    [Fact]
    public void The_guide_leads_from_the_villa_into_the_first_story()
    {
        const int group = 10014;
        Player.Level = 17;
        // Marks the other guide groups as done, so that none of their hints can come before the
        // one under test.
        foreach (var other in Table.Guide.GetAll().Select(static step => step.Group).Where(static other => other != group).Distinct())
            GuideMananger.Instance.AddGuideId(other);

        game.Show(UIModuleEnum.UIMainGameView);
        foreach (var next in new[] { UIModuleEnum.UIStoryDetail, UIModuleEnum.UIChoice })
        {
            // The hint must have finished appearing before its button is pressed, hence the wait
            // for ShowEnd and not just for visibility.
            game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIGuide) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the hint that leads to " + next);
            game.TurnTo(UIModuleEnum.UIGuide);
            game.Run(1);
            game.Press("GuideButton");
            game.RunUntil(() => game.Screens.IsUIVisible(next), next);
        }

        Assert.True(GuideMananger.Instance.HasGuideId(group));
        Assert.Equal(201, Book.currentStoryID);
    }

    [Fact]
    public void What_cannot_be_read_yet_is_not_begun()
    {
        Player.Level = 17;
        game.Show(() => UIStoryDetail.Open(Oswin, 1));
        game.Press("Buttons/Play");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIChoice));
        // The index 1 given to Open means story 202. Without a record for it, nothing was begun.
        Assert.Null(Book.loadData(202));
    }

    [Fact]
    public void A_story_that_begins_again_keeps_what_was_found()
    {
        Player.Level = 17;
        var record = Book.configStory(201, false);
        (record.DialogIndex, record.DialogPath, record.PayForChoiceID) = (3, [20101, 20104], [20104]);
        game.Show(() => UIStoryDetail.Open(Oswin));
        game.Press("Buttons/Replay");
        game.Press("Again/List/This");

        // Replaying leads back to the first group and line, but both rewards still count and the
        // paid choice below stays paid, so the player neither earns nor pays twice.
        Assert.Equal((0, 2, 20101), (record.DialogIndex, record.GetRewardCount, record.DialogGroupID));
        Assert.Equal([20104], record.PayForChoiceID);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIChoice));
    }

    [Fact]
    public void After_a_while_an_unread_story_is_offered_until_the_player_reads_something()
    {
        // The span is in seconds: 3600 make an hour, so the jumps of two hours below are more than
        // enough.
        game.Loop.Web.StandIn = _ => WebReply.Of("""{"code":0,"data":[{"const":"SP_FreshmanSpan","value":"3600"}]}""");
        ServerConstManager.Instance.init(null);
        game.Run(0.1);
        Player.Level = 20;
        Assert.Equal(-1, Book.getPushStoryID());

        game.DeviceTime += TimeSpan.FromHours(2);
        Assert.Equal(201, Book.getPushStoryID());
        // Begins the wait anew, so the same story is not offered again at once.
        Book.resetPush();
        Assert.Equal(-1, Book.getPushStoryID());

        // The clock ran wrong until now.
        game.DeviceTime -= TimeSpan.FromDays(300);
        // The last reset now lies 300 days in the future. The wait has to start over from the new
        // time; otherwise the offer two hours later would not come for 300 days.
        Assert.Equal(-1, Book.getPushStoryID());
        game.DeviceTime += TimeSpan.FromHours(2);
        Assert.Equal(201, Book.getPushStoryID());
        Book.resetPush();

        game.DeviceTime += TimeSpan.FromHours(2);
        // Two hours have passed again, but progress made in the meantime cancels the offer.
        Book.configStory(201, false).GetRewardCount = 2;
        Assert.Equal(-1, Book.getPushStoryID());
    }

    /// <summary>Oswin has four stories: in volumes of 2 and 1 the last one fills a volume of its own.</summary>
    [Theory]
    [InlineData("4", 1, 3, 1, 3, 4, 4)]
    [InlineData("10", 1, 3, 1, 3, 10, 4)]
    [InlineData("3,3", 2, 3, 2, 0, 3, 1)]
    [InlineData("2,1", 3, 3, 3, 0, 1, 1)]
    public void Stories_are_bound_in_volumes(string sizes, int volumes, int story, int volume, int place, int places, int written)
    {
        game.Loop.Assets.Add("TableJsons/StoryVolume.json", $$"""[{"Id": "2", "VolumeList": "{{sizes}}"}]""");
        // Drops the rows already read, so that the table is read again from the file just added.
        Table.StoryVolume.Clear();

        // Story 3 is the fourth one. With "3,3" the first three fill volume 1, so it comes to
        // volume 2 at place 0. With "2,1" the two volumes hold three stories, and a third volume
        // is added for it.
        Assert.Equal((volumes, volume, place), (Book.getVolumeTotalNum(Oswin), Book.getVolumeNumByIndex(Oswin, story), Book.getVolumeLocalIndex(Oswin, story)));
        // Places are what the volume could hold, written what exists: "10" gives 10 places for 4
        // stories, and the second volume of "3,3" has 3 places for 1.
        Assert.Equal((places, written), (Book.getMaxStoryCountOfVolume(Oswin, volume), Book.getExistStoryCountOfVolume(Oswin, volume)));
    }

    [Fact]
    public void The_server_says_whose_stories_are_out_and_how_many()
    {
        game.Loop.Web.StandIn = static _ => WebReply.Of("""{"code":0,"data":[{"const":"LimitedStoryDic_EN","value":"3:0,2:2"}]}""");
        ServerConstManager.Instance.init(null);
        game.Run(0.1);
        // The constructor filled the dictionary before the reply was there, so it has to be built
        // again. Role 3 is limited to 0 stories and drops out, while Oswin keeps 2 of his 4.
        Book.init();

        Assert.Equal([(Oswin, 2)], Book.roleStoryDic.Select(static role => (role.Key, role.Value.Count)));
    }

    static (string, int) News()
    {
        // The check comes first, so that a level set just before is taken into account by the two
        // getters.
        Book.checkStoryUnlock();
        return (Book.getLastUnlockRoleID(), Book.getEarliestUnlockStoryID());
    }

    /// <summary>
    /// Returns a condition that also acts: each time it is asked, it presses Next if the speaker is
    /// shown. It therefore belongs in RunUntil, which keeps asking until the wanted screen is
    /// visible.
    /// </summary>
    Func<bool> TalkedUntil(string screen) => () =>
    {
        if (game.Screens.IsUIVisible(UIModuleEnum.UIStoryPrelusion) && game.Shows("Phone/Speaker"))
            game.Press("Phone/Speaker/Next");

        return game.Screens.IsUIVisible(screen);
    };
}
