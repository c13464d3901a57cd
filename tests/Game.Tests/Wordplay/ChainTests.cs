/*
 * Plays the word chain of UIUpStepPlay from entry to win or loss, with its lesson, its offers of
 * more steps and the tools it explains. The constructor switches the guide off and enters level
 * 12, so a test begins in a running level; those on the lesson switch it on again and re-enter
 * through BeginLesson. Play and Next ask LevelManager anew each time, so they follow whichever
 * level is current. Answers go in either through Play.CheckAnswer, which tells at once whether the
 * word is taken, or through game.Spell on the stage, where time has to pass.
 */
using Petalwheel.DevTools;
using Petalwheel.Sdk;
using Petalwheel.Tables;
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

    /// <summary>
    /// The cast fails when the current level is of another kind, as the one after ChainLevel is.
    /// </summary>
    static UIUpStepPlay Play => (UIUpStepPlay)LevelManager.CurBasePlay!;
    /// <summary>
    /// Null when there is no further word to show, which ends the loops that play a level through.
    /// </summary>
    static string? Next => ((ITeachesWords)Play).GetGuideSpellWord();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Words_climb_to_the_goal_and_win_the_stars_once()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        var stars = DataManager.userInfo.Stars;
        while (Next is { } word)
            Assert.True(Play.CheckAnswer(word));

        Assert.Equal((true, ChainLevel + 1, stars + row.Star.Count), (Play.window.IsOver, StorageManager.User.Level, DataManager.userInfo.Stars));
        // No word is taken any more after the win, so the stars are not given twice.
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
        // The second press follows straight on the first and must not lead home instead.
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
                // The step is paid before the word is placed, as each try costs one. The loop ends
                // on a win, a loss or when no next word is left.
                chain.SpendStep();
                chain.Place(next.Word);
            }

            Assert.True(chain.IsWon);
        });
    }

    [Fact]
    public void Who_tries_a_first_word_of_another_length_hears_how_long_it_has_to_be()
    {
        const string bubble = "UILayer/WordArea/ViewPort/Way/Bubble";
        game.EnterLevelScene(ChainLevel + 20);
        game.Root = Play.Object;
        game.Run(8);
        // Eight seconds without a try leave the bubble hidden, so it is the word spelled below
        // that brings it out.
        Assert.False(game.Shows(bubble));

        game.Spell("BARGE");
        game.Run(0.5);
        Assert.Equal((true, LanguageTool.Get("Hard_Level3_hint_first")), (game.Shows(bubble), game.TextOf(bubble)));
    }

    [Fact]
    public void Tries_run_out_and_more_of_them_are_bought_or_the_level_is_lost()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        Play.CheckAnswer(Next!);
        Play.CheckAnswer(Next!);
        Play.window.GoBack(static () => { });
        Assert.False(Play.window.CanGoBack);

        // One word was taken back and the one that stays took one try, so Move - 1 wrong ones use
        // up the rest: nine for a Move of 10.
        for (var tries = 1; tries < row.Move; tries++)
            Play.CheckAnswer("XX");

        Assert.True(Play.window.IsOver);
        game.Run(3);
        // The coins are exactly the price, so that 0 must be left after buying.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, Table.GameConst.UpStepCoinBuyStep);
        game.TurnTo("Tips/UIConfirmUpStepFailedTips");
        game.Press("Bg/Buttons/Buy");
        game.Run(1);
        Assert.Equal((false, 0), (Play.window.IsOver, DataManager.userInfo.Coins));
        Assert.True(Play.CheckAnswer(Next!));
    }

    [Fact]
    public void Who_has_extra_steps_pays_no_coins_for_others()
    {
        while (!Play.window.IsOver)
            Play.CheckAnswer("XX");

        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 100);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.UpStepAddStep, 2);
        game.Run(3);
        game.TurnTo("Tips/UIConfirmUpStepFailedTips");
        game.Press("Bg/Buttons/Buy");
        game.Run(1);
        Assert.Equal((false, 100, 1), (Play.window.IsOver, DataManager.userInfo.Coins, DataManager.skillInfo.UpStepAddStep));
    }

    [Fact]
    public void Where_no_word_goes_on_the_steps_that_are_bought_help_all_the_same()
    {
        game.EnterLevelScene(ChainLevel + 10);
        var found = DataManager.userInfo.ExtraWordCount;
        foreach (var word in WayIntoDeadEnd(Table.LevelUpStep.Get(Play.GetCurLevel())!))
            Assert.True(Play.CheckAnswer(word));

        // In the dead end even a word from the level's own list is refused, yet each try uses a
        // step, so the loop comes to its end.
        while (!Play.window.IsOver)
            Assert.False(Play.CheckAnswer(Play.window.LevelData.Answers.Split('|')[0]));

        game.Run(2);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, Table.GameConst.UpStepCoinBuyStep);
        game.TurnTo("Tips/UIConfirmUpStepFailedTips");
        game.Press("Bg/Buttons/Buy");
        game.Run(1);
        // The steps bought also lead out of the dead end, and the refused words have not been
        // counted as extra ones.
        Assert.Equal((false, found), (Play.window.IsDeadEnd, DataManager.userInfo.ExtraWordCount));
        Assert.True(Play.CheckAnswer(Next!));
    }

    [Fact]
    public void After_the_last_word_nothing_can_be_touched_and_a_new_start_calls_the_offer_off()
    {
        while (!Play.window.IsOver)
            Play.CheckAnswer("XX");

        Assert.True(game.Loop.InputBlocks.Any);
        // Replay comes between the loss and its offer: it frees the input, and the offer must not
        // turn up 4 seconds later.
        Play.Replay();
        Assert.False(game.Loop.InputBlocks.Any);
        game.Run(4);
        Assert.Null(game.Screens.GetUI("Tips/UIConfirmUpStepFailedTips"));

        while (Next is { } word)
            Play.CheckAnswer(word);

        var (level, stars) = (StorageManager.User.Level, DataManager.userInfo.Stars);
        // After a win Replay changes nothing: no word is taken, level and stars stay and the win
        // still shows.
        Play.Replay();
        Assert.False(Play.CheckAnswer(Next ?? "NOSE"));
        game.RunUntil(() => game.Screens.GetUI("UIGameWinUpStep") is not null, "the win");
        Assert.Equal((level, stars, false), (StorageManager.User.Level, DataManager.userInfo.Stars, game.Loop.InputBlocks.Any));
    }

    [Fact]
    public void The_lesson_leads_from_word_to_word_to_the_goal_and_comes_once()
    {
        BeginLesson();
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        var found = DataManager.userInfo.ExtraWordCount;
        var steps = game.TextOf("UILayer/Steps/Num");
        // In the lesson wrong words cost no step and add no extra word.
        foreach (var word in (string[])["XX", "NET", "XX"])
            Assert.False(Play.CheckAnswer(word));

        Assert.Equal((steps, found, false), (game.TextOf("UILayer/Steps/Num"), DataManager.userInfo.ExtraWordCount, Play.IsShowReplay));

        // The step is the one reached after a word: the first word leads to SpellSecondWord, the
        // last one to TargetHightLine. Input is blocked meanwhile, and counting up relies on the
        // order of the enum.
        for (var step = UpStepForceGuideLevels.SpellSecondWord; step <= UpStepForceGuideLevels.TargetHightLine; step++)
        {
            game.Spell(Next!);
            Assert.True(game.Loop.InputBlocks.Any);
            game.RunUntil(() => Play.forceGuide.CurForceGuideLevel == step, $"{step}");
        }

        Assert.True(game.Loop.InputBlocks.Any);
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the goal to be read");
        game.Press("UILayer/Guide/Layer/Anywhere");
        Assert.Equal((false, true), (Play.forceGuide.IsShown, Play.IsShowReplay));
        Assert.Equal(["51801", "51802", "51803", "51804", "51805"], reports.Of(nameof(TableBI.Guild_succeed), "StepId"));

        Enter();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIEnterLevelTip));
    }

    [Fact]
    public void Whoever_leaves_the_lesson_plays_elsewhere_undisturbed_and_begins_it_anew()
    {
        BeginLesson();
        Play.CheckAnswer(Next!);
        game.RunUntil(static () => LineDrawer.isGuideWord, "the finger that draws the second word");
        Play.ExitLevel();
        game.Arrive();
        // isGuideWord is static and outlives the play, so leaving has to clear it or it would
        // carry over into the next level.
        Assert.False(LineDrawer.isGuideWord);

        BeginLesson();
        Assert.Equal(UpStepForceGuideLevels.SpellFirstWord, Play.forceGuide.CurForceGuideLevel);
    }

    [Fact]
    public void Who_draws_just_as_the_finger_has_finished_can_go_on_after_the_lesson()
    {
        BeginLesson();
        for (var step = UpStepForceGuideLevels.SpellSecondWord; step <= UpStepForceGuideLevels.TargetHightLine; step++)
        {
            if (step == UpStepForceGuideLevels.TargetHightLine)
            {
                game.RunUntil(static () => LineDrawer.isGuideWord, "the finger");
                // Set to false by hand, so that its next change to true marks the moment at which
                // a showing ends; the word is spelled right then.
                Play.pan.lineDrawer.IsSilent = false;
                game.RunUntil(static () => Play.pan.lineDrawer.IsSilent, "the end of a showing");
            }

            game.Spell(Next!);
            game.RunUntil(() => Play.forceGuide.CurForceGuideLevel == step, $"{step}");
        }

        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the goal to be read");
        game.Press("UILayer/Guide/Layer/Anywhere");
        game.Run(2);
        var steps = game.TextOf("UILayer/Steps/Num");
        game.Spell(Next!);
        game.Run(2);
        Assert.NotEqual(steps, game.TextOf("UILayer/Steps/Num"));
    }

    [Fact]
    public void A_bonus_word_takes_the_last_step_and_lies_in_the_jar_before_the_level_is_lost()
    {
        var row = Table.LevelUpStep.Get(Play.GetCurLevel())!;
        var found = DataManager.userInfo.ExtraWordCount;
        for (var tries = 1; tries < row.Move; tries++)
            Play.CheckAnswer("XX");

        // One try is left here. The bonus word takes it and is counted at once, while the loss
        // comes only within the 2 seconds that run below.
        Assert.True(Play.CheckAnswer("ABACK"));
        Assert.Equal((false, found + 1), (Play.window.IsOver, DataManager.userInfo.ExtraWordCount));
        game.Run(2);
        Assert.True(Play.window.IsOver);
        Assert.True(Play.Object.Child("UILayer/StatusBar (1)/Content/Dictionary")!.Active);
        Assert.True(Play.Object.GetBelow<Pan>()!.lineDrawer.CanDraw);
    }

    [Fact]
    public void Each_tool_is_explained_when_it_is_of_use_and_the_first_steps_more_are_free()
    {
        LevelManager.MainUpStepStorage.AlreadlyTip = true;
        SROptions.Current.SkipGuide = false;
        Enter();
        Play.CheckAnswer(Next!);
        Play.CheckAnswer(Next!);
        Assert.False(game.Shows("UILayer/Skills/GoBack"));
        game.Run(1.1);
        game.Press("UILayer/Guide/Layer/Anywhere");
        game.Run(1.1);
        Assert.True(game.Shows("UILayer/Skills/GoBack"));

        var price = DataManager.skillInfo.AddStepCost;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, price);
        while (!Play.forceGuide.GetForceInterruptGuideisGuideing())
            Play.CheckAnswer("XX");

        game.Press("UILayer/Guide/Layer/Lifted/AddStep");
        // Two presses in a row give one free batch and cost nothing. One try was still left, so
        // with a batch of 5, five more wrong tries are survived and the sixth ends the level.
        game.Press("UILayer/Skills/AddStep");
        Assert.Equal((false, false, price), (Play.forceGuide.IsShown, Play.window.IsOver, DataManager.userInfo.Coins));
        for (var tries = 0; tries < Table.GameConst.UpStepBuyStepOnceNum; tries++)
            Play.CheckAnswer("XX");

        Assert.False(Play.window.IsOver);
        Play.CheckAnswer("XX");
        Assert.True(Play.window.IsOver);
    }

    /// <summary>
    /// Plays shuffled answers until a chain gets stuck without being won, and otherwise starts over
    /// with a new chain and a new shuffle. The fixed seed gives the same way in every run. For a
    /// row without a dead end it would not return.
    /// </summary>
    static IEnumerable<string> WayIntoDeadEnd(TableLevelUpStep row)
    {
        var random = new Random(1);
        while (true)
        {
            var chain = new WordChain(row);
            var words = row.Answers.ToUpperInvariant().Split('|');
            random.Shuffle(words);
            // Place is called inside the search: it puts the first word that fits into the chain
            // and gives null for those that do not. Counting from 1 leaves a try over: at most
            // nine words for a Move of 10.
            for (var steps = 1; steps < row.Move && Array.Exists(words, word => chain.Place(word) is not null);)
                steps++;

            if (chain is { IsDeadEnd: true, IsWon: false })
                return chain.Links.Select(static link => link.Word);
        }
    }

    void Enter()
    {
        game.EnterLevelScene(ChainLevel);
        game.Run(1);
        game.Root = Play.Object;
    }

    /// <summary>Until the finger draws the first word.</summary>
    void BeginLesson()
    {
        SROptions.Current.SkipGuide = false;
        Enter();
        // The picture is hidden only once it has fully opened, and the finger is waited for after
        // that.
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIEnterLevelTip) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the picture of how it goes");
        game.Screens.HideUI(UIModuleEnum.UIEnterLevelTip);
        game.RunUntil(static () => LineDrawer.isGuideWord, "the finger");
    }
}
