/*
 * Checks the rules and the screens of the letters event: how won levels pay for letters, how
 * letters are read and talked about, and how one is bought. The constructor loads the storage and
 * begins a rehearsed run, so the tests start from an open event. The rule tests set CurMainLvlNum
 * and call Take or BuyLevels directly; the screen tests also start the screens, call Show and let
 * game time run until a page stands. Dispose ends the game that the test has used.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Events;

public sealed class DatingBySeaTests : IDisposable
{
    const string Page = "Pages/Viewport/Content/UIDatingBySea/";

    readonly TestGame game = new();

    public DatingBySeaTests()
    {
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Letters);
    }

    static DatingBySeaLogic Letters => ActivityManager.Instance.DatingBySeaLogic;
    static List<GMTableDatingBySea> Stages => DatingBySeaLogic.GetAllStageData();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Levels_beyond_a_letter_count_for_the_next_one_and_all_letters_lead_to_the_last_gift()
    {
        var final = DatingBySeaLogic.GetFinalRewardInfo()!;
        // Two levels more than the first letter needs. The second letter is refused while the
        // first is open, the first can be taken once, and the surplus then stands as 2 in field1
        // of the second. The final gift is refused as long as letters are left.
        Letters.CurMainLvlNum = Stages[0].LevelNum + 2;
        Assert.False(Letters.Take(Stages[1]));
        Assert.True(Letters.Take(Stages[0]));
        Assert.False(Letters.Take(Stages[0]));
        Assert.Equal((2, Stages[1]), (Letters.GetCurStageSchedule().field1, Letters.GetCurStageTable()));
        Assert.False(Letters.Take(final));

        Letters.CurMainLvlNum = Stages.Sum(static stage => stage.LevelNum);
        // Assert.All goes through the stages in order, which matters because a letter cannot be
        // taken before the one in front of it.
        Assert.All(Stages.Skip(1), static stage => Assert.True(Letters.Take(stage)));
        Assert.Equal(final, Letters.GetDue());
        Assert.True(Letters.Take(final));
        Assert.Equal((true, true), (Letters.IsFinish, DataManager.userInfo.IsOwn(final.Reward[0])));
    }

    [Fact]
    public void A_letter_fills_the_bar_and_is_talked_about_before_the_page_comes_back()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        SROptions.Current.SkipGuide = true;
        game.EnterVilla();
        // Enough levels for two letters, of which one is taken here, so that Show has just the
        // second to hand over.
        Letters.CurMainLvlNum = Stages[0].LevelNum + Stages[1].LevelNum;
        Letters.Take(Stages[0]);
        Letters.Show();
        Wait(UIModuleEnum.UIGetRewardWithBox).Hide();
        var letter = Wait(UIModuleEnum.UIFoodDetail);
        game.TurnTo(nameof(UIActivityEntry));
        // The bar still shows the old share while the letter lies open, and moves from 25% to 50%
        // only after it is hidden. Share reads from the screen last given to TurnTo, so the turn
        // has to come first.
        Assert.Equal("25%", Share());
        letter.Hide();
        game.RunUntil(() => Share() == "50%", "the bar");

        game.SkipTalk();
        Wait(nameof(UIActivityEntry));

        string Share() => game.TextOf(Page + "Bottom/Bar/Text");
    }

    [Fact]
    public void Letters_that_have_piled_up_are_taken_together_read_in_turn_and_talked_about_once()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        SROptions.Current.SkipGuide = true;
        game.EnterVilla();
        Letters.CurMainLvlNum = Stages.Take(3).Sum(static stage => stage.LevelNum);
        Letters.Show();
        Wait(UIModuleEnum.UIGetRewardWithBox).Hide();
        // The three letters already count as finished when the one gift box closes, before the
        // first of them is read.
        Assert.Equal(3, Letters.GetFinishedStageCount());
        for (var letter = 1; letter <= 3; letter++)
        {
            Wait(UIModuleEnum.UIFoodDetail);
            game.TurnTo(UIModuleEnum.UIFoodDetail);
            Assert.Equal(LanguageTool.Get($"Letter_{letter}"), game.TextOf("Bg/Content"));
            game.Screens.HideUI(UIModuleEnum.UIFoodDetail);
            game.Run(0.1);
        }

        game.SkipTalk();
        Wait(nameof(UIActivityEntry));
        // Another second passes to show that no further gift box follows the talk.
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
    }

    [Fact]
    public void Who_is_new_at_the_shore_reads_first_where_the_letters_come_from()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        // The guide is started and SkipGuide is left alone, unlike in the other screen tests,
        // because the hint is what is tested here.
        GuideMananger.Instance.Init();
        Letters.CurMainLvlNum = Stages[0].LevelNum;
        Letters.Show();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.Run(1);
        // The levels for the first letter are there, yet it is not taken until the hint has been
        // pressed away.
        Assert.Equal(0, Letters.GetFinishedStageCount());

        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press("AlphaGroup/TipGuideBtn");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the letter");
        Assert.Equal(1, Letters.GetFinishedStageCount());
    }

    [Fact]
    public void A_finger_points_at_the_levels_until_the_player_does_something_else()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        SROptions.Current.SkipGuide = true;
        Letters.Show();
        game.TurnTo(nameof(UIActivityEntry));
        // The finger is looked up and checked after two seconds, so it may take a moment to
        // appear.
        game.Run(2);
        var finger = game.Root.Child(Page + "Bottom/Play/Arrow")!;
        Assert.True(finger.Active);

        game.Press(Page + "Help");
        // Gone at once with the press, without any game time in between. It comes back within a
        // second of the help being closed.
        Assert.False(finger.Active);
        game.Run(1);
        game.Screens.HideUI(UIModuleEnum.UIUnlockTip, immediately: true);
        game.Run(1);
        Assert.True(finger.Active);
    }

    [Fact]
    public void A_letter_that_has_come_already_costs_nothing()
    {
        DataManager.userInfo.ACoins = Stages[0].Consume;
        Letters.CurMainLvlNum = Stages[0].LevelNum;
        // The callback both checks the answer and takes the letter. As the levels are already
        // there, the answer is yes without a question, and the emeralds stay at the full price.
        Letters.BuyLevels(Stages[0], static isPaid => Assert.True(isPaid && Letters.Take(Stages[0])));
        Assert.Equal((Stages[0].Consume, 1), (DataManager.userInfo.ACoins, Letters.GetFinishedStageCount()));
    }

    [Fact]
    public void Who_pays_for_a_letter_begins_the_next_one_at_nothing()
    {
        _ = game.Screens;
        DataManager.userInfo.ACoins = Stages[0].Consume;
        // These two levels are used up with the purchase: afterwards field1 is 0 for the next
        // letter, not 2.
        Letters.CurMainLvlNum = 2;
        Letters.BuyLevels(Stages[0], static isPaid => Assert.True(isPaid && Letters.Take(Stages[0])));
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Run(1);
        game.Press("Bg/Buttons/Ok");
        game.Run(1);
        Assert.Equal((0, 0, 1), (DataManager.userInfo.ACoins, Letters.GetCurStageSchedule().field1, Letters.GetFinishedStageCount()));
    }

    BaseUI Wait(string screen)
    {
        // Being visible is not enough: the screen must have reached ShowEnd, so that callers may
        // hide it or read from it straight away.
        game.RunUntil(() => game.Screens.GetUI(screen) is { m_CurrentStage: UILifeCircle.ShowEnd }, screen);
        return game.Screens.GetUI(screen)!;
    }
}
