/*
 * Shows and changes the device's records of local events, the folder of GM sheets, and single
 * counters. The counter options work together: TestCountID and TestCountIDValue only hold what was
 * entered, and SetCountIdValue, CurTestCountIDValue and UnRegister then act on that id.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// Events of the device, the sheets of the server's events, and counters.
public sealed partial class SROptions
{
    static StorageDictionary<string, LimitActivityData> LocalRecords => StorageManager.Instance.GetStorage<StorageActivityInfo>().CareerActivityData;

    /// <summary>
    /// Each id is followed by a bar, the last one too: ids 3 and 7 give "3 | 7 | ".
    /// </summary>
    [Category(Sheets), DisplayName("当前本地活动id")]
    public string CurLocalActy => string.Concat(LocalActivityManager.Instance.RunActy.Values.Select(static entry => $"{entry.Id} | "));

    [Category(Sheets), DisplayName("GM表")]
    public void GMTableData()
    {
        foreach (var (sheet, isLoaded) in GMManager.Dic)
            Log.Info($"{sheet}=>{isLoaded}");
    }

    /// <summary>
    /// newAccount calls this as well, just before it quits.
    /// </summary>
    [Category(Sheets), DisplayName("删除GM数据")]
    public void DeletGMTableData() => Files.DeleteFolder(FilePathTools.persistentDataPath_Platform + "/GMData");

    [Category(LocalEvents), DisplayName("清除所有本地活动")]
    public void ClearLocalActivity() => LocalRecords.Clear();

    /// <summary>Ends the event whose number is the first argument and whose type is the second.</summary>
    [Category(LocalEvents), DisplayName("完成活动")]
    public void FinishLocalActivity() => Finish($"{Args2}_{Args1}");

    /// <summary>Ends all events of the room that the second argument names.</summary>
    [Category(LocalEvents), DisplayName("完成活动room填参数2")]
    public void FinishLocalActivityGrop() => LocalActivityManager.SetFinishRoom(Args2);

    [Category(Events), DisplayName("打开空白食谱")]
    public void OpenRecipe() => UIManager.Instance.ShowUI(UIModuleEnum.UIRecipe);

    [Category(Counters), DisplayName("设置计数器ID")]
    public int TestCountID { get; set; }

    [Category(Counters), DisplayName("设置计数器Value")]
    public int TestCountIDValue { get; set; }

    [Category(Counters), DisplayName("当前设置计数器id的值")]
    public int CurTestCountIDValue => CounterManager.Instance.GetCounterIdValue(TestCountID);

    [Category(Counters), DisplayName("设置计数器")]
    public void SetCountIdValue()
    {
        // The id is registered first, with 0, so that there is a counter to set when the id is
        // new.
        CounterManager.Instance.RegisterCounterId(TestCountID, 0);
        CounterManager.Instance.SetCounterValue(TestCountID, TestCountIDValue);
    }

    [Category(Counters), DisplayName("注销计数器ID")]
    public void UnRegister() => CounterManager.Instance.UnRegisterCounterId(TestCountID);

    /// <summary>
    /// The key is type, underscore, number: a first argument of 12 and a second of 3 give "3_12". A
    /// record already under that key is replaced by an empty one, which then gets the present time
    /// as its finish.
    /// </summary>
    static void Finish(string record) => (LocalRecords[record] = new LimitActivityData())[ActivityLogic.FinishSymbol] = SystemClock.Now;
}
