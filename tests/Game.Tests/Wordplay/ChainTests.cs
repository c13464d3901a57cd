using Petalwheel.DevTools;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay;

public sealed class ChainTests : IDisposable
{
    const int ChainLevel = 12;

    readonly TestGame game = new();

    public ChainTests()
    {
        SROptions.Current.SkipGuide = true;
        StorageManager.Instance.Init();
        game.EnterLevelScene(ChainLevel);
        game.Run(1);
    }

    static UIUpStepPlay Play => (UIUpStepPlay)LevelManager.CurBasePlay!;
    static string? Next => ((ITeachesWords)Play).NextWord;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Words_climb_to_the_goal_and_win_the_stars_once()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        var stars = DataManager.userInfo.Stars;
        while (Next is { } word)
            Assert.True(Play.CheckAnswer(word));

        Assert.Equal((true, ChainLevel + 1, stars + row.Star.Count), (Play.IsOver, StorageManager.User.Level, DataManager.userInfo.Stars));
        Assert.False(Play.CheckAnswer("NOSE"));
    }

    [Fact]
    public void A_won_chain_leads_straight_on_to_the_next_level()
    {
        while (Next is { } word)
            Play.CheckAnswer(word);

        game.RunUntil(() => game.Screens.GetUI("UIGameWinUpStep") is not null, "the win");
        game.TurnTo("UIGameWinUpStep");
        game.Run(1);
        game.Press("Panel/Buttons/NextLevel");
        game.Press("Panel/Buttons/BackHome");
        game.RunUntil(() => LevelManager.CurBasePlay is BasePlay, "the next level");

        Assert.Equal((ChainLevel + 1, DataManager.userInfo.Stars), (game.Play.GetCurLevel(), DataManager.userInfo.ShowStar));
        Assert.Equal(["UICommonPlay"], game.Screens.UIModulesList.Where(static screen => screen.IsRunning).Select(static screen => screen.m_PrefabName));
    }

    [Fact]
    public void Who_follows_the_shown_words_never_ends_in_a_chain_that_cannot_go_on()
    {
        Assert.All(Table.LevelUpStep.GetAll(), static row =>
        {
            var chain = new WordChain(row);
            while (chain is { IsWon: false, IsLost: false, Next: { } next })
            {
                chain.SpendStep();
                chain.Place(next.Word);
            }

            Assert.True(chain.IsWon);
        });
    }

    [Fact]
    public void Tries_run_out_and_more_of_them_are_bought_or_the_level_is_lost()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        Play.CheckAnswer(Next!);
        Play.CheckAnswer(Next!);
        Assert.True(Play.TakeBack());
        Assert.False(Play.TakeBack());

        for (var tries = 1; tries < row.Move; tries++)
            Play.CheckAnswer("XX");

        Assert.True(Play.IsOver);
        game.Run(3);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, Table.GameConst.UpStepCoinBuyStep);
        game.TurnTo("Tips/UIConfirmUpStepFailedTips");
        game.Press("Bg/Buttons/Buy");
        game.Run(1);
        Assert.Equal((false, 0), (Play.IsOver, DataManager.userInfo.Coins));
        Assert.True(Play.CheckAnswer(Next!));
    }

    [Fact]
    public void After_the_last_word_nothing_can_be_touched_and_a_new_start_calls_the_offer_off()
    {
        while (!Play.IsOver)
            Play.CheckAnswer("XX");

        Assert.True(game.Loop.InputBlocks.Any);
        Play.Replay();
        Assert.False(game.Loop.InputBlocks.Any);
        game.Run(4);
        Assert.Null(game.Screens.GetUI("Tips/UIConfirmUpStepFailedTips"));

        while (Next is { } word)
            Play.CheckAnswer(word);

        var (level, stars) = (StorageManager.User.Level, DataManager.userInfo.Stars);
        Play.Replay();
        Assert.False(Play.CheckAnswer(Next ?? "NOSE"));
        game.RunUntil(() => game.Screens.GetUI("UIGameWinUpStep") is not null, "the win");
        Assert.Equal((level, stars, false), (StorageManager.User.Level, DataManager.userInfo.Stars, game.Loop.InputBlocks.Any));
    }

    [Fact]
    public void The_lesson_waits_for_the_level_and_ends_with_it()
    {
        const int spelling = 51800;
        SROptions.Current.SkipGuide = false;
        game.Root = Play.Object;
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != spelling).Distinct());
        GuideMananger.Instance.CustomTrigger("UIUpStepPlay");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the first hint");
        Play.CheckAnswer(Next!);
        game.Run(0.1);
        Assert.True(game.Loop.InputBlocks.Any);
        var shop = game.Screens.ShowUI(UIModuleEnum.UIShop);
        game.Run(3);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGuide));
        shop!.Hide();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the next hint");

        var found = DataManager.userInfo.ExtraWordCount;
        var steps = game.TextOf("UILayer/Steps/Num");
        foreach (var word in (string[])["XX", "NET", "XX"])
            Assert.False(Play.CheckAnswer(word));

        Assert.Equal((steps, found, false), (game.TextOf("UILayer/Steps/Num"), DataManager.userInfo.ExtraWordCount, Play.IsShowReplay));

        Play.ExitLevel();
        game.Arrive();
        LevelManager.StartDailyGame();
        game.Run(1);
        game.Play.CheckAnswer(game.Play.NextWord()!.answer);
        game.Run(2);
        Assert.Equal((0, false), (GuideMananger.Instance.CurentGoupId, game.Screens.IsUIVisible(UIModuleEnum.UIGuide)));

        game.Play.ExitLevel();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.RunUntil(() => game.Screens.GetUI(nameof(UIEnterLevelTip)) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the picture of how it goes");
        game.Screens.HideUI(nameof(UIEnterLevelTip));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the first hint again");
    }

    [Fact]
    public void A_bonus_word_takes_the_last_step_and_lies_in_the_jar_before_the_level_is_lost()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        var found = DataManager.userInfo.ExtraWordCount;
        for (var tries = 1; tries < row.Move; tries++)
            Play.CheckAnswer("XX");

        Assert.True(Play.CheckAnswer("NET"));
        Assert.Equal((false, found + 1), (Play.IsOver, DataManager.userInfo.ExtraWordCount));
        game.Run(2);
        Assert.True(Play.IsOver);
        Assert.True(Play.Object.Child("UILayer/StatusBar (1)/Content/Dictionary")!.Active);
        Assert.True(Play.Object.GetBelow<Pan>()!.lineDrawer.CanDraw);
    }

    [Fact]
    public void Help_comes_once_when_it_is_of_use_and_the_first_steps_more_are_free()
    {
        const int spelling = 51800, takingBack = 51901, moreSteps = 51903;
        var guide = GuideMananger.Instance;
        SROptions.Current.SkipGuide = false;
        guide.AddGuideId(spelling);
        Play.CheckAnswer(Next!);
        Play.CheckAnswer(Next!);
        Answer("AlphaGroup/TipGuideBtn");
        Assert.True(guide.HasGuideId(takingBack));

        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 0);
        while (guide.CurentStep == 0)
            Play.CheckAnswer("XX");

        Answer("GuideButton");
        Assert.True(guide.HasGuideId(moreSteps));
        Assert.False(Play.IsOver);
        for (var tries = 0; tries < Table.GameConst.UpStepBuyStepOnceNum; tries++)
            Play.CheckAnswer("XX");

        Assert.False(Play.IsOver);

        void Answer(string button)
        {
            game.Run(1);
            game.Screens.GetUI(UIModuleEnum.UIGuide)!.Object.Child<Button>(button)!.Press();
            game.Run(1);
        }
    }
}
