/*
 * Plays whole levels in a TestGame and checks the board, the save, the purse and the screens.
 * Words reach the play either as strokes on the wheel, through Spell or single pointer moves, or
 * straight through CheckAnswer when the drawing does not matter. Time passes only as the tests run
 * the game. Leaving and entering again builds a new play from the save, so tests that do this read
 * game.Play afresh instead of keeping the old one.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay;

public sealed class PlayTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_word_drawn_on_the_wheel_opens_its_cells_and_waits_in_the_save()
    {
        var play = game.EnterLevel(24);
        var word = play.GetAllWords()[0];

        game.Spell(word.answer);
        Assert.True(word.hasFind);
        game.Run(1);
        Assert.All(word.cellList, static cell => Assert.True(cell.bShow));

        play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);
        var again = game.Play.GetAllWords();
        // A different object proves that the board was built anew, so the found word below can
        // only come from the save.
        Assert.NotSame(word, again[0]);
        Assert.Equal([word.answer], again.Where(static one => one.hasFind).Select(static one => one.answer));
    }

    /// <summary>As on a computer that halts for a moment.</summary>
    [Fact]
    public void Words_that_are_drawn_within_one_long_frame_count()
    {
        // The list is fixed before the first word is drawn, so both words belong to the same
        // opening state.
        var words = game.EnterLevel(3).GetAllWords().Take(2).ToList();
        foreach (var word in words)
            game.SpellAtOnce(word.answer);

        game.Run(3);
        Assert.All(words, static word => Assert.True(word.hasFind));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    public void Whoever_goes_home_while_drawing_the_last_word_has_not_won(double liftsAfter)
    {
        var play = game.EnterLevel(24);
        // Leaves exactly one word open, so that finishing the stroke below would win the level.
        foreach (var word in play.GetAllWords().SkipLast(1))
            play.CheckAnswer(word.answer);

        var way = game.WayOf(play.NextWord()!.answer);
        // The finger goes down once and stays down over all letters, so when Escape comes the last
        // word is complete but not yet handed in.
        game.Down(way[0]);
        foreach (var letter in way)
        {
            game.MoveTo(letter);
            game.Frame();
        }

        game.Press(Key.Escape);
        // With 0 the finger lifts right after Escape, with 0.2 while the way home is under way.
        game.Run(liftsAfter);
        game.Up();
        game.Run(0.2);
        game.Arrive();
        // Still level 24: the late lift must not count as a win.
        Assert.Equal((24, SceneName.MapScene), (DataManager.userInfo.Level, SceneLoadManager.Instance.CurrentSceneName));
    }

    [Fact]
    public void A_half_solved_board_that_was_made_anew_begins_from_the_start()
    {
        var play = game.EnterLevel(24);
        game.Spell(play.GetAllWords()[0].answer);
        // The saved progress carries the MD5 of its board. Changing it makes the save look as if
        // it belonged to a different board.
        LevelMemory.OfStory.Text = LevelMemory.OfStory.Text.Replace(LevelManager.CurLevelMd5, "another board", StringComparison.Ordinal);
        play.ExitLevel();
        game.Arrive();

        LevelManager.EnterGamePlay();
        game.Arrive();
        // The word spelled before must not have opened a cell on the new board.
        Assert.DoesNotContain(game.Play.GetAllWords(), static word => word.cellList.Exists(static cell => cell.bShow));
        game.Spell(game.Play.GetAllWords()[0].answer);
        Assert.True(game.Play.GetAllWords()[0].hasFind);
    }

    [Fact]
    public void A_board_that_cannot_be_read_pays_nothing_and_leads_home()
    {
        const int level = 24;
        game.Expect($"{level} is error");
        StorageManager.Instance.Init();
        // Spoils the layout in the loaded level data before the scene asks for it.
        LevelManager.GetLevelGroup()!.GetLevelDetail(level)!._levelLayout = "{}";
        var coins = DataManager.userInfo.Coins;
        game.EnterLevelScene(level);
        game.Arrive();

        Assert.Equal((SceneName.MapScene, level, coins), (SceneLoadManager.Instance.CurrentSceneName, StorageManager.User.Level, DataManager.userInfo.Coins));
        // A block left over from the failed entry would leave the player at home unable to press
        // anything.
        Assert.False(game.Loop.InputBlocks.Any);
    }

    [Fact]
    public void A_quick_finger_that_shoots_past_a_letter_takes_it()
    {
        var letters = game.EnterLevel(24).pan.panLetterList.ConvertAll(letter => game.Loop.Stage.FromWorld(letter.Place.Position));
        game.Down(letters[0]);
        game.Run(0.1);
        // Lerp does not clamp, so 1.4 ends beyond the second letter: with letters at 0 and 100 the
        // finger jumps to 140. The letter counts only if the way is checked and not just its end.
        game.MoveTo(Vector2.Lerp(letters[0], letters[1], 1.4f));
        game.Run(0.1);
        Assert.Equal(2, game.Play.answerPreview.answer.Length);
    }

    [Fact]
    public void Closing_the_window_in_the_middle_of_a_level_keeps_the_last_word()
    {
        var (folder, word) = (Directory.CreateTempSubdirectory("petalwheel-closed-").FullName, "");
        var preferences = Path.Combine(folder, "preferences.json");
        game.Loop.Prefs = new Prefs(preferences);
        var play = game.EnterLevel(24);
        // Each turn overwrites word, so afterwards it holds the last one spelled, the one most at
        // risk when the window closes.
        foreach (var next in play.GetAllWords().Take(2).ToList())
            game.Spell(word = next.answer);

        game.Loop.App.Quit();
        game.RunUntil(() => game.Loop.App.HasQuit, "the end");
        // Both games use the same static managers, so the first must be gone before the second
        // starts on the same preferences.
        game.Dispose();

        using var later = new TestGame { Loop = { Prefs = new Prefs(preferences) } };
        StorageManager.Instance.Init();
        later.EnterLevel(24);
        Assert.Equal(2, later.Play.GetAllWords().Count(static one => one.hasFind));
        Assert.True(later.Play.GetAllWords().Find(one => one.answer == word)!.hasFind);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_won_level_pays_once_opens_the_next_and_is_written_down_at_once()
    {
        game.EnterLevel(24);
        int Held(int goods) => DataManager.userInfo.GetGoodsCount(goods);
        var (coins, stars) = (Held(Table.GoodsId.Coin), Held(Table.GoodsId.Star));
        // Read before the win, because the current awards may change with the level.
        var (pays, star) = (LevelManager.CurCoinAward!.Count, LevelManager.CurStarAward!.Count);

        game.SpellEveryAnswer();
        // A won level must leave no half-solved board behind.
        Assert.Null(LevelManager.ReadProgress());

        // Nothing is run between the last word and this call, so the win must already have been
        // written.
        StorageManager.Instance.Refresh();
        Assert.Equal((25, coins + pays, stars + star), (StorageManager.User.Level, Held(Table.GoodsId.Coin), Held(Table.GoodsId.Star)));
    }

    [Fact]
    public void A_hard_level_looks_different_and_the_next_one_does_not()
    {
        var usual = Face(8);
        Assert.NotEqual(usual, Face(9));

        // Goes on to level 10 without leaving the play scene, so the look of the hard level has to
        // be taken off again.
        StorageManager.User.Level = 10;
        LevelManager.NextLevel();
        game.Run(0.5);
        Assert.Equal(usual, game.Play.GetAllCells()[0].letterBg.Sprite!.Name);

        string Face(int level) => game.EnterLevel(level).GetAllCells()[0].letterBg.Sprite!.Name;
    }

    [Fact]
    public void Levels_of_an_event_wear_its_colours_and_the_next_one_of_the_story_its_own_again()
    {
        var week = ActivityManager.Instance.ThemeActivity;
        // Look returns plain values, so the story's look can be compared after the board has
        // changed.
        var story = Look(game.EnterLevel(24));
        EventRehearsal.Begin(week);
        LevelManager.InitGame(PlayType.ACTIVITY, week.TypeID, week.ID);
        game.Run(1);
        Assert.Equal(("cell", "wheel", false), (Look(game.Play).Cell, Look(game.Play).Wheel, Look(game.Play).Letter == story.Letter));

        LevelManager.InitGame(PlayType.COMMON);
        game.Run(1);
        // All three values must be back, the letter colour included.
        Assert.Equal(story, Look(game.Play));

        static (string Cell, string Wheel, Color Letter) Look(BasePlay play) =>
            (play.GetAllCells()[0].letterBg.Sprite!.Name, play.pan.deskBg.Sprite!.Name, play.GetAllCells()[0].letterTxt.Color);
    }

    [Fact]
    public void Whoever_taps_does_not_wait_for_the_end_of_the_cheers()
    {
        var play = game.EnterLevel(24);
        game.SpellEveryAnswer();
        game.Run(1);
        // After a second the cheers are still running, so it must be the tap that ends them.
        Assert.False(Leaves());

        game.PressAt(default);
        Assert.True(Leaves());

        bool Leaves() => play.m_TopBarType == TopBarType.None;
    }

    [Fact]
    public void The_win_follows_the_last_word_without_a_wait()
    {
        game.EnterLevel(2);
        game.SpellEveryAnswer();
        game.Run(2);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGameWinNew));
    }

    [Fact]
    public void Coins_are_seen_in_a_level_also_when_another_screen_has_closed()
    {
        game.EnterLevel(24);
        UICommonLogic.Instance.Init();
        game.Screens.ShowUIFrom<BaseUI>(UIModuleEnum.UIPlayGameSetting, Const.LevelUIPath);
        game.Run(1);
        game.Screens.HideUI(UIModuleEnum.UIPlayGameSetting);
        game.Run(1);
        Assert.Equal(TopBarType.Coin, UITopBar.Instance.CurrentShowType);
    }

    [Fact]
    public void Mistakes_bonus_words_and_short_words_change_nothing_on_the_board()
    {
        var play = game.EnterLevel(24);
        var letters = play.pan.panLetterList.ConvertAll(static letter => letter.letter);
        game.Spell(letters[0]);
        Assert.Equal(0, LevelStat.TotalErrorAnswer());

        // The reversed wheel is no answer and counts as one mistake, while the single letter above
        // counted as none.
        game.Spell(string.Concat(letters.AsEnumerable().Reverse()));
        Assert.Equal(1, LevelStat.TotalErrorAnswer());
        game.Run(0.3);
        // The wrong word stays readable for a moment: still there after 0.3 seconds, gone by 0.8.
        Assert.Equal(letters.Count, play.answerPreview.answer.Length);
        game.Run(0.5);
        Assert.Equal("", play.answerPreview.answer);
        Assert.Equal(play.AllCellCount, play.RemainCellCount);
    }
}
