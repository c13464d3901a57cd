using System.ComponentModel;

namespace Petalwheel.DevTools;

// Who plays on which version, and ways to begin anew.
public sealed partial class SROptions
{
    const string TestDevice = "TestDevice";

    [Category(Test), DisplayName("版本号")]
    public string BuildNum => GameConfig.Instance.CurrentBuildNumber;

    /// <summary>The way back to this account from another one, see <see cref="newAccount"/>.</summary>
    [Category(Test), DisplayName("DevID")]
    public string RealDevId => DeviceHelper.GetDeviceId();

    [Category(Account), DisplayName("关闭Cheat")]
    public void CloseCheat()
    {
        GameConfig.DebugEnable = false;
        ApplicationHelper.ApplicationQuit();
    }

    /// <summary>The next start is the first one of a new device: the one that the first argument names, or any.</summary>
    [Category(Account), DisplayName("新建账号")]
    public void newAccount()
    {
        StorageManager.Instance.Clear();
        GameLoop.Current.Prefs.DeleteAll();
        CPlayerPrefs.SetString(TestDevice, Args1.Trim() is { Length: > 0 } chosen ? chosen : "Dev" + unchecked((int)(DateTime.UtcNow.Ticks / 1_000_000)).ToString());
        DeletGMTableData();
        ApplicationHelper.ApplicationQuit();
    }

    [Category(Account), DisplayName("打印Game信息")]
    public void PrintGameInfo()
    {
        Log.Info("Real DevId:" + DeviceHelper.NameOf(DeviceHelper.GetRealDeviceId()));
        Log.Info("Storage_DevId:" + StorageManager.Account.DevId);
        Log.Info("AssetVersionInfo:" + AssetBundleManager.GetVersion());
        Log.Info("AppVersionInfo:" + DeviceHelper.GetAppVersion());
        Log.Info("Uid:" + StorageManager.Account.Uid);
    }

    /// <summary>Everything downloaded comes again at the next start.</summary>
    [Category(Account), DisplayName("删除Persistent文件")]
    public void DelePersistent()
    {
        Log.Info("dele persistent:" + FilePathTools.persistentDataPath_Platform);
        Files.DeleteFolder(FilePathTools.persistentDataPath_Platform);
        ApplicationHelper.ApplicationQuit();
    }

    [Category(Account), DisplayName("清理本地数据")]
    public void ClearLocalData() => StorageManager.ClearPlayerPref();

    [Category(Account), DisplayName("测试Login")]
    public void TestLogin() => LoginManager.Instance.Login();

    [Category(Account), DisplayName("测试Bind")]
    public void TestBind() => LoginManager.Instance.BindFB();

    /// <summary>Tells how much room is left where the game keeps its files.</summary>
    [Category(Test), DisplayName("FreeSpace")]
    public void SimpleDisk()
    {
        var folder = GameLoop.Current.Files.Persistent;
        Directory.CreateDirectory(folder);
        Log.Info($"===============spcae  :{new DriveInfo(folder).AvailableFreeSpace >> 20} MB");
    }

    /// <summary>Shows whether errors are reported.</summary>
    [Category(Test), DisplayName("制造崩溃")]
    public void MakeCrush() => throw new InvalidOperationException("An error for testing the reports.");

    /// <summary>The same in every frame from now on: it must be told every half minute at most.</summary>
    [Category(Test), DisplayName("制造Update崩溃")]
    public void MakeUpdateCrush() => DataManager.Instance.Object.GetOrAdd<UpdateCrush>();

    sealed class UpdateCrush : Engine.Component
    {
        protected override void Update() => throw new InvalidOperationException("An error of every frame for testing the reports.");
    }
}
