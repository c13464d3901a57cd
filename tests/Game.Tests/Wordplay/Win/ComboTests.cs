using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Win;

public sealed class ComboTests : IDisposable
{
    const string Thread = "UILayer/Skills/ContinueCombo", Progress = "UILayer/Combo/Circle/Progress/Text";
    const int LevelForCoins = 11, LevelWithThread = 18;

    readonly TestGame game = new();

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Words_in_a_row_win_an_award_that_is_paid_with_the_level_even_after_a_break()
    {
        Enter(LevelForCoins);
        var (before, pays, award) = (Player.Coins, LevelManager.CurCoinAward!.Count, LevelManager.CurComboAward!);
        SpellWords(award.comboMax);
        game.Run(3);
        Assert.Equal(($"{award.comboMax - 1}/{award.comboMax}", false), (game.TextOf(Progress), LevelManager.IsFinishExtraAward));

        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);
        SpellWords(1);
        Assert.Equal((true, before), (LevelManager.IsFinishExtraAward, Player.Coins));

        Miss();
        game.SpellEveryAnswer();
        Assert.Equal(before + pays + award.award[0].Count, Player.Coins);
    }

    [Fact]
    public void A_broken_row_is_mended_once_for_one_thread()
    {
        Enter(LevelWithThread);
        DataManager.skillInfo.comboHintsCount = 2;
        SpellWords(3);
        Miss();
        Miss();
        Assert.Equal((0, "0/3"), (game.Play.GetContinueTime(), game.TextOf(Progress)));

        game.Press(Thread);
        game.Press(Thread);
        Assert.Equal((3, 1), (game.Play.GetContinueTime(), DataManager.skillInfo.comboHintsCount));

        game.Run(3);
        Assert.Equal("2/3", game.TextOf(Progress));
        Assert.False(game.Shows(Thread));
    }

    [Fact]
    public void Whoever_finds_a_new_row_needs_no_thread()
    {
        Enter(LevelWithThread);
        SpellWords(2);
        Miss();
        Assert.True(game.Shows(Thread));

        SpellWords(2);
        game.Run(1);
        Assert.False(game.Shows(Thread));
    }

    /// <summary>A word is worth one, and one more, two, four and eight when others came before it without a mistake.</summary>
    [Fact]
    public void Words_grow_blossoms_that_are_paid_with_the_level()
    {
        Enter(24);
        var before = Player.Flowers;
        SpellWords(3);
        game.Run(2);
        Assert.Equal(("6", before), (game.TextOf("UILayer/StatusBar (1)/Content/Flowers/Text"), Player.Flowers));

        Miss();
        SpellWords(2);
        game.SpellEveryAnswer();
        var last = game.Play.GetAllWords().Count - 3;
        Assert.Equal(before + 6 + last + Enumerable.Range(1, last).Sum(LevelManager.CalcComboFlower), Player.Flowers);
    }

    [Fact]
    public void The_cat_celebrates_a_row_only_once_and_calms_down_after_each_answer()
    {
        Enter(LevelForCoins);
        var (cat, control) = (game.Find("UILayer/WordArea/Cat").Get<Puppet>()!, game.Find("UILayer/WordArea/Cat").Get<GamePlayCatControl>()!);
        control.CommitAnswer(2);
        var celebrates = cat.Current();
        control.CommitAnswer(3);
        Assert.Same(celebrates, cat.Current());

        foreach (var (combo, mood) in new[] { (1, "right"), (0, "wrong"), (2, "combo") })
        {
            control.CommitAnswer(combo);
            Assert.Equal(mood, cat.Current()!.Name);
            game.Run(2.5);
            Assert.Equal("idle01", cat.Current()!.Name);
        }
    }

    void Enter(int level) => game.Root = game.EnterLevel(level).Object;

    void SpellWords(int count)
    {
        for (var i = 0; i < count; i++)
            game.Spell(((ITeachesWords)game.Play).GetGuideSpellWord()!);
    }

    void Miss()
    {
        game.Spell(string.Concat(game.Play.pan.panLetterList.AsEnumerable().Reverse().Select(static letter => letter.letter)));
        game.Run(2.5);
    }
}
