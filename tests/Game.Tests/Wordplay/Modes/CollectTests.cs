/*
 * Plays levels in which some words carry ladybirds, and checks winning, losing, coming back, hints
 * and the easier board after failures. Words with isFire set carry them; Catch spells the word
 * that NextWord gives, and CurMaxCollect catches win the level even with other words unsolved.
 * MainCollectStorage keeps the drawn level and the number of failures from one visit to the next.
 * The constructor marks the introduction as read, because it would otherwise open first and hold
 * the ladybirds back.
 */
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Modes;

public sealed class CollectTests : IDisposable
{
    const int Level = 16;

    readonly TestGame game = new();

    public CollectTests()
    {
        StorageManager.Instance.Init();
        LevelManager.MainCollectStorage.AlreadlyTip = true;
    }

    /// <summary>
    /// The kind of goods belongs to the level that is loaded, so a level has to be entered before
    /// this is read.
    /// </summary>
    static int Gathered => DataManager.userInfo.GetGoodsCount(LevelManager.CurCollectGoods!.Kind);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_spells_the_words_with_ladybirds_wins_without_the_others()
    {
        var play = game.EnterLevel(Level);
        var (target, before) = (LevelManager.CurMaxCollect, Gathered);
        for (var found = 1; found <= target; found++)
            Catch();

        Assert.True(play.isComplete);
        Assert.NotEqual(0, play.RemainAnswerCount);
        // Each catch pays exactly one, the story moves on by one level, and the win releases the
        // board by setting BindMainLevel to 0.
        Assert.Equal((Level + 1, before + target, 0), (StorageManager.User.Level, Gathered, LevelManager.MainCollectStorage.BindMainLevel));
    }

    [Fact]
    public void What_was_gathered_waits_for_the_player_and_is_paid_once()
    {
        // The answers are noted before leaving, since coming back opens the level anew; the same
        // words must then stand there, and the one catch must not be paid a second time.
        var board = game.EnterLevel(Level).GetAllWords().ConvertAll(static word => word.answer);
        var before = Gathered;
        Catch();
        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);

        Assert.Equal(board, game.Play.GetAllWords().ConvertAll(static word => word.answer));
        Assert.Equal(before + 1, Gathered);
        for (var found = 2; found <= LevelManager.CurMaxCollect; found++)
            Catch();

        Assert.True(game.Play.isComplete);
    }

    [Fact]
    public void Who_leaves_too_few_words_for_the_ladybirds_loses_and_tries_another_board()
    {
        var play = game.EnterLevel(Level);
        // Spells only words without ladybirds, and only while input is open, until too few words
        // are left to reach the target and the failure screen appears.
        while (!game.Screens.IsUIVisible("Tips/UIGameFailed"))
        {
            if (play.GetAllWords().Find(static word => word is { hasFind: false, isFire: false }) is { } other && !game.Loop.InputBlocks.Any)
                game.Spell(other.answer);

            game.Run(0.2);
        }

        game.Run(0.5);
        // A loss leaves the story level as it was and only raises Repeat, which later decides on
        // the easier sheet.
        Assert.Equal((Level, 1), (StorageManager.User.Level, LevelManager.MainCollectStorage.Repeat));
        game.TurnTo("Tips/UIGameFailed");
        game.Press("Bg/Buttons/BtnReplay");
        game.Run(1);
        Assert.NotSame(play, game.Play);
        Assert.Equal((game.Play.AllCellCount, 0), (game.Play.RemainCellCount, game.Screens.MaskCount));
    }

    /// <summary>
    /// The blank at the end of "NormalHint " is part of the object's name; without it the button
    /// would not be found.
    /// </summary>
    [Theory]
    [InlineData("MultilHint")]
    [InlineData("NormalHint ")]
    public void No_help_opens_a_letter_with_which_the_level_is_lost(string help)
    {
        (DataManager.skillInfo.multiHintsCount, DataManager.skillInfo.hintsCount) = (1000, 1000);
        for (var board = 0; board < 10; board++)
        {
            var play = game.EnterLevel(Level);
            var button = play.Object.Child($"UILayer/Skills/{help}")!;
            while (!play.isComplete)
            {
                // Twelve presses before each catch give the hint many chances to open a letter
                // that would spoil a word still needed. The level has to remain winnable all the
                // same, on ten boards in a row.
                for (var presses = 0; presses < 12; presses++)
                    button.Get<UIEventListener>()!.onClick.Raise(button);

                Assert.False(game.Screens.IsUIVisible("Tips/UIGameFailed"));
                if (!play.isComplete)
                    Catch();
            }
        }
    }

    /// <summary>An ordinary hard level, and one with ladybirds, which come only when the player has read everything.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(40, false)]
    [InlineData(40, true)]
    public void Hard_levels_say_what_they_pay_and_then_begin(int level, bool isFirst)
    {
        // With AlreadlyTip false, the introduction comes after the notice about the pay, and the
        // ladybirds wait until it is closed with Go.
        LevelManager.MainCollectStorage.AlreadlyTip = !isFirst;
        var play = game.EnterLevel(level);
        Assert.True(game.Screens.IsUIVisible("UILevelHardTip"));
        Assert.DoesNotContain(play.GetAllWords(), static word => word.isFire);

        game.Run(3);
        if (isFirst)
        {
            game.TurnTo("UIEnterLevelTip");
            game.Press("Bg/Go");
        }

        Assert.Equal(level == 40, play.GetAllWords().Exists(static word => word.isFire));
        // Spelling a word shows that the board takes input again once the notices are gone.
        game.Spell(play.NextWord()!.answer);
        Assert.NotEqual(play.AllCellCount, play.RemainCellCount);
    }

    /// <summary>The board gets easier after several failures, and the coins on it are gone after the first.</summary>
    [Fact]
    public void The_fourth_board_comes_from_the_easier_sheet()
    {
        game.EnterLevel(Level);
        // Replays until the failures reach HardLimitCount, where the sheet changes. The drawn
        // level ID stays the same, so the expected md5 can be looked up under it in WordSheetEasy.
        for (var tries = 0; tries < Table.GameConst.HardLimitCount; tries++)
            game.Play.Replay();

        game.Run(0.5);
        var easy = LevelManager.Config!.GetLevelDetail(Table.LevelDegree.Get(Level)!.WordSheetEasy, LevelManager.MainCollectStorage.CurLevelID)!;
        Assert.Equal(easy.md5, LevelManager.CurLevelMd5);
        Assert.DoesNotContain(game.Play.GetAllCells(), static cell => cell.hasCoin);
    }

    void Catch()
    {
        // NextWord gives null while there is no word to catch, so the game has to run on before
        // the answer can be read.
        game.RunUntil(() => game.Play.NextWord() is not null, "a ladybird");
        game.Spell(game.Play.NextWord()!.answer);
    }
}
