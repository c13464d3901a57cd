using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Win;

public sealed class CollectEventTests : IDisposable
{
    const int Level = 24;

    readonly TestGame game = new();
    readonly Fair seeds = new(Table.GoodsId.HonorPoints, 3), pebbles = new(Table.GoodsId.Jetton, 100);

    public CollectEventTests()
    {
        ActivityManager.Instance.CollectActivities.AddRange([seeds, pebbles]);
        game.EnterLevel(Level);
    }

    static List<Cell> Laid(Fair fair) => ((BasePlay)LevelManager.CurBasePlay!).GetAllCells().FindAll(cell => cell.CollectActivity == fair);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Events_share_the_hidden_cells_and_what_lies_there_is_found_once()
    {
        var all = game.Play.AllCellCount;
        Assert.Equal((3, all - 3), (Laid(seeds).Count, Laid(pebbles).Count));

        game.SpellEveryAnswer();
        Assert.Equal((3, all - 3), (DataManager.userInfo.GetGoodsCount(Table.GoodsId.HonorPoints), DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton)));
        Assert.Equal((3, 1), (seeds.CurLevelCollectNum, seeds.Flights));
    }

    [Theory]
    [InlineData(16)]
    [InlineData(20)]
    public void Boards_of_other_kinds_hold_as_much_and_the_next_board_only_what_was_not_found(int level)
    {
        game.Play.ExitLevel();
        game.Arrive();
        StorageManager.User.Level = level;
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);
        Assert.IsType<SpecialPlay>(game.Play, exactMatch: false);
        Assert.Equal(3, Laid(seeds).Count);

        game.Play.CheckAnswer(Laid(seeds)[0].AttachWords[0].answer);
        if (game.Play is MainCollectPlay)
            game.Play.Replay();
        else
            game.Play.GetAllWords().ConvertAll(static word => word.answer).ForEach(word => game.Play.CheckAnswer(word));

        game.Run(6);
        Assert.NotEqual(0, seeds.CurLevelCollectNum);
        Assert.Equal((3, level), (seeds.CurLevelCollectNum + Laid(seeds).Count, StorageManager.User.Level));
    }

    [Fact]
    public void A_level_that_goes_on_holds_only_what_was_not_found()
    {
        Laid(seeds)[0].AttachWords.ForEach(word => game.Play.CheckAnswer(word.answer));
        var found = seeds.CurLevelCollectNum;
        game.Run(3);
        var counters = game.Play.Object.Child("UILayer/Skills/Collects")!.Children.Where(static counter => counter.Active).ToList();
        Assert.Equal(2, counters.Count);
        var board = game.Play.GetAllCells().Min(static cell => cell.Box.StageCenter.Y - cell.Box.Height / 2);
        Assert.All(counters, counter => Assert.InRange(counter.Box.StageCenter.Y + counter.Box.Height / 2, 0, board));

        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);
        Assert.Equal((3 - found, 1), (Laid(seeds).Count, seeds.Flights));
        Assert.All(Laid(seeds), static cell => Assert.False(cell.hasFind));
    }

    sealed class Fair(int goods, int count) : ILevelCollectActivity
    {
        public int Flights { get; private set; }
        public int ID => 1;
        public bool IsOpen => true;
        public int CurrencyType => goods;
        public Sprite? CurrencyIcon => CommonUtil.GetItemSprite(goods);
        public Dictionary<string, string> BIAction => [];
        public int Source => Const.LocalSource;
        public int ToCollectNum => count - CurLevelCollectNum;
        public int CurLevelCollectNum { get; private set; }
        public void AddCollectCount(int found) => CurLevelCollectNum += found;
        public bool IsFinishTip => true;
        public void SetEnterLevelFinishTip() => throw new InvalidOperationException();
        public void SetFly() => Flights++;
    }
}
