using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class RenovationTests : IDisposable
{
    readonly TestGame game = new();

    public RenovationTests()
    {
        StorageManager.Instance.Init();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, 7);
        EventRehearsal.Begin(Design, days: 13);
    }

    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;
    static List<GMTableRenovation> Pieces => RenovationActivityLogic.GetAllItemInfos();
    static int Pots { get => DataManager.userInfo.GetGoodsCount(Table.GoodsId.Renovation); set => DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, value); }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Paint_buys_what_is_on_sale_and_every_third_piece_brings_a_gift_once()
    {
        Assert.Equal(0, Pots);
        Pots = Pieces[0].ConsumeNum.V2;
        Assert.Equal((true, false, 0), (Design.Buy(Pieces[0]), Design.Buy(Pieces[0]), Pots));
        Assert.False(Design.Buy(Pieces[1]));

        Pots = 500;
        Assert.False(Design.Buy(Pieces[3]));
        var stages = RenovationActivityLogic.GetAllStageList();
        Assert.False(Design.TakeStageReward(stages[0]));
        Assert.True(Design.Buy(Pieces[1]) && Design.Buy(Pieces[2]));
        Assert.Equal((true, false, false), (Design.TakeStageReward(stages[0]), Design.TakeStageReward(stages[0]), Design.TakeStageReward(stages[1])));
    }

    [Fact]
    public void More_goes_on_sale_while_the_event_runs_and_levels_wait_for_it()
    {
        LevelManager.SetLevelCount(Design.TypeID, Design.ID, 10, passed: true);
        Assert.Equal((false, true, false), (Design.CheckCanEnterCurUnlockStageLevel(), Design.ShowsCountDown(Pieces[3]), Design.ShowsCountDown(Pieces[6])));

        SystemClock.SetServerTime(SystemClock.ServerTime + 3 * SystemClock.secondsOfDay);
        Assert.Equal((true, true, true), (Design.CheckCanEnterCurUnlockStageLevel(), Design.IsOnSale(Pieces[3]), Design.ShowsCountDown(Pieces[6])));
    }

    [Fact]
    public void A_new_piece_is_seen_in_the_villa_before_the_screen_comes_back()
    {
        game.EnterVilla();
        game.RunUntil(() => !game.Screens.IsUIVisible("AnimTip"), "the villa");
        Pots = 20;
        game.Show("Activity/Renovation/UIRenovation");
        game.Press("Rows/Row 1/Buy");
        game.Root = game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object;
        game.Run(1);
        game.Press("Bg/Buttons/Ok");
        game.Run(2);
        Assert.Equal((true, false), (RenovationActivityLogic.IsSkinObtained(Pieces[0]), game.Screens.IsUIVisible("Activity/Renovation/UIRenovation")));
        game.RunUntil(() => game.Screens.IsUIVisible("Activity/Renovation/UIRenovation"), "the screen");
    }
}
