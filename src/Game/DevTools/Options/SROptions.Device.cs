using System.ComponentModel;

namespace Petalwheel.DevTools;

// What can be heard and seen on the device.
public sealed partial class SROptions
{
    /// <summary>The tune that the first argument names, such as "BGM_home".</summary>
    [Category(Test), DisplayName("播放音乐")]
    public void PlayMusic() => SoundPlay.PlayMusic(Args1);

    [Category(Test), DisplayName("卸载资源")]
    public void FreeResources() => Res.instance.Release();

    /// <summary>Hides what a camera in the screen would hide. Screens that open from now on keep away from it.</summary>
    [Category(Test), DisplayName("模拟刘海屏")]
    public void SimulateNotch() => ChinScreenSimulate.OpenSimulate();

    /// <summary>Asks the server for every bonus word, and tells those that its dictionary cannot explain.</summary>
    [Category(Test), DisplayName("检查额外词")]
    public void CheckBonusWords() => GameLoop.Current.Routines.Start(BonusWordCheck.CheckExtraWord(BonusWordCheck.AllWords));
}
