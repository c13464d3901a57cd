namespace Petalwheel.Ui;

/// <summary>The pause in a level: the switches that matter here, help, a new start and the way home.</summary>
public sealed class UIPlayGameSetting : BaseUI
{
    const float LeaveAfter = 0.35f;

    [Bind("Bg/Sounds/Music/Switch")] Toggle m_MusicToggle = null!;
    [Bind("Bg/Sounds/Sound/Switch")] Toggle m_SoundToggle = null!;
    [Bind("Bg/Sounds/Reminders/Switch")] Toggle m_NotifyToggle = null!;
    [Bind("Bg/Ways/Replay")] SceneObject ReplayBtn = null!;

    static IBasePlay? Play => LevelManager.CurBasePlay;

    protected override void OnAwake()
    {
        foreach (var touchable in (Component[])[.. Object.GetAllBelow<Button>(), .. Object.GetAllBelow<Toggle>()])
            UIEventListener.Get(touchable.Object).onClick += static _ => CommonUtil.PlayCommonBtnSound();

        m_MusicToggle.Changed += static isOn => SoundPlay.isMusicOpen = isOn;
        m_SoundToggle.Changed += static isOn => SoundPlay.isSoundOpen = isOn;
        m_NotifyToggle.Changed += LocalNotificationManager.Instance.Switch;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (m_MusicToggle.IsOn, m_SoundToggle.IsOn) = (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen);
        m_NotifyToggle.IsOn = LocalNotificationManager.Instance.IsOn;
        ReplayBtn.Active = Play is { IsShowReplay: true };
    }

    protected override void OnResume()
    {
        base.OnResume();
        m_NotifyToggle.IsOn = LocalNotificationManager.Instance.IsOn;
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
        CommonUtil.DelayCall(LeaveAfter, static () => Play?.ExitLevel());
    }
}
