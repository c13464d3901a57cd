using System.Globalization;
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The win screen of palette levels. The drop of paint that the level has paid flies to its counter when the player takes it.</summary>
public sealed class GameWinPalette : GameWinBase
{
    const int PaintDrop = 138;
    const float Appear = 0.3f, Flight = 1.1f, Rest = 0.5f;

    [Bind("Heroine")] Puppet heroine = null!;
    [Bind("Content")] GroupFade ContentGroup = null!;
    [Bind("Content/Panel/Level")] Text level = null!;
    [Bind("Content/Panel/Drop")] SceneObject FlyPoint = null!;
    [Bind("Content/Panel/Collect")] Button CollectBtn = null!;
    [Bind("Topbar")] TopBarComponent Topbar = null!;

    [NotCopied] Playback? audioSource;
    [NotCopied] int total;

    protected override void OnAwake() => CollectBtn.Clicked += OnClickCollect;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        total = DataManager.userInfo.GetGoodsCount(PaintDrop);
        Topbar.Init(PaintDrop, total - 1, false);
        level.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Win_Level"), LevelManager.CurBasePlay?.GetCurLevel() ?? 1);
        ContentGroup.Alpha = 0;
        CollectBtn.Place.LocalScale = Vector3.Zero;
        SoundPlay.PlaySFX(Table.Sound.sfx_level_win);
        audioSource = SoundPlay.PlaySFX(Table.Sound.sfx_level_wait, looping: true);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Topbar.Activate(true);
        heroine.Play(0, "start").Completed += _ => HandleTaskAnim();
    }

    protected override void OnDisabled() => Hush();

    protected override void HandleTaskAnim()
    {
        heroine.Play(0, "loop", loop: true);
        ContentGroup.FadeTo(1, Appear);
        CollectBtn.ScaleTo(1, Appear).With(Ease.OutBack);
    }

    void OnClickCollect()
    {
        Loop.InputBlocks.Hold("a drop of paint flies", this);
        CommonUtil.PlayCommonBtnSound();
        Hush();
        var (from, to) = (FlyPoint.Place.Position, Topbar.TopBarIconRect.Position);
        FlyPoint.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(from, to, 2), to), Flight).With(Ease.InOutSine);
        FlyPoint.ScaleTo(0.4f, Flight).Then(() =>
        {
            FlyPoint.Active = false;
            SoundPlay.PlaySFX(Table.Sound.sfx_addScore);
            Topbar.UpdateCount(total);
            Topbar.PunchScale(new Vector3(0.2f), 0.3);
            Loop.Routines.After(Rest, ExitLevel, this);
        });
    }

    void Hush()
    {
        SoundPlay.StopSFX(audioSource);
        audioSource = null;
    }
}
