namespace Petalwheel.Shop;

/// <summary>
/// A parcel that nobody ordered. The server names one at a time. It comes when the player has got far enough, may be opened a little later, and goes
/// back when nobody opens it. What is in it is a surprise and costs nothing.
/// </summary>
public sealed class MysteriousPackageLogic : IFeature
{
    const string MysteriousPackageTriggerSymbol = nameof(MysteriousPackageTriggerSymbol), LastPushed = "MysteriousPackageLastPushDialogDailyTime";
    const int WentBack = 2031, SecondsOfHour = 3600;

    /// <summary>The parcel that lies there, or the one that may come next; 0 without one.</summary>
    public static int MPCurID => States.FirstOrDefault(static known => IsHere((MysteriousPackageGiftState)known.Value)).Key is > 0 and var here
        ? here
        : ServerConstManager.Instance.getInt(ServerConstName.MysteriousPackageID, localised: true);

    public static TableMysteriousPackage? MPTableInfo => Table.MysteriousPackage.Get(MPCurID);

    /// <summary>How the parcel looks, on its page and on the button that leads there.</summary>
    public static Sprite? MainEntryIcon => Res.LoadResource<Sprite>($"Atlas/Base/MysteriousPackage/ui_shmentericon_id_{MPCurID}");

    public static MysteriousPackageGiftState MPRewardState
    {
        get => (MysteriousPackageGiftState)States.GetValueOrDefault(MPCurID);
        private set => States[MPCurID] = (int)value;
    }

    /// <summary>When the parcel may be opened, or when it goes back; 0 without one.</summary>
    public static int GetStageEndTime => MPRewardState switch
    {
        MysteriousPackageGiftState.PreShow => GetEndTimeOfPreShow,
        MysteriousPackageGiftState.UnLock => GetEndTimeOfUnLock,
        _ => 0,
    };

    static int GetEndTimeOfPreShow => MPTriggerTimeTick + MPTableInfo?.UnlockTime ?? 0;

    /// <summary>For how long it can be opened.</summary>
    public static int HoursToOpen => MPTableInfo is { } parcel ? (parcel.ExpiredTime - parcel.UnlockTime) / SecondsOfHour : 0;

    public static int GetEndTimeOfUnLock => MPTriggerTimeTick + MPTableInfo?.ExpiredTime ?? 0;

    public static int MPTriggerTimeTick => StorageManager.User.CDRecord.GetValueOrDefault(MysteriousPackageTriggerSymbol);

    static StorageDictionary<int, int> States => StorageManager.User.MysteriousPackageGiftDic;

    public void Init() => EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnLoadSceneFinish);

    public static bool IsShowMainEnterIcon()
    {
        RefreshRewardState();
        return SystemClock.ServerTime > 0 && IsHere(MPRewardState);
    }

    /// <summary>Lets time do its work, the server's. A parcel that came while the clock was ahead has come now.</summary>
    public static void RefreshRewardState()
    {
        if (SystemClock.ServerTime == 0 || MPTableInfo is not { } parcel)
            return;

        if (MPRewardState == MysteriousPackageGiftState.UnTrigger && SystemClock.Instance.CheckNetworkReachability() && ConditionManager.Instance.CheckCondition(parcel.ConditionId))
            Announce(parcel);
        else if (IsHere(MPRewardState) && MPTriggerTimeTick > SystemClock.ServerTime)
            StorageManager.User.CDRecord[MysteriousPackageTriggerSymbol] = SystemClock.ServerTime;
        else if (IsHere(MPRewardState))
            GoOn(SystemClock.ServerTime - MPTriggerTimeTick, parcel);
    }

    /// <summary>Opens the parcel. What was in it is the player's from now on; none when it cannot be opened.</summary>
    public static TableMysteriousPackage? Open()
    {
        RefreshRewardState();
        if (MPRewardState != MysteriousPackageGiftState.UnLock || MPTableInfo is not { } parcel)
            return null;

        MPRewardState = MysteriousPackageGiftState.IsGot;
        DataManager.userInfo.Give(parcel.Rewards, Const.FormatAction(DataAction.MysteriousPackage, $"{parcel.Id}"), Const.GMSource);
        WonFurniture.Choose(parcel.Rewards);
        if (parcel.CutSceneId > 0)
            DataManager.taskInfo.AddTaskIdToFinishedList(parcel.CutSceneId);

        StorageManager.Instance.SaveToLocal(null);
        return parcel;
    }

    static bool IsHere(MysteriousPackageGiftState state) => state is MysteriousPackageGiftState.PreShow or MysteriousPackageGiftState.UnLock;

    /// <summary>It lies there since that moment.</summary>
    public static void Arrive(int parcel, int time)
    {
        StorageManager.User.CDRecord[MysteriousPackageTriggerSymbol] = time;
        States[parcel] = (int)MysteriousPackageGiftState.PreShow;
    }

    static void Announce(TableMysteriousPackage parcel)
    {
        Arrive(parcel.Id, SystemClock.ServerTime);
        TableBI.UIAction(1, 1, 58, parcel.Id);
        PopStackManager.Instance.EnQueue(UIModuleEnum.UIMysteriousPackage);
    }

    static void GoOn(int seconds, TableMysteriousPackage parcel)
    {
        MPRewardState = seconds < parcel.UnlockTime ? MysteriousPackageGiftState.PreShow
            : seconds < parcel.ExpiredTime ? MysteriousPackageGiftState.UnLock
            : MysteriousPackageGiftState.IsExpired;
        if (seconds >= parcel.ExpiredTime)
            ActivityManager.Instance.MailLogic.AddNewMail(WentBack);
    }

    /// <summary>A parcel that may be opened reminds the player once a day.</summary>
    void OnLoadSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene)
            return;

        RefreshRewardState();
        if (MPRewardState != MysteriousPackageGiftState.UnLock || SystemClock.Instance.SameDay(CPlayerPrefs.GetInt(LastPushed), SystemClock.ServerTime))
            return;

        CPlayerPrefs.SetInt(LastPushed, SystemClock.ServerTime);
        PopStackManager.Instance.Push(UIModuleEnum.UIMysteriousPackage);
    }
}
