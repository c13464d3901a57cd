/*
 * Treats two dozen screens at random for 250 steps, opening, pressing, resizing and waiting, then
 * closes everything and checks that nothing is left. Listeners keep a list of screens that have
 * begun to hide and not finished. What must come back to rest is the stack, the visible screens,
 * the mask and its counts, and the input blocks. Each seed gives one fixed run.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Tests.Ui;

/// <summary>The game's own screens in the hands of a player who cannot sit still.</summary>
public sealed class RealScreenTests : IDisposable
{
    /// <summary>Whose buttons lead to no other scene.</summary>
    static readonly string[] names =
    [
        "Tips/UIConfirmTips", "UIConfirmExchangeTip", "UICommonTipWithTitle", "Tips/UITip", "UIBlackBar", "UIHelpTip", "AnimTip", "UnlockTip", "DefaultTipMessage",
        "Tips/UIRateTips", "Tips/UIRateBackTips", "Tips/UIGetReward", "Tips/UIGetRewardWithBox", "UIReward", "Tips/UICurrencyTips", "RoleSetting", "UISetName",
        "UIUnlockTip", "UIUnlockEffect", "UINewDay", "UIDoorOpens", "UIMailListNew", "UIMailDetail", "UIReceiveNewMail",
    ];

    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_screen_leaves_anything_behind_whenever_it_is_left(int seed)
    {
        var screens = game.Screens;
        StorageManager.Instance.Init();
        UICommonLogic.Instance.Init();
        // A seeded Random repeats its sequence, so a failing run can be played again with the same
        // seed.
        var chance = new Random(seed);
        List<BaseUI> leaving = [];
        EventDispatcher.AddEventListener(EventKey.UIHideBegine, leaving.Add);
        // A lambda is needed here because Remove returns a bool, which a listener without a result
        // cannot take as a method group.
        EventDispatcher.AddEventListener(EventKey.UIHideEnd, screen => leaving.Remove(screen));

        for (var i = 0; i < 250; i++)
        {
            var name = names[chance.Next(names.Length)];
            switch (chance.Next(8))
            {
                // Opening has three of the eight numbers, so screens pile up faster than Escape
                // takes them away.
                case 0 or 1 or 2:
                    Gallery.Open(name);
                    break;
                case 3:
                    // Opens the same screen twice with no frame between, so the second call meets
                    // the first still on its way in.
                    Gallery.Open(name);
                    Gallery.Open(name);
                    break;
                case 4:
                    game.Press(Key.Escape);
                    break;
                case 5:
                    game.PressAt(new Vector2(chance.Next(720), chance.Next(1280)));
                    break;
                case 6:
                    game.Loop.Stage.FitWindow(new Vector2(chance.Next(300, 2000), chance.Next(300, 2000)));
                    break;
                default:
                    // Always less than a second, so that the next step often falls into the middle
                    // of an animation.
                    game.Run(chance.NextDouble());
                    break;
            }
        }

        screens.HideAllUI();
        // HideAllUI is called without immediately, so the closing animations and whatever they set
        // off need time to end.
        game.Run(8);

        Assert.Empty(leaving);
        Assert.Empty(screens.UIStack);
        // Turned into names so that a failure tells which screens were left visible.
        Assert.Empty(screens.UIModulesList.FindAll(screens.IsUIVisible).ConvertAll(screen => screen.m_PrefabName));
        Assert.False(screens.MaskPanelControl.Object.Active);
        // The masks are counted, so one raised and not lowered would go on covering the game after
        // its screen has gone.
        Assert.Equal((0, 0), (screens.MaskCount, screens.NetMaskCount));
        Assert.False(game.Loop.InputBlocks.Any);
    }
}
