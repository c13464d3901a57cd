/*
 * Shows the coins won beside a drop counter that stands one short, and makes up the difference
 * when the player collects. Open has the UI manager bring up the screen and passes the rewards to
 * Show, which stores the total that the landing drop later writes to the counter. The collect
 * handler flies the drop there and leaves the level after a short rest.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The win screen of palette levels. The drop of paint that the level has paid flies to its counter when the player takes it.</summary>
public sealed class GameWinPalette : GameWinBase
{
    const int PaintDrop = 138;
    const float Flight = 0.8f, Rest = 0.3f;

    [Bind("Panel/Level")] Text level = null!;
    [Bind("Panel/Coins/Count")] Text coins = null!;
    [Bind("Panel/Drop")] SceneObject flyPoint = null!;
    [Bind("Panel/Collect")] Button collectBtn = null!;
    [Bind("Topbar")] TopBarComponent topbar = null!;

    [NotCopied] int total;

    public static GameWinPalette? Open(List<Goods> rewards) =>
        UIManager.Instance.ShowUI<GameWinPalette>("Activity/Championship/RankNormalLevel/UIGameWinPalette", screen => screen.Show(rewards));

    protected override void OnAwake() => collectBtn.Clicked += OnClickCollect;

    void Show(List<Goods> rewards)
    {
        // The stored count already includes the drop, so the counter starts one lower: with 7
        // owned it reads 6, then 7 on landing.
        total = DataManager.userInfo.GetGoodsCount(PaintDrop);
        topbar.Init(PaintDrop, total - 1, false);
        level.Value = string.Format(LanguageTool.Get("Win_Level"), LevelManager.CurBasePlay?.GetCurLevel() ?? 1);
        coins.Value = $"+{rewards.Where(static goods => goods.Kind == Table.GoodsId.Coin).Sum(static goods => goods.Count)}";
        PlayFanfare();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        topbar.Activate(true);
        LevelInterAd();
    }

    protected override void HandleTaskAnim()
    {
    }

    void OnClickCollect()
    {
        // Held before the flight starts, so that a second press can't send another drop.
        Loop.InputBlocks.Hold("a drop of paint flies", this);
        Hush();
        var (from, to) = (flyPoint.Place.Position, topbar.TopBarIconRect.Position);
        flyPoint.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(from, to, 2), to), Flight).With(Ease.InOutSine);
        // Takes as long as the move, so the counter changes just as the drop arrives.
        flyPoint.ScaleTo(0.4f, Flight).Then(() =>
        {
            flyPoint.Active = false;
            SoundPlay.PlaySFX(Table.Sound.sfx_addScore);
            topbar.UpdateCount(total);
            topbar.PunchScale(new Vector3(0.2f), 0.3);
            Loop.Routines.After(Rest, ExitLevel, this);
        });
    }
}
