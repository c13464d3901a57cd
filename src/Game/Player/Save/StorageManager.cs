using System.Text;

namespace Petalwheel.Player;

/// <summary>
/// Keeps what the player has reached: seven sections in memory, written to the device at most every two seconds while something changes,
/// and to the game server at most every ten.
/// </summary>
public sealed class StorageManager : D_MonoSingleton<StorageManager>
{
    const string StorageKey = "StorageData";
    const string DamagedKey = "StorageData_damaged";
    const string FormerKey = "StorageData_former";
    const float LocalInterval = 2, RemoteInterval = 10;
    const int ForcedSteps = 10;

    readonly Dictionary<Type, StorageBase> storageTypeMap = [];
    readonly List<StorageBase> sections = [];
    readonly StringBuilder draft = new();
    ulong localVersion, lastSavedLocalVersion, lastSavedRemoteVersion;
    float localTickTime, remoteTickTime;
    int generation;
    bool syncLock;

    /// <summary>Sends a save to the server and calls back with success or failure; none while nobody is logged in.</summary>
    public Action<string, Action<bool>>? SendToServer { get; set; }

    public bool Inited { get; private set; }

    /// <summary>Where a save is kept that could not be read, or only in part, and had no good copy. The server may still have one.</summary>
    public string? LostFile { get; set; }

    /// <summary>Where a save is kept that had come further than the one that took its place; the player has not been told yet.</summary>
    public string? ReplacedFile { get; set; }
    public bool SyncForce { get; set; }

    /// <summary>Grows with every change since the start of the game.</summary>
    public ulong LocalVersion
    {
        get => localVersion;
        set
        {
            localVersion = value;
            if (storageTypeMap.GetValueOrDefault(typeof(StorageAccountInfo)) is StorageAccountInfo account)
                account.StorageVersion++;
        }
    }

    /// <summary>Stores a change that a record made inside a container.</summary>
    public static void UpdateLocalVersion() => OnStorageChanged(syncForce: true);

    internal static void OnStorageChanged(bool syncForce, bool isPlayed = false)
    {
        if (Existing is not { } manager)
            return;

        manager.LocalVersion++;
        manager.SyncForce |= syncForce;
        if (isPlayed && manager.sections.Count > 0)
            PlayCounts.Add();
    }

    public void Init()
    {
        if (Inited)
            return;

        MakeSections();
        ReadFromLocal();
        Inited = true;
        EventDispatcher.TriggerEvent(EventKey.StorageInit);
    }

    /// <summary>Begins anew from the device's copy, after another account has taken over. What the last seconds have brought is in it.</summary>
    public void Refresh()
    {
        if (sections.Count > 0)
            SaveToLocal(null);

        MakeSections();
        ReadFromLocal();
    }

    /// <summary>False before the save has been read.</summary>
    public static bool IsReady => Existing is { Inited: true };

    public static StorageUserInfo User => Instance.GetStorage<StorageUserInfo>();
    public static StorageAccountInfo Account => Instance.GetStorage<StorageAccountInfo>();

    public T GetStorage<T>() where T : StorageBase
    {
        if (storageTypeMap.GetValueOrDefault(typeof(T)) is T section)
            return section;

        throw new InvalidOperationException(Inited
            ? $"Storage: ={typeof(T).FullName}= has not been initialised,You should init it before use it"
            : "Storage has not been initialised,it is intialised in GameController");
    }

    public void ReadFromLocal()
    {
        var device = GameLoop.Current.Prefs;
        LostFile = device.LostFile;
        if (!CPlayerPrefs.HasKey(StorageKey))
        {
            DebugUtil.Log("No local storage data can read! ");
            return;
        }

        var text = CPlayerPrefs.GetString(StorageKey);
        if (SetData(text, true))
            return;

        CPlayerPrefs.SetString(DamagedKey, text);
        if (CPlayerPrefs.HasKey(FormerKey))
        {
            MakeSections();
            if (SetData(CPlayerPrefs.GetString(FormerKey), true))
                return;

            MakeSections();
            SetData(text, true);
        }

        LostFile = device.Location;
    }

    /// <summary>
    /// Fills the sections from a save; what it does not name stays. With <paramref name="replaces"/>, containers that it names are emptied
    /// first. False when the text is no save, or not a whole one; then what can be read of it counts.
    /// </summary>
    public bool SetData(string text, bool fromLocal, bool replaces = false)
    {
        if (!JsonTree.TryParse(text, out var document) || !document.IsObject)
        {
            Log.Warning("Storage deserialization error,Can't load data from local");
            return false;
        }

        if (Inited)
        {
            var user = GetStorage<StorageUserInfo>();
            user.ReadServerMail.Clear();
            user.MailData.Clear();
        }

        var isWhole = true;
        foreach (var section in sections)
        {
            if (document[section.GetType().Name] is { IsNone: false } source)
                isWhole &= Fill(section, source, replaces);
        }

        EventDispatcher.TriggerEvent(EventKey.DataRefresh);
        DebugUtil.Log("=========local UId:" + GetSection<StorageAccountInfo>().Uid);
        if (!fromLocal)
            SaveToLocal(text);

        if (Inited)
            SaveCleaning.RemoveRepeats(sections);

        return isWhole;
    }

    public string? getJson()
    {
        if (sections.Count == 0)
        {
            Log.Error("StorageManager.ToJson   StorageManager storageMap is null , it is a very serious matter");
            return null;
        }

        var text = draft.Clear().Append('{');
        foreach (var section in sections)
        {
            text.Append(text.Length > 1 ? ",\"" : "\"").Append(section.GetType().Name).Append("\":");
            FieldCodec.Write(text, section);
        }

        return text.Append('}').ToString();
    }

    public void SaveToLocal(string? text)
    {
        localTickTime = 0;
        if (localVersion == lastSavedLocalVersion && string.IsNullOrEmpty(text))
            return;

        if (string.IsNullOrEmpty(text))
        {
            PlayCounts.Write();
            text = getJson();
        }

        if (string.IsNullOrEmpty(text))
            return;

        if (CPlayerPrefs.HasKey(StorageKey))
            CPlayerPrefs.SetString(FormerKey, CPlayerPrefs.GetString(StorageKey));

        CPlayerPrefs.SetString(StorageKey, text);
        GameLoop.Current.Prefs.Hurry();
        lastSavedLocalVersion = localVersion;
    }

    public void SaveToRemote(ulong dataVersion)
    {
        remoteTickTime = 0;
        if (SendToServer is null || (IsWritten ? CPlayerPrefs.GetString(StorageKey) : getJson()) is not { } text)
            return;

        syncLock = true;
        var sentBy = generation;
        SendToServer(text, accepted =>
        {
            if (sentBy != generation)
                return;

            syncLock = false;
            if (accepted)
                lastSavedRemoteVersion = Math.Max(lastSavedRemoteVersion, dataVersion);
        });
    }

    /// <summary>Writes to both places now, whatever the timers say.</summary>
    public void ForceSave()
    {
        if (sections.Count == 0)
            return;

        LocalVersion += ForcedSteps;
        GetSection<StorageAccountInfo>().StorageVersion += ForcedSteps;
        SaveToLocal(null);
        SaveToRemote(localVersion);
    }

    /// <summary>
    /// Keeps the device's save as a file before this one of the server takes its place. The next such file overwrites it, unless it had come further or something
    /// was played in it that the server's lacks: then it stays for good.
    /// </summary>
    /// <param name="isExpected">The player knows that the server's goes on.</param>
    public void KeepReplaced(JsonTree next, bool isExpected)
    {
        if (LostFile is not null || User.Level < 1 || getJson() is not { } save)
            return;

        var isFurther = User.Level > next["StorageUserInfo"]["_Level"].Int;
        var file = Keep(save, isFurther || PlayCounts.Compare(next["StorageAccountInfo"]).HasFlag(PlayedApart.Here));
        ReplacedFile = isFurther && !isExpected ? file : null;
    }

    /// <summary>Keeps a state that does not go on beside the device's own, and tells where. An operator can bring it back.</summary>
    /// <param name="isMissed">No other one may take the place of this file.</param>
    internal static string? Keep(string save, bool isMissed)
    {
        if (Path.GetDirectoryName(GameLoop.Current.Prefs.Location) is not { } folder)
            return null;

        var file = Path.Combine(folder, isMissed ? $"replaced-{DateTime.UtcNow:yyyyMMddHHmmssfff}.json" : "replaced.json");
        try
        {
            Files.Replace(file, save);
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The save that was replaced could not be kept: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Wipes the device's copy. The sections answer until <see cref="Refresh"/>, but nothing of them is written any more. Solved puzzles, read letters and
    /// other small values, which no save holds, wait for the player's return to this villa.
    /// </summary>
    public void Clear()
    {
        if (Inited)
        {
            CPlayerPrefs.DeleteKey(StorageKey);
            CPlayerPrefs.DeleteKey(FormerKey);
            ClearPlayerPref(static prefs => prefs.PutAside(Villa));
        }

        sections.Clear();
        ForgetVersions();
    }

    /// <summary>The villa that has come may have been left here before.</summary>
    internal static void TakeBackPlayerPref() => GameLoop.Current.Prefs.TakeBack(Villa);

    /// <summary>Forgets every small value of this device but the choices that are no part of the player's game.</summary>
    public static void ClearPlayerPref() => ClearPlayerPref(static prefs => prefs.DeleteAll());

    static void ClearPlayerPref(Action<Prefs> clear)
    {
        var (debug, server, consent) = (GameConfig.DebugEnable, GameConfig.Instance.serverType, CommonUtil.ATTStatus);
        var (music, sound, language) = (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen, LanguageTool.GetLangType());
        var reminders = GameLoop.Current.Reminders.Permission;
        clear(GameLoop.Current.Prefs);
        (GameConfig.DebugEnable, GameConfig.Instance.serverType, CommonUtil.ATTStatus) = (debug, server, consent);
        (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen) = (music, sound);
        GameLoop.Current.Reminders.Permission = reminders;
        LanguageTool.SetLangType(language);
    }

    /// <summary>Notes with which app and device the player plays.</summary>
    public void RefreshAppData()
    {
        if (!Inited)
            return;

        Account.AppVersion = AssetBundleConfig.Instance.appVersion;
        Account.DevModel = DeviceHelper.GetDeviceModel();
    }

    protected override void Update()
    {
        if (!Inited || sections.Count == 0)
            return;

        var step = (float)Clocks.GameStep;
        localTickTime += step;
        if (localTickTime > LocalInterval && localVersion > lastSavedLocalVersion)
        {
            SyncForce = false;
            SaveToLocal(null);
        }

        remoteTickTime += step;
        if (remoteTickTime > RemoteInterval && localVersion > lastSavedRemoteVersion && !syncLock && SendToServer is not null)
        {
            SaveToLocal(null);
            SaveToRemote(localVersion);
        }
    }

    protected override void OnPause(bool paused)
    {
        if (Inited)
            ForceSave();
    }

    /// <summary>Tells the villas apart that are played on this computer.</summary>
    static string Villa => $"villa {Account.Uid} of {Account.StorageId}";

    /// <summary>Whether the device's copy holds the newest change.</summary>
    bool IsWritten => localVersion == lastSavedLocalVersion && CPlayerPrefs.HasKey(StorageKey);

    T GetSection<T>() where T : StorageBase => (T)storageTypeMap[typeof(T)];

    void MakeSections()
    {
        sections.Clear();
        storageTypeMap.Clear();
        ForgetVersions();
        sections.AddRange([
            new StorageAccountInfo(), new StorageUserInfo(), new StorageActivityInfo(), new StorageTaskInfo(),
            new StorageRoomAwardInfo(), new StorageChapterAwardInfo(), new StorageHandbookInfo(),
        ]);
        foreach (var section in sections)
            storageTypeMap[section.GetType()] = section;
    }

    void ForgetVersions()
    {
        localVersion = lastSavedLocalVersion = lastSavedRemoteVersion = 0;
        localTickTime = remoteTickTime = 0;
        syncLock = false;
        generation++;
    }

    static bool Fill(StorageBase section, JsonTree source, bool replaces)
    {
        try
        {
            FieldCodec.Fill(section, source, replaces);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"StorageManager.FromJson, Initialise Storage:{section.GetType().Name}: {error.Message}");
            return false;
        }
    }
}
