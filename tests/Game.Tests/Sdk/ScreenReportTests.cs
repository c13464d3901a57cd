/*
 * Opens screens from the Gallery one by one and checks that each is reported as a UIAction with
 * its own number. Reports must be listening and started before the screen opens, since nothing
 * goes out earlier.
 */
using Petalwheel.DevTools;
using Petalwheel.Sdk;

namespace Petalwheel.Tests.Sdk;

public class ScreenReportTests
{
    [Theory]
    [InlineData("Activity/BattlePass/UIBattlePass", 1)]
    [InlineData("SlotMachine/UISlotMachines", 6)]
    [InlineData("UICheckIn/UICheckInTurntable", 28)]
    [InlineData("Activity/Monopoly/UIExchangeDices", 38)]
    [InlineData("Activity/Monopoly/UIMonopolyDoubleReward", 44)]
    [InlineData("Activity/Monopoly/UIMonopolyLuckyWheel", 45)]
    [InlineData("Activity/Monopoly/UIMonopolyChallenge", 46)]
    [InlineData("Activity/Monopoly/UIMonopolyShop", 47)]
    [InlineData("Activity/Monopoly/UIMonopolyBigWin", 48)]
    [InlineData("Activity/Monopoly/UIMonopolyDiscountGift", 49)]
    [InlineData("Activity/Monopoly/UIMonopolyWatchAds", 50)]
    [InlineData(UIModuleEnum.UIExchangeWishingCOINS, 60)]
    [InlineData("Activity/TimeLimitedLevel/UITimeLimitedLvlMain", 63, "Play")]
    public void Whoever_opens_a_screen_is_reported_with_its_number(string sample, int number, string? pressed = null)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        Gallery.Open(sample);
        game.Run(1);
        // Some screens are reported only after a button on them is pressed. Several objects may
        // bear its name, so the first one active in the tree is taken.
        if (pressed is not null)
            game.Screens.Object.GetAllBelow<Button>().First(button => button.Object.IsActiveInTree && button.Object.Name == pressed).Press();

        // Other actions may be reported along the way, so the number only has to be among them.
        Assert.Contains($"{number}", reports.Of(nameof(TableBI.UIAction), "type"));
    }
}
