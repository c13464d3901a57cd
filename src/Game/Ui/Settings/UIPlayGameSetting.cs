/*
 * Shows the switches and ways out of a running level, reading sound, music and reminders when it
 * opens. Help, replay and leaving are passed to the level in LevelManager.CurBasePlay, which is
 * looked up at each use and may be null.
 */
namespace Petalwheel.Ui;

/// <summary>The pause in a level: the switches that matter here, help, a new start and the way home.</summary>
public sealed class UIPlayGameSetting : BaseUI
{
    const float LeaveAfter = 0.35f;

    [Bind("Bg/Sounds/Music/Switch")] Toggle musicToggle = null!;
    [Bind("Bg/Sounds/Sound/Switch")] Toggle soundToggle = null!;
    [Bind("Bg/Sounds/Reminders/Switch")] Toggle notifyToggle = null!;
    [Bind("Bg/Ways/Replay")] SceneObject replayBtn = null!;

    public static void Open() => UIManager.Instance.ShowUIFrom<BaseUI>(UIModuleEnum.UIPlayGameSetting, Const.LevelUIPath);

    /// <summary>
    /// Null when no level runs; the calls through it then do nothing.
    /// </summary>
    static IBasePlay? Play => LevelManager.CurBasePlay;

    protected override void OnAwake()
    {
        musicToggle.Changed += static isOn => SoundPlay.isMusicOpen = isOn;
        soundToggle.Changed += static isOn => SoundPlay.isSoundOpen = isOn;
        notifyToggle.Changed += isOn => notifyToggle.IsOn = LocalNotificationManager.Instance.Switch(isOn);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        (musicToggle.IsOn, soundToggle.IsOn) = (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen);
        notifyToggle.IsOn = LocalNotificationManager.Instance.IsOn;
        // Without a level the pattern fails too, so the button is hidden.
        replayBtn.Active = Play is { IsShowReplay: true };
    }

    protected override void OnResume()
    {
        base.OnResume();
        notifyToggle.IsOn = LocalNotificationManager.Instance.IsOn;
    }

    void Help() => Play?.OpenHelp();

    void Replay()
    {
        Play?.Replay();
        Hide();
    }

    /// <summary>The level is left when this has closed.</summary>
    void Leave()
    {
        Hide();
        // The level is looked up again after 0.35 seconds, when the call runs. The one given as
        // the last argument is looked up now, and is null if it is no BaseUI.
        Loop.Routines.After(LeaveAfter, static () => Play?.ExitLevel(), Play as BaseUI);
    }
}
