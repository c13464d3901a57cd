using Petalwheel.DevTools;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Words;

public sealed class BonusWordTests : IDisposable
{
    static readonly string[] words = ["ABACK", "ABACUS", "ABAFT", "ABALONE", "ABANDON"];

    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_word_fills_the_jar_and_the_last_one_is_paid_before_it_flies()
    {
        var play = game.EnterLevel(24);
        game.Root = play.Object;
        var award = Table.ExtraWordAward.GetAll()[0].Award[0];
        var before = DataManager.userInfo.GetGoodsCount(award.Kind);
        foreach (var (found, word) in words.Index())
        {
            Assert.Equal(before, DataManager.userInfo.GetGoodsCount(award.Kind));
            Assert.True(play.CheckAnswer(word));
            if (word == words[^1])
                break;

            game.Run(2);
            Assert.True(play.CheckAnswer(word));
            game.Run(2);
            Assert.Equal($"{found + 1}/{words.Length}", game.TextOf("UILayer/ExtraWord/Caption/ProgressText"));
        }

        Assert.Equal(before + award.Count, DataManager.userInfo.GetGoodsCount(award.Kind));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIShowExtraWordAward), "the award");
        Assert.True(play.pan.lineDrawer.CanDraw);
    }

    [Fact]
    public void Nobody_leaves_or_wins_a_level_before_they_have_seen_what_a_full_jar_held()
    {
        var play = game.EnterLevel(24);
        foreach (var word in play.GetAllWords().SkipLast(1))
            play.CheckAnswer(word.answer);

        DataManager.userInfo.ExtraWordCount = words.Length - 1;
        play.CheckAnswer(words[0]);
        var last = play.NextWord()!.answer;
        game.Spell(last);
        game.Press(Key.Escape);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIShowExtraWordAward), "the award");
        game.Run(1);
        Assert.False(play.isComplete);

        game.Press(Key.Escape);
        game.Run(1);
        game.Spell(last);
        Assert.True(play.isComplete);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_word_may_begin_while_one_flies_into_the_jar(bool liftsAtOnce)
    {
        var play = game.EnterLevel(24);
        var next = play.GetAllWords()[0];
        play.CheckAnswer(words[0]);
        var way = game.WayOf(next.answer);
        game.Down(way[0]);
        foreach (var point in way)
        {
            game.MoveTo(point);
            game.Run(0.1);
        }

        Assert.False(play.pan.lineDrawer.CanDraw);
        if (liftsAtOnce)
            game.Up();

        game.RunUntil(() => play.pan.lineDrawer.CanDraw, "the word in the jar");
        game.Run(0.1);
        if (!liftsAtOnce)
            game.Up();

        game.Run(0.1);
        Assert.True(next.hasFind);
    }

    [Fact]
    public void Every_word_counts_that_is_drawn_while_one_flies_into_the_jar()
    {
        var play = game.EnterLevel(24);
        var next = play.GetAllWords().Take(2).ToList();
        var another = string.Concat(next[0].answer.Reverse());
        SROptions.Current.TestExtraWord = true;
        play.CheckAnswer(words[0]);
        game.SpellAtOnce(next[0].answer);
        game.SpellAtOnce(another);
        game.SpellAtOnce(next[1].answer);
        game.Run(0.2);
        Assert.False(play.pan.lineDrawer.CanDraw);
        game.RunUntil(() => next.TrueForAll(static word => word.hasFind), "all of them");
    }

    [Theory]
    [InlineData("Claim", 0)]
    [InlineData("Double", 10)]
    public void Coins_of_a_full_jar_can_be_doubled_for_a_film(string button, int more)
    {
        game.EnterLevel(24);
        var player = DataManager.userInfo;
        player.Level = Table.UnlockConfig.Ads_Unlock_Level;
        UICommonLogic.Instance.Init();
        List<Goods> award = [new(Table.GoodsId.Coin, 10)];
        player.Give(award, []);
        var paid = player.Coins;

        UIShowExtraWordAward.Open(award);
        game.TurnTo(UIModuleEnum.UIShowExtraWordAward);
        game.Run(2);
        game.Press($"Buttons/{button}");
        game.RunUntil(() => !game.Screens.IsUIVisible(UIModuleEnum.UIShowExtraWordAward), "the end of the flight");
        Assert.Equal(paid + more, player.Coins);
        Assert.False(game.Loop.InputBlocks.Any);
    }

    [Fact]
    public void The_jar_is_introduced_once()
    {
        game.EnterLevel(Table.UnlockConfig.CommonLevelFirstShowExtraWordLvl);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIEnterLevelExtraWordTip), "the tip");
        game.TurnTo(UIModuleEnum.UIEnterLevelExtraWordTip);
        game.Run(2);
        game.Press("Anywhere");
        game.Run(2);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIEnterLevelExtraWordTip));

        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIEnterLevelExtraWordTip));
    }

    [Fact]
    public void A_tap_that_was_meant_for_the_board_closes_no_introduction()
    {
        game.EnterLevel(24);
        game.Show(UIModuleEnum.UIEnterLevelExtraWordTip);
        foreach (var stays in (bool[])[true, false])
        {
            game.Press("Anywhere");
            game.Run(2);
            Assert.Equal(stays, game.Screens.IsUIVisible(UIModuleEnum.UIEnterLevelExtraWordTip));
        }
    }
}
