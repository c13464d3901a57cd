/*
 * Plays a story level with wrong answers until a hint is offered in return for an ad, then checks
 * what the offer brings and whether it survives leaving the level. Begin has to run first, since
 * it puts the offer table in place before the level is entered and then empties the player's
 * goods; Mistake supplies the wrong answers and lets the game react. The test framework builds a
 * new instance, and so a new TestGame, for each case.
 */
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay;

public sealed class HintForFilmTests : IDisposable
{
    const string Offer = "UILayer/Skills/AdTip", Wrong = "SSS";

    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_stuck_gets_a_letter_for_a_film()
    {
        Begin();
        Mistake(3);
        Assert.False(game.Shows(Offer));
        Mistake(1);
        Assert.True(game.Shows(Offer));
        game.Run(4);
        game.Press(Offer);
        game.Run(8);
        game.TurnTo(UIModuleEnum.UIGetReward);
        game.Press("RewardPanel/Ok");
        game.Run(4);

        game.Root = game.Play.Object;
        Assert.False(game.Shows(Offer));
        Assert.Single(game.Play.GetAllCells(), static cell => cell.hasFind);
        Assert.Equal((0, 0), (DataManager.userInfo.Coins, DataManager.skillInfo.hintsCount));

        // Nine more mistakes go past both error counts in the table, so a second offer in this
        // level would show by now.
        Mistake(9);
        Assert.False(game.Shows(Offer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_offer_waits_for_who_leaves_the_level_also_for_the_daily_puzzle(bool hasFoundWord)
    {
        Begin();
        if (hasFoundWord)
            game.Spell(game.Play.NextWord()!.answer);

        // Four mistakes reach TotalError, so the offer is due when the player leaves. The single
        // mistake in the daily puzzle must neither use it up nor clear it.
        Mistake(4);
        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.StartDailyGame();
        game.Run(1);
        Mistake(1);
        game.Play.ExitLevel();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(2);
        game.Root = game.Play.Object;
        Assert.True(game.Shows(Offer));
    }

    void Begin()
    {
        game.Loop.Assets.Add("TableJsons/LevelAdSkill.json", """
            [{"Id": 1, "TotalError": "4", "ContinueError": "3", "LimitLevel": "15", "Coin": "0,99", "PopCount": 2, "Skills": "0,1,0", "LevelCD": 1, "TimeCD": 60}]
            """);
        game.Root = game.EnterLevel(24).Object;
        // With no coins and no hints in hand, the zeros checked after the reward show that the
        // opened letter was not put into the player's stock.
        foreach (var goods in (int[])[Table.GoodsId.Coin, Table.GoodsId.MultiHint, Table.GoodsId.RandomHint, Table.GoodsId.AppointedHint])
            DataManager.userInfo.SetGoodsCount(goods, 0);
    }

    void Mistake(int count)
    {
        for (var i = 0; i < count; i++)
            game.Play.CheckAnswer(Wrong);

        game.Run(1);
    }
}
