namespace Petalwheel.Ui;

/// <summary>Knows which portraits the player has been given and not looked at yet. They carry a red dot until then.</summary>
public sealed class ProfileInfo
{
    /// <summary>Everybody has these from the start; they are no news.</summary>
    static readonly int[] noRedHeadIds = [1, 2, 3, 40];

    readonly HashSet<int> redHashSet = [];

    /// <summary>How often each portrait has been seen or chosen; 0 is new.</summary>
    public static StorageDictionary<int, int> existProfiles => StorageManager.User.ExistProfile;

    public bool IsRed => redHashSet.Count > 0;

    public bool IsShowRed(int id) => redHashSet.Contains(id);

    public static ProfileInfo Make()
    {
        var info = new ProfileInfo();
        info.Initilize();
        return info;
    }

    public void Initilize()
    {
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_ExistProfile, (id, _, seen) => Mark(id, seen));
        EventDispatcher.AddEventListener(EventKey.FinishGameInit, Refresh);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, _ => Refresh());
        Refresh();
    }

    /// <summary>Hands out the portraits whose conditions hold, and finds those that are new to the player who is here now.</summary>
    public void Refresh()
    {
        using var rest = new PlayCounts.Rest();
        foreach (var head in Table.Head.GetAll().Where(static head => head.Condition != 0 && !existProfiles.ContainsKey(head.Id)))
        {
            if (ConditionManager.Instance.CheckCondition(head.Condition))
                existProfiles[head.Id] = 0;
        }

        redHashSet.Clear();
        foreach (var (id, seen) in existProfiles)
            Mark(id, seen);

        var worn = DataManager.userInfo.HeadIconID;
        if (existProfiles[worn] == 0)
            ResetRed(worn);
    }

    /// <summary>The player has seen it.</summary>
    public void ResetRed(int id)
    {
        if (existProfiles.TryGetValue(id, out var seen))
            existProfiles[id] = seen + 1;
    }

    void Mark(int id, int seen)
    {
        if (seen == 0)
            AddRed(id);
        else
            redHashSet.Remove(id);
    }

    void AddRed(int id)
    {
        if (!noRedHeadIds.Contains(id))
            redHashSet.Add(id);
    }
}
