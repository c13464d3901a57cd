/*
 * Checks the three hint buttons of a level: what they cost, what they open and when they refuse.
 * Enter starts a level and makes it the root for the button paths, so it comes before any press.
 * The tests then set stock and coins directly, press the buttons and compare both with the cells.
 * Several presses follow each other without running the game, since quick double taps are part of
 * what is checked.
 */
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Skills;

public sealed class HintTests : IDisposable
{
    /// <summary>
    /// The space at the end of the first path belongs to the object's name and must stay.
    /// </summary>
    const string Firefly = "UILayer/Skills/NormalHint ", Magnifier = "UILayer/Skills/AssignHint", WateringCan = "UILayer/Skills/MultilHint";

    readonly TestGame game = new();

    static UserInfo Player => DataManager.userInfo;
    /// <summary>
    /// The setter replaces the balance and does not add to it.
    /// </summary>
    static int Coins { get => Player.Coins; set => Player.SetGoodsCount(Table.GoodsId.Coin, value); }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_firefly_is_taken_before_coins_and_one_of_them_before_anything_flies()
    {
        var play = Enter(24);
        var price = Table.GameConst.RandomHintCoin;
        (DataManager.skillInfo.hintsCount, Coins) = (1, 2 * price);
        var word = play.GetAllWords()[0];

        game.Press(Firefly);
        Assert.Equal((0, 2 * price, true), (DataManager.skillInfo.hintsCount, Coins, word.cellList[0].hasFind));
        Assert.Equal($"{price}", game.TextOf(Firefly + "/Cost/Text"));

        game.Press(Firefly);
        Assert.Equal((2 * price, false), (Coins, word.cellList[1].hasFind)); // Nobody can have read the price yet.

        game.Run(0.4);
        game.Press(Firefly);
        game.Press(Firefly);
        Assert.Equal((price, true, false), (Coins, word.cellList[1].hasFind, word.cellList[2].hasFind)); // A double tap pays once.

        Coins = 0;
        game.Run(0.4);
        game.Press(Firefly);
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIShop));
        Assert.Equal((0, false), (Coins, word.cellList[2].hasFind));
    }

    [Fact]
    public void A_coin_on_the_board_is_paid_once_when_a_hint_and_a_word_come_to_it_together()
    {
        var play = Enter(24);
        (DataManager.skillInfo.hintsCount, Coins) = (1, 0);
        var word = play.GetAllWords()[0];
        word.cellList[0].ShowCoin();

        game.Press(Firefly);
        play.CheckAnswer(word.answer);
        // The hint and the word both open the first cell. From an empty purse, exactly one award
        // may arrive.
        Assert.Equal(Table.GameConst.aloneLetterAwardCoin, Coins);
    }

    [Fact]
    public void Hints_alone_can_win_a_level_and_are_not_taken_once_it_is_won()
    {
        var play = Enter(24);
        DataManager.skillInfo.multiHintsCount = 20;
        // Raises the click directly, so that presses after the win still reach the handler.
        for (var press = 0; press < 20; press++)
            game.Find(WateringCan).Get<UIEventListener>()!.onClick.Raise(game.Find(WateringCan));

        Assert.True(play.isComplete);
        // Twenty presses with twenty cans must leave at least 10, so those that came after the win
        // were not taken.
        Assert.InRange(DataManager.skillInfo.multiHintsCount, 10, 19);
    }

    [Fact]
    public void Fireflies_that_a_level_brings_are_not_counted_before_their_box_is_seen()
    {
        var play = Enter(10);
        DataManager.skillInfo.hintsCount = 4;
        game.SpellEveryAnswer();
        game.Run(0.5);
        // The stock has already grown from 4 to 6, but the label keeps the old number until the
        // box is shown.
        Assert.Equal((true, 6, "4"), (play.isComplete, DataManager.skillInfo.hintsCount, game.TextOf(Firefly + "/Count/Text")));
    }

    [Fact]
    public void The_player_picks_a_cell_in_the_light_or_calls_it_off_for_nothing()
    {
        var play = Enter(24);
        (DataManager.skillInfo.directedHintsCount, DataManager.skillInfo.hintsCount) = (1, 1);
        // The parent is remembered because picking a cell may move the word area, and calling it
        // off must put it back.
        var (area, cell) = (play.wordArea.Parent, play.GetAllCells()[^1]);

        game.Press(Magnifier);
        game.Press("UILayer/Shade/AssignHint"); // The second click of a double click does not call it off.
        game.Find("UILayer/Skills/NormalHint ").Get<UIEventListener>()!.onClick.Raise(play.Object);
        game.Spell(play.GetAllWords()[0].answer);
        // While a cell is being picked, neither the firefly nor a spelled word may do anything:
        // stock and board are unchanged.
        Assert.Equal((1, play.AllCellCount), (DataManager.skillInfo.hintsCount, play.RemainCellCount));

        game.Press("UILayer/Shade/AssignHint");
        Assert.Equal((1, false, area), (DataManager.skillInfo.directedHintsCount, cell.IsOffered, play.wordArea.Parent));

        // Keeps the next press apart from the last one, so that the two are not taken for a double
        // click.
        game.Run(0.4);
        game.Press(Magnifier);
        game.PressAt(game.Loop.Stage.FromWorld(cell.Place.Position));
        Assert.Equal((0, true, play.AllCellCount - 1), (DataManager.skillInfo.directedHintsCount, cell.hasFind, play.RemainCellCount));

        game.Spell(play.GetAllWords()[0].answer);
        Assert.True(play.GetAllWords()[0].hasFind);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(14, 3)]
    public void Hints_come_one_after_the_other(int level, int count)
    {
        Enter(level);
        // Counts the buttons on show: none at level 4, one at 5 and all three at 14.
        Assert.Equal(count, new[] { Firefly, Magnifier, WateringCan }.Count(button => game.Find(button).Active));
    }

    BasePlay Enter(int level)
    {
        var play = game.EnterLevel(level);
        game.Root = play.Object;
        return play;
    }
}
