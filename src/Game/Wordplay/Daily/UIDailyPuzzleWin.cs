/*
 * Shows what a solved daily puzzle has paid, then leads back to the calendar. Open hands the day
 * and its amounts to Show, which starts the entrance and fills in the stars a second later. The
 * button and the back key both end in Exit, which plays the way out under a screen mask and only
 * then swaps the screens and ends the daily game.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The day's puzzle is solved. From here the way leads to the calendar.</summary>
public sealed class UIDailyPuzzleWin : BaseUI
{
    const double StarsAfter = 1, Leave = 0.5;
    const string Mask = nameof(UIDailyPuzzleWin);

    [Bind("Cup")] Picture cupImg = null!;
    [Bind("Title")] SceneObject title = null!;
    [Bind("Panel")] SceneObject mid = null!;
    [Bind("Panel/Goods/Coins")] SceneObject coins = null!;
    [Bind("Panel/Goods/Coins/Text")] Text coinText = null!;
    [Bind("Panel/Goods/Blossoms/Text")] Text flowerText = null!;
    [Bind("Panel/Stars")] UISetCount setCount = null!;
    [Bind("Panel/Date")] Text dateTxt = null!;
    [Bind("Go")] Button goBtnObj = null!;

    /// <summary>With what the puzzle of a day has brought.</summary>
    public static void Open(DateTime day, int coins, int flowers, int stars) =>
        UIManager.Instance.ShowUI<UIDailyPuzzleWin>(UIModuleEnum.UIDailyPuzzleWin, screen => screen.Show(day, coins, flowers, stars), Const.LevelUIPath);

    protected override void OnAwake() => goBtnObj.Clicked += Exit;

    void Show(DateTime day, int coin, int flowers, int stars)
    {
        SoundPlay.PlayFanfare();
        Enter();
        dateTxt.Value = DailyPuzzlePlay.DateText(day);
        coins.Active = coin > 0;
        coinText.Value = $"+{coin}";
        flowerText.Value = $"+{flowers}";
        // Emptied first, so that the stars arrive with their sound after StarsAfter and not
        // together with the panel.
        setCount.SetData(0);
        Loop.Routines.After(StarsAfter, () =>
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_dailyreward_open);
            setCount.SetData(stars);
        }, this);
    }

    protected override void OnAndroidExit()
    {
        if (TakesBack())
            Exit();
    }

    void Enter()
    {
        cupImg.Alpha = 0;
        cupImg.FadeTo(1, 0.3).After(0.1);
        // Only the width starts at 0, so the title unfolds sideways, while panel and button grow
        // from a point.
        title.Place.LocalScale = new Vector3(0, 1, 1);
        title.ScaleTo(Vector3.One, 0.5);
        foreach (var (thing, late) in ((SceneObject, double)[])[(mid, 0.1), (goBtnObj.Object, 0.2)])
        {
            thing.Place.LocalScale = Vector3.Zero;
            thing.ScaleTo(Vector3.One, 0.3).After(late);
        }
    }

    void Exit()
    {
        var screens = UIManager.Instance;
        screens.MaskUI(true, Mask);
        cupImg.FadeTo(0, 0.3).After(0.1);
        title.ScaleTo(Vector3.Zero, 0.3);
        mid.ScaleTo(Vector3.Zero, 0.3).After(0.1);
        goBtnObj.ScaleTo(Vector3.Zero, 0.3).After(0.1);
        // The longest animation ends after 0.1 + 0.3 = 0.4 seconds, so Leave must stay above that.
        // The routine is given screens and not this, because it hides this screen and still has to
        // lift the mask afterwards.
        Loop.Routines.After(Leave, () =>
        {
            screens.ShowUI(UIModuleEnum.UIDailyPuzzleCalendar);
            screens.HideUI(this, immediately: true);
            LevelManager.LeaveDailyGame();
            screens.MaskUI(false, Mask);
        }, screens);
    }
}
