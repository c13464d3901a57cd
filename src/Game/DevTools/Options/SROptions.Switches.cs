using System.ComponentModel;

namespace Petalwheel.DevTools;

// Switches that the game itself asks, most of them kept on the device.
public sealed partial class SROptions
{
    const string VisitedAccount = "Setuid", SkipsGuide = "tmp_skip_guide", TakesAnyWord = "tmp_extra", ChosenAssets = "DebugAssetVersion";
    const string OffersAllGifts = "PopAllGift", OffersPacks = "tmp_DGOpenPaid";

    /// <summary>For the actions that need to be told something.</summary>
    [Category(Arguments), DisplayName("参数1")]
    public string Args1 { get; set; } = "";

    [Category(Arguments), DisplayName("参数2")]
    public string Args2 { get; set; } = "";

    /// <summary>Whatever is no answer is a bonus word.</summary>
    [Category(Login), DisplayName("额外词测试")]
    public bool TestExtraWord { get => CPlayerPrefs.GetBool(TakesAnyWord); set => CPlayerPrefs.SetBool(TakesAnyWord, value); }

    /// <summary>No tutorial comes.</summary>
    [Category(Login), DisplayName("跳过引导")]
    public bool SkipGuide { get => CPlayerPrefs.GetBool(SkipsGuide); set => CPlayerPrefs.SetBool(SkipsGuide, value); }

    /// <summary>Every gift pack is on offer at once.</summary>
    [Category(Login), DisplayName("弹出所有礼包")]
    public bool PopAllGift { get => CPlayerPrefs.GetBool(OffersAllGifts); set => CPlayerPrefs.SetBool(OffersAllGifts, value); }

    /// <summary>Story packs are offered on every visit to the villa, to everyone.</summary>
    [Category(Events), DisplayName("强制开启付费剧情")]
    public bool DGOpenPaid { get => CPlayerPrefs.GetBool(OffersPacks); set => CPlayerPrefs.SetBool(OffersPacks, value); }

    /// <summary>The story plays itself.</summary>
    [Category(Login), DisplayName("挂机")]
    public bool HangUp
    {
        get => CutsceneAutoRun.Existing is { IsPlaying: true };
        set
        {
            if (value)
                CutsceneAutoRun.Instance.startRunning();
            else
                CutsceneAutoRun.Instance.stopRunning();
        }
    }

    [Category(Login), DisplayName("设置语言")]
    public LangType Language { get => LanguageTool.GetLangType(); set => UIMainGameSetting.Speak(value); }

    [Category(Map), DisplayName("速度"), Increment(0.5), NumberRange(0, 8)]
    public float TimeScale { get => (float)GameLoop.Current.Clocks.Scale; set => GameLoop.Current.Clocks.Scale = value; }

    [Category(ServerClock), DisplayName("服务器时间")]
    public string ServerTime => SystemClock.SecondToDateTime(SystemClock.ServerTime).ToString();

    /// <summary>Opens this account of the server to look at it. Nothing is saved there meanwhile.</summary>
    [Category(Account), DisplayName("设置uid 如果设置不上传数据")]
    public string GetUId { get => CPlayerPrefs.GetString(VisitedAccount); set => CPlayerPrefs.SetString(VisitedAccount, value); }

    [Category(Account), DisplayName("设置Asset版本")]
    public string DebugAssetVersion { get => CPlayerPrefs.GetString(ChosenAssets); set => CPlayerPrefs.SetString(ChosenAssets, value); }

    [Category(Account), DisplayName("开启日志")]
    public bool LogEnable { get => GameConfig.LogEnable; set => GameConfig.LogEnable = value; }

    [Category(Account), DisplayName("选择Server")]
    public GameConfig.ServerType serverType { get => GameConfig.Instance.serverType; set => GameConfig.Instance.serverType = value; }
}
