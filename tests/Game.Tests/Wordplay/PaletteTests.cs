/*
 * Plays the levels of the paint race in its three runs and checks painting, hints, guides and what
 * a level pays. The constructor silences the guides, prepares the save and goes to the map; Enter
 * then starts a run at a given level, and the static shortcuts read whatever play is current. Most
 * tests move on by giving the play its own suggested word, Next, until there is none. LetRobotPlay
 * goes the longer way through the game loop and ends on the map.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay;

public sealed class PaletteTests : IDisposable
{
    /// <summary>
    /// The first three are run numbers for Enter; PaintDrop is the goods number that Drops counts.
    /// Pictures is the run whose play is a PaletteLayoutPlay and whose levels each have a sheet of
    /// their own.
    /// </summary>
    const int AnyOrder = 1, GivenOrder = 2, Pictures = 3, PaintDrop = 138;

    readonly TestGame game = new();

    public PaletteTests()
    {
        SROptions.Current.SkipGuide = true;
        StorageManager.Instance.Init();
        StorageManager.User.Level = 30;
        LearnEverything();
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        // Read only for what the getter does; the value itself is dropped.
        _ = game.Screens;
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.Arrive();
    }

    static BallActivityLogic Race => ActivityManager.Instance.BallActivityLogic;
    /// <summary>
    /// Looked up at each use, so after Enter or NextLevel it is the new play. The cast throws when
    /// the current play is not a painted one.
    /// </summary>
    static PalettePlayBase Play => (PalettePlayBase)LevelManager.CurBasePlay!;
    /// <summary>
    /// Null once there is no word to suggest, which is what ends the loops over it.
    /// </summary>
    static string? Next => ((ITeachesWords)Play).GetGuideSpellWord();
    static int Drops => DataManager.userInfo.GetGoodsCount(PaintDrop);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(AnyOrder, 4)]
    [InlineData(GivenOrder, 40)]
    [InlineData(Pictures, 12)]
    public void A_robot_paints_a_level_to_its_end_and_takes_the_drop_home(int run, int level)
    {
        Enter(run, level);
        LetRobotPlay();
        // One drop, the next level and an empty progress text: a finished level must leave no
        // half-painted state to resume.
        Assert.Equal((1, level + 1, ""), (Drops, StorageManager.User.ActivityLevel[Race.ID], StorageManager.User.ActivityLevelProgressData[Race.ID]));
    }

    [Theory]
    [InlineData(GivenOrder, 5)]
    [InlineData(GivenOrder, 17)]
    [InlineData(GivenOrder, 40)]
    [InlineData(Pictures, 5)]
    [InlineData(Pictures, 23)]
    public void Whoever_spells_right_words_at_the_wrong_time_can_still_win(int run, int level)
    {
        Enter(run, level);
        var (found, answers) = (DataManager.userInfo.ExtraWordCount, AnswersOf(run, level));
        // Bounded by the number of answers, so a level that cannot be won ends in a failed
        // assertion instead of an endless loop.
        for (var rounds = 0; rounds < answers.Count && !Play.IsOver; rounds++)
        {
            // Offers the answers in the order of the sheet, wanted or not. Refusals are expected
            // here, so the result is dropped.
            answers.ForEach(static word => Play.CheckAnswer(word));
            // In an unfinished picture the bars that take any colour may now hold the wrong one,
            // so they are emptied before the suggested words go on.
            if (Play is PaletteLayoutPlay { IsOver: false } picture)
                RubOut(picture, picture.Object.GetAllBelow<PaletteWord>().FindAll(static bar => bar is { IsAnyColor: true, HasFind: true }));

            while (Next is { } next)
                Assert.True(Play.CheckAnswer(next));
        }

        // The count of extra words must not have moved: a right word at the wrong time is no bonus
        // word.
        Assert.Equal((true, found), (Play.IsOver, DataManager.userInfo.ExtraWordCount));
    }

    [Theory]
    [InlineData(GivenOrder)]
    [InlineData(Pictures)]
    public void A_painted_level_pays_for_a_bonus_word_once_however_often_it_begins(int run)
    {
        Enter(run, 4);
        var found = DataManager.userInfo.ExtraWordCount;
        HashSet<string> wheels = [];
        for (var tries = 0; tries < 6; tries++)
        {
            // Add is true only for a wheel not seen before, and CheckAnswer must agree. If the
            // replays brought wheels A, B, A, the word would be taken, taken and refused.
            Assert.Equal(wheels.Add(Play.SpellWordComponent.pan.Word), Play.CheckAnswer("ABACK"));
            game.Run(3);
            Play.Replay();
            game.Run(1);
        }

        // One payment for each different wheel, however many of the six tries showed it again.
        Assert.Equal(wheels.Count, DataManager.userInfo.ExtraWordCount - found);
    }

    [Theory]
    [InlineData(GivenOrder)]
    [InlineData(Pictures)]
    public void Whoever_is_new_to_paint_is_led_through_three_levels_and_pays_for_no_first_use(int run)
    {
        // Undoes what the constructor did to silence the guides. Both the flag and the list of
        // known guides have to be reset before Init.
        SROptions.Current.SkipGuide = false;
        DataManager.userInfo.AlreadyGuide.Clear();
        // With an empty purse, a first use that cost coins could not be paid for.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 0);
        GuideMananger.Instance.Init();
        for (var level = 1; level <= 3; level++)
        {
            Enter(run, level);
            LetRobotPlay();
            // Level 1 must leave guide 10020 behind, level 2 guide 10021 and level 3 guide 10022,
            // three of those that LearnEverything marks as known.
            Assert.True(GuideMananger.Instance.HasGuideId(10019 + level), $"level {level}");
        }

        Assert.Equal(3, Drops);
    }

    [Fact]
    public void The_second_of_two_quick_taps_on_a_brush_that_was_free_costs_nothing()
    {
        Enter(GivenOrder, 5);
        game.Root = Play.Object;
        var (brush, price) = (Play.Object.GetBelow<RandomWordColorHint>()!, DataManager.skillInfo.PaletteRandomCost);
        // Exactly one price is in the purse, so a second tap that was charged would show at once
        // as 0 coins.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, price);
        brush.Give();

        // The game is not run between the two taps, so the second comes just as the brush has
        // stopped being free.
        game.Press("UILayer/Skills/RandomWordColorHint");
        game.Press("UILayer/Skills/RandomWordColorHint");
        // The cost is already on show, yet the second tap has not taken it.
        Assert.Equal((true, price), (game.Shows("UILayer/Skills/RandomWordColorHint/Cost"), DataManager.userInfo.Coins));
    }

    [Fact]
    public void A_half_painted_level_that_cannot_be_read_begins_anew()
    {
        Enter(GivenOrder, 5);
        Assert.True(Play.CheckAnswer(Next!));
        // A lone brace is no valid JSON. It replaces the progress that the word above has saved,
        // so NextLevel finds a text it cannot parse.
        StorageManager.User.ActivityLevelProgressData[Race.ID] = "{";
        LevelManager.NextLevel();
        // An accepted word proves that the level was built again and can be played.
        Assert.True(Play.CheckAnswer(Next!));
    }

    [Fact]
    public void A_film_that_is_due_comes_after_a_painted_level_too()
    {
        SystemClock.SetServerTime(SystemClock.Now);
        Enter(AnyOrder, 4);
        while (Next is { } next)
            Play.CheckAnswer(next);

        // Nothing is pressed after the last word, so the film has to come by itself.
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFilm), "the film");
    }

    /// <summary>Then every level counts for what lives on the story.</summary>
    [Fact]
    public void What_a_painted_level_has_brought_in_other_events_is_shown_once_the_story_is_over()
    {
        var steps = ActivityManager.Instance.MainLevelTalentActivityLogic;
        EventRehearsal.Begin(steps);
        // One beyond the highest story level.
        StorageManager.User.Level = LevelManager.GetMaxLevel(0, 0) + 1;
        // Plays as many levels as the first target needs: its Id turns up in ActivityData only
        // when it is reached. Each turn takes the next level, beginning with 4.
        for (var level = 4; !steps.ActivityData!.ContainsKey(steps.Targets[0].Id); level++)
        {
            Enter(AnyOrder, level);
            while (Next is { } next)
                Play.CheckAnswer(next);
        }

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the gift");
        // The win is awaited only after the gift is gone, which checks the order of the two
        // screens.
        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        game.RunUntil(() => game.Screens.UIModulesList.Exists(static screen => screen is GameWinPalette), "the win");
    }

    [Fact]
    public void The_rules_of_a_race_are_told_once()
    {
        // Enter marks the tip as already told for levels above 1, so only level 1 can show it.
        Enter(AnyOrder, 1);
        var tip = game.Screens.GetUI("UIEnterLevelTip")!;
        Assert.True(tip.Object.Active);

        tip.Hide(immediately: true);
        Play.Replay();
        game.Run(1);
        // After the replay the tip may be destroyed or merely hidden, and both will do. Exists is
        // asked first, so that Object is not read from a screen that is gone.
        Assert.False(tip.Exists() && tip.Object.Active);
    }

    [Fact]
    public void A_word_wears_the_paint_of_its_first_letter_which_may_be_none()
    {
        Enter(AnyOrder, 3);
        var wheel = Play.SpellWordComponent.pan;
        foreach (var letter in wheel.panLetterList.Cast<PaletteLetter>())
        {
            // Each turn starts a new stroke and touches a single letter, so that letter is the
            // first of its word.
            wheel.lineDrawer.MouseButtonDownFunc();
            wheel.lineDrawer.MouseButtonFunc(letter.Place.Position);
            Assert.Equal("word-" + letter.ColorId, wheel.lineDrawer.answerPreview.previewBg.Sprite?.Name);
        }

        // Makes sure that this level has an unpainted letter at all; otherwise the loop would not
        // have tried that case.
        Assert.Contains(wheel.panLetterList, static letter => ((PaletteLetter)letter).ColorId == PaletteLevelDetail.NoPaint);
    }

    [Fact]
    public void A_painted_word_waits_for_the_player_and_so_does_the_crayon()
    {
        Enter(AnyOrder, 2);
        // The chained assignment puts two crayons in stock and keeps the 2 in crayons, so one use
        // must leave 1.
        var (word, crayons) = (Next!, DataManager.skillInfo.PaletteLetterColorCount = 2);
        Assert.True(Play.CheckAnswer(word));
        // The word has been used up by the line before and must not paint twice.
        Assert.False(Play.CheckAnswer(word));

        var other = Play.colorIds[1];
        game.Root = Play.Object;
        game.Press("UILayer/Skills/SelectSpellLetterColorHint");
        game.Run(1);
        game.TurnTo("Activity/Championship/RankNormalLevel/UISelectPaletteColor");
        game.Press("Fan/" + other);
        game.Run(2);
        // Choosing a colour spends the crayon at once, before any word is spelled with it.
        Assert.Equal((other, crayons - 1), (Play.CurSelectLetterColor, DataManager.skillInfo.PaletteLetterColorCount));

        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.Arrive();
        Enter(AnyOrder, 2);
        // Back from the map, the painted word has arrived in the first glass, while the crayon's
        // colour has gained nothing yet.
        Assert.Equal((1, 0), (Play.GlassDic[Play.colorIds[0]].Cur, Play.GlassDic[other].Cur));

        Play.CheckAnswer(Next!);
        // The next word fills the glass of the chosen colour, so the choice outlived the trip to
        // the map. It holds for one word and is then cleared.
        Assert.Equal((1, 1, ""), (Play.GlassDic[Play.colorIds[0]].Cur, Play.GlassDic[other].Cur, Play.CurSelectLetterColor));
    }

    [Fact]
    public void No_crayon_is_sold_for_a_colour_that_no_row_takes_and_it_comes_back_when_the_brush_was_quicker()
    {
        Enter(GivenOrder, 5);
        // The colour that a row wants right now; the other colours in the fan stand for a useless
        // choice.
        var (asked, brush) = (Play.GetCanSpellWord(isAnyLetter: false)!.Value.ColorId, Play.Object.GetBelow<RandomWordColorHint>()!);
        DataManager.skillInfo.PaletteLetterColorCount = 1;
        game.Root = Play.Object;
        game.Press("UILayer/Skills/SelectSpellLetterColorHint");
        game.Run(1);
        game.TurnTo("Activity/Championship/RankNormalLevel/UISelectPaletteColor");
        game.Press("Fan/" + Play.colorIds.Find(color => color != asked));
        // A colour that no row takes is refused: nothing is selected and the crayon stays in
        // stock.
        Assert.Equal(("", 1), (Play.CurSelectLetterColor, DataManager.skillInfo.PaletteLetterColorCount));

        game.Press("Fan/" + asked);
        game.Run(2);
        Assert.Equal((asked, 0), (Play.CurSelectLetterColor, DataManager.skillInfo.PaletteLetterColorCount));

        // The brush fills the rows that want the chosen colour until none is left, which makes the
        // crayon pointless.
        while (Play.IsWanted(asked))
            Play.RandomColorWord(Play.GetCanSpellWord(isAnyLetter: true)!.Value, brush.Place.Position);

        // The selection is cleared and the crayon given back, so the stock goes from 0 to 1.
        Assert.Equal(("", 1), (Play.CurSelectLetterColor, DataManager.skillInfo.PaletteLetterColorCount));
        Assert.True(Play.CheckAnswer(Next!));
    }

    [Fact]
    public void Escape_calls_off_the_question_whether_to_leave()
    {
        Enter(Pictures, 5);
        // The first Escape opens the question and the second closes it; the scene must not change
        // either time.
        foreach (var isAsked in (bool[])[true, false])
        {
            game.Press(Key.Escape);
            game.Run(1);
            Assert.Equal((isAsked, SceneName.GamePlayScene), (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmExitLevelTip), SceneLoadManager.Instance.CurrentSceneName));
        }
    }

    [Fact]
    public void The_counters_are_dim_while_the_crayon_is_explained()
    {
        DataManager.userInfo.AlreadyGuide.Clear();
        Enter(AnyOrder, 3);
        game.Root = Play.Object;
        game.Press("UILayer/Skills/SelectSpellLetterColorHint");
        game.Run(1);
        var (bar, mask) = (UITopBar.Instance.Object, game.Screens.MaskPanelControl.Object);
        // While the guide runs, the bar is the sibling just before the mask, so the mask lies over
        // it.
        Assert.Equal((mask.Parent, mask.Position - 1), (bar.Parent, bar.Position));

        game.TurnTo("Activity/Championship/RankNormalLevel/UISelectPaletteColor");
        game.Press("Close");
        game.Run(1);
        // Closing the picker must put the bar back on its own layer.
        Assert.Equal(game.Screens.TipLayer, bar.Parent);
    }

    [Fact]
    public void The_eraser_is_explained_as_soon_as_it_has_arrived()
    {
        SROptions.Current.SkipGuide = false;
        DataManager.userInfo.AlreadyGuide.Clear();
        GuideMananger.Instance.Init();
        Enter(Pictures, 4);
        game.Run(3);
        // Entering picture level 4 brings one eraser, and the guide about it must be the current
        // step without a press.
        Assert.Equal((1, "TipWordColor"), (DataManager.skillInfo.PaletteWordColorCount, Table.Guide.Get(GuideMananger.Instance.CurentStep)?.arg));
    }

    [Fact]
    public void A_spoiled_picture_is_mended_with_the_eraser_which_is_free_the_first_time()
    {
        Enter(Pictures, 5);
        var play = (PaletteLayoutPlay)Play;
        DataManager.skillInfo.PaletteWordColorCount = 1;
        play.SelectWordColor();
        // Nothing is painted yet, so there is no bar to rub out and the eraser does not come into
        // force.
        Assert.Equal(SpellWordState.Normal, play.CurState);

        // A colour whose own bars are all to be seen has no part in the bar that takes any.
        var answers = Res.LoadResource<LevelGroupPalette>("GameData/LevelData/En/5")!.CommonGameWord.Find(picture => picture.Word == play.SpellWordComponent.pan.Word)!.Answers;
        var bars = play.Object.GetAllBelow<PaletteWord>();
        var any = bars.Find(static bar => bar.ColorId == AnswerColorLayout.AnyColor)!;
        // Finds a colour whose target equals the cells of its own bars. With bars of 4 and 5 cells
        // and a target of 9, painting the free bar in it too would overshoot.
        var wrong = play.TargetDic.Keys.First(color => play.TargetDic[color].Target == bars.Where(bar => bar.ColorId == color).Sum(static bar => bar.CellCount));
        // A word may land in another bar of the same length, so this repeats until the free bar
        // itself is filled. The colour is chosen anew each time because a painted word clears it.
        while (!any.HasFind)
        {
            play.SelectSpellLetterColor(wrong);
            // The predicate does the work: Contains tries words of the right length and stops at
            // the first one that the play accepts.
            Assert.Contains(answers, word => word.Length == any.CellCount && play.CheckAnswer(word));
        }

        // Goes on with suggested words until the surplus in the wrong colour shows as a failure.
        while (!play.IsFailed)
            Assert.True(play.CheckAnswer(Next!));

        game.Run(3);
        game.Root = play.Object;
        game.Press("UILayer/Skills/SelectWordColorHint");
        game.Run(1);
        ((IPointerClick)any).OnPointerClick(default);
        // Emptying the one wrong bar lifts the failure, and the stock is still 1 because the first
        // use is free.
        Assert.Equal((false, false, 1), (play.IsFailed, any.HasFind, DataManager.skillInfo.PaletteWordColorCount));
    }

    [Fact]
    public void The_eraser_leaves_the_crayon_in_force()
    {
        Enter(Pictures, 5);
        var (play, color) = ((PaletteLayoutPlay)Play, Play.colorIds[0]);
        // The eraser needs a painted bar, as it stays out of force on an empty picture.
        play.CheckAnswer(Next!);
        play.SelectSpellLetterColor(color);
        play.SetSelectWordColorState(true);
        Assert.Equal(SpellWordState.SelectWord, play.CurState);

        play.SetSelectWordColorState(false);
        // Putting the eraser away returns to the crayon's state, with its colour kept, and not to
        // the normal one.
        Assert.Equal((SpellWordState.SelectSpellLetter, color), (play.CurState, play.CurSelectLetterColor));
    }

    [Fact]
    public void Where_two_bars_cross_the_last_word_can_be_read_and_the_eraser_brings_the_other_back()
    {
        Enter(Pictures, 8);
        while (Next is { } next)
            Assert.True(Play.CheckAnswer(next));

        game.Run(1);
        Assert.All(Play.GlassDic.Values, static glass => Assert.Equal(glass.Max, glass.Cur));
        // Turns the bars inside out into a lookup from cell to bars and takes the first cell that
        // belongs to exactly two.
        var shared = Play.Object.GetAllBelow<PaletteWord>().SelectMany(static bar => bar.cells.Select(cell => (bar, cell))).ToLookup(static at => at.cell, static at => at.bar).First(static at => at.Count() == 2);
        var (cell, top) = (shared.Key, shared.Key.Top!);
        var below = shared.Single(bar => bar != top);
        Assert.Equal(SignOf(top), cell.letterTxt.Value);

        // Emptying the upper bar must uncover the lower one's letter; once both are empty, the
        // cell has neither letter nor Top.
        top.Empty();
        Assert.Equal((SignOf(below), below), (cell.letterTxt.Value, cell.Top));
        below.Empty();
        Assert.Equal(("", null), (cell.letterTxt.Value, cell.Top));

        // The letter a bar has at the shared cell: if that is the bar's third cell, it is word[2].
        string SignOf(PaletteWord bar) => $"{bar.Info!.word[bar.cells.IndexOf(cell)]}";
    }

    [Fact]
    public void A_row_that_takes_several_words_is_grey_in_the_end_and_opens_again_for_coins()
    {
        Enter(GivenOrder, 5);
        Assert.True(Play.CheckAnswer(Next!));
        game.Run(2);
        var row = Play.Object.GetAllBelow<PaletteWord>().Find(static row => row.HasFind)!;
        // Brings the filled row to its closed state, which the alpha of 0.3 shows once the fade is
        // over.
        row.SetRemain();
        game.Run(1.5);
        Assert.Equal((true, 0.3f), (row.HasFind, FaceOf(row).Alpha));

        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 130);
        row.AddRemainClick();
        game.Run(1);
        game.Root = game.Screens.GetUI(UIModuleEnum.UITip)!.Object;
        game.Press("Bg/OkBtn");
        game.Run(1.5);
        // The purse falls from 130 to 30, so opening the row cost 100, and it can take one more
        // word.
        Assert.Equal((false, 1f, 1, 30), (row.HasFind, FaceOf(row).Alpha, row.RemainCount, DataManager.userInfo.GetGoodsCount(Table.GoodsId.Coin)));

        static Picture FaceOf(PaletteWord row) => row.cells[0].Get<Picture>()!;
    }

    /// <summary>
    /// Reads the answers for the wheel now in play, so Enter has to come first. A picture level is
    /// a sheet of its own, searched by wheel alone; the other runs share one sheet, where the level
    /// number must match as well.
    /// </summary>
    static List<string> AnswersOf(int run, int level)
    {
        var sheet = Res.LoadResource<LevelGroupPalette>("GameData/LevelData/En/" + (run == Pictures ? $"{level}" : "PaletteLimitLevels"))!;
        return sheet.CommonGameWord.Find(detail => (run == Pictures || detail.ID == level) && detail.Word == Play.SpellWordComponent.pan.Word)!.Answers;
    }

    /// <summary>
    /// Stocks one eraser for each bar, then selects and clicks once per bar. The list must be
    /// complete beforehand, since emptying a bar changes the HasFind by which the caller chose it.
    /// An empty list sets the stock to 0.
    /// </summary>
    static void RubOut(PaletteLayoutPlay picture, List<PaletteWord> bars)
    {
        DataManager.skillInfo.PaletteWordColorCount = bars.Count;
        foreach (var bar in bars)
        {
            picture.SelectWordColor();
            ((IPointerClick)bar).OnPointerClick(default);
        }
    }

    /// <summary>
    /// Marks these guides as known so that they do not step in. Tests about guides clear the list
    /// again.
    /// </summary>
    static void LearnEverything()
    {
        foreach (var guide in (int[])[10020, 10021, 10022, 52003])
            DataManager.userInfo.SaveGuide(guide);
    }

    /// <summary>
    /// Lets the robot play until the map is the current scene. Its Problem is checked last, because
    /// a routine that is done need not have gone well.
    /// </summary>
    void LetRobotPlay()
    {
        var robot = new Robot(game.Loop);
        var play = game.Loop.Routines.Start(robot.Play(static () => SceneLoadManager.Instance.CurrentSceneName == SceneName.MapScene));
        game.RunUntil(() => play.IsDone, "the way home", 200);
        game.Arrive();
        Assert.Null(robot.Problem);
    }

    /// <summary>
    /// The level is written after the run has begun and before EnterLevel, which starts from it.
    /// Entering the same run and level again keeps its painted progress, on which the crayon test
    /// relies.
    /// </summary>
    void Enter(int run, int level)
    {
        EventRehearsal.Begin(Race, run: run);
        Race.IsEnterLevelTip = level > 1;
        StorageManager.User.ActivityLevel[Race.ID] = level;
        Race.EnterLevel();
        game.Arrive();
        game.Run(1);
    }
}
