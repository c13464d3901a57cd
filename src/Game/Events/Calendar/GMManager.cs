namespace Petalwheel.Events;

/// <summary>
/// Keeps the event configuration up to date: asks the server whether it has changed, keeps it on the device, and fills the sheets of the
/// events that run. Without a server the events go on with what the device has.
/// </summary>
public sealed class GMManager : D_MonoSingleton<GMManager>
{
    const string MasterFile = "Master", MasterSheet = nameof(GMTable.ActivityConfig);

    readonly Dictionary<string, bool> tableInitDic = [];

    /// <summary>Whose rows the sheets of events hold.</summary>
    readonly Dictionary<string, string> runOf = [];
    bool isInit;

    /// <summary>Which sheets are loaded.</summary>
    public static IReadOnlyDictionary<string, bool> Dic => Instance.tableInitDic;

    public static bool TableIsInit(string sheetName) => Instance.tableInitDic.GetValueOrDefault(sheetName);

    /// <summary>The rows of a run that may be over, as they were sent; none when this device has none of it. The sheets of the running events stay as they are.</summary>
    public static GMSheet<GMTableRank>? ReadRankDataByActivityId(int activityId) => ReadRun<GMTableRank>(nameof(GMTable.Rank), activityId);
    public static GMSheet<GMTableChampionship>? ReadChampionshipByActivityId(int activityId) => ReadRun<GMTableChampionship>(nameof(GMTable.Championship), activityId);
    public static GMSheet<GMTableAvatarLeaderboard>? ReadAvatarLeaderboardByActivityId(int activityId) =>
        ReadRun<GMTableAvatarLeaderboard>(nameof(GMTable.AvatarLeaderboard), activityId);

    /// <summary>What the rows of a design contest gave that may be over; none when this device has none of it.</summary>
    public static List<Goods>? ReadPassedActicityGmTableRewardsForRenovation(int activityId, Converter<GMTableRenovation, Goods> reward) =>
        ReadRun<GMTableRenovation>(nameof(GMTable.Renovation), activityId)?.GetAll().ConvertAll(reward);

    public static void Init()
    {
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, Instance.OnSceneFinishedLoading);
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, Instance.OnOnActivityItemsBack);
        Check();
    }

    static GMSheet<TRow>? ReadRun<TRow>(string family, int activityId) where TRow : GMRow<TRow>, new()
    {
        if (SheetCache.Read($"{family}_{activityId}") is not { } rows)
            return null;

        var sheet = new GMSheet<TRow>();
        sheet.Init(rows);
        return sheet;
    }

    void OnSceneFinishedLoading(string scene)
    {
        if (scene == SceneName.MapScene)
            Check();
    }

    /// <summary>Runs that were not in the calendar before may be in it now.</summary>
    void OnOnActivityItemsBack()
    {
        if (isInit)
            ReadLockGMTableInfo();
    }

    /// <summary>Asks whether the configuration has changed.</summary>
    public static void Check() => HttpRequestTool.SendMessage(new ActivitiesCheckBody(SheetCache.Version), Instance.Read, Instance.Fail);

    void Read(string text)
    {
        var reply = JsonTree.Parse(text);
        if (!reply["code"].Is(0))
            return;

        var version = reply["state"].Long;
        var news = GZipUtility.DecompressionGZip(reply["info"].Bytes ?? []);
        if (version != 0 && !JsonTree.Parse(news)["master"].IsList)
        {
            Fail($"version {version} tells of no events");
            return;
        }

        DebugUtil.Log("<color=#00f>activity data: " + version + "</color>");
        if (version != 0)
            DealJsInfo(version, news);
        else if (!isInit)
            ReadLockGMTableInfo();

        isInit = true;
    }

    void Fail(string error)
    {
        DebugUtil.LogError("错误码：" + error);
        ReadLockGMTableInfo();
        isInit = true;
    }

    /// <summary>Sheets that are filled already keep their rows until the next start, so that no running event changes under the player.</summary>
    void DealJsInfo(long version, string text)
    {
        var payload = JsonTree.Parse(text);
        List<(string, string)> sheets = [(MasterFile, payload["master"].ToString()), .. payload["branch"].Members.Select(sheet => (sheet.Key, sheet.Value.ToString()))];
        SheetCache.Replace(version, sheets);
        tableInitDic.Clear();
        Load(sheets);
        EventDispatcher.TriggerEvent(EventKey.ActivityDataInit);
    }

    void ReadLockGMTableInfo()
    {
        try
        {
            Load([.. SheetCache.Read()]);
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning("The events' sheets on this device are damaged and will be fetched again: " + error.Message);
            SheetCache.Forget();
        }
    }

    void Load(List<(string Name, string Rows)> sheets)
    {
        if (sheets.Find(sheet => sheet.Name == MasterFile) is not { Name: not null } master)
            return;

        GMTable.ActivityConfig.Extend(master.Rows);
        tableInitDic[MasterSheet] = true;
        var running = JsonTree.Parse(master.Rows).Select(row => ServerDataManager.activityInfo.GetActivityId(row["ActivityType"].Int)).ToHashSet();
        foreach (var (name, rows) in sheets)
        {
            if (name == MasterFile)
                continue;

            if (name.Split('_') is not [var family, var run, ..])
                Fill(name, rows);
            else if (running.Contains(run))
                Fill(family, run, rows);
        }
    }

    /// <summary>The next run of an event has rows of its own.</summary>
    internal static void Fill(string family, string run, string rows)
    {
        if (Instance.runOf.TryGetValue(family, out var before) && before != run)
            GMTable.Clear(family);

        Instance.runOf[family] = run;
        Fill(family, rows);
    }

    internal static void Fill(string sheet, string rows)
    {
        GMTable.Init(sheet, rows);
        Instance.tableInitDic[sheet] = true;
    }
}
