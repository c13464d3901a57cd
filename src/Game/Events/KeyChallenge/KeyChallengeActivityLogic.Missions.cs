using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

// The missions: which ones the player has, and what brings them forward.
public sealed partial class KeyChallengeActivityLogic
{
    /// <summary>The missions of the present run.</summary>
    ChallengeData Data
    {
        get
        {
            var all = StorageManager.Instance.GetStorage<StorageActivityInfo>().KeyChallenge_Data;
            if (all.TryGetValue(ID, out var known))
                return known;

            var begun = new ChallengeData();
            all.Add(ID, begun);
            begun.InitTaskCount();
            return begun;
        }
    }

    /// <summary>It ends with the game day.</summary>
    public static bool IsDay(int time) => time <= SystemClock.secondsOfDay;

    /// <summary>How the player stands with a mission that they have.</summary>
    public bool TryGetChallengeNode(int id, [NotNullWhen(true)] out ChallengeNode? node) => (node = Data[id]) is not null;

    /// <summary>-1 when the player does not have it.</summary>
    public int GetChallengeProgress(int id) => TryGetChallengeNode(id, out var node) ? node.Progress : -1;

    /// <summary>
    /// What the player can do now, the day's missions first and done ones last. A new day brings new ones, and so does a new week, until the event is over;
    /// what was done before and not taken is paid then.
    /// </summary>
    public List<TableChallengeLib> GetCurChallengeList()
    {
        var data = Data;
        DataManager.userInfo.ChangeGoodsCount(data.TakeDone(IsTimeEnd), BI(MissionDone), Const.GMSource);
        if (!SystemClock.Instance.SameDay(data.DayFinishCount.field1, SystemClock.ServerTime))
        {
            data.ResetDay();
            foreach (var node in data.Nodes.Where(IsTimeEnd).ToArray())
                RemoveChallengeId(node.ID);
        }

        if (IsOpen && !data.Nodes.Any(static node => !IsDay(node.Duration) && !IsTimeEnd(node)))
            Draw(isDay: false);

        if (IsOpen && data.DayFinishCount.field2 == 0 && !Running(isDay: true).Any())
        {
            data.InitDayTaskCount();
            Draw(isDay: true);
        }

        var done = data.Nodes.Where(static node => node.IsGetAward).Select(static node => Table.ChallengeLib.Get(node.ID)).OfType<TableChallengeLib>();
        return [.. Running(isDay: true), .. Running(isDay: false), .. done];
    }

    /// <summary>Pays for a mission, once.</summary>
    public bool FinishChallenge(TableChallengeLib mission)
    {
        if (!TryGetChallengeNode(mission.Id, out var node) || node.IsGetAward || node.Progress < mission.Args.Count || IsTimeEnd(node))
            return false;

        node.IsGetAward = true;
        Data.FinishTaskCount(IsDay(mission.Time));
        Give(mission.FihishAward, MissionDone, mission.Id);
        return true;
    }

    /// <summary>Another mission that lasts as long, and that the player can do and does not have; none when there is no such one.</summary>
    public TableChallengeLib? SwitchId(TableChallengeLib mission)
    {
        var others = Table.ChallengeLib.GetAll().FindAll(other => other.IsRandom && IsOurs(other) && IsDay(other.Time) == IsDay(mission.Time)
            && IsChallengeFailed(other) && ConditionManager.Instance.CheckCondition(other.Conditon));
        return others.Count == 0 ? null : others[Utils.Random.Next(others.Count)];
    }

    /// <summary>Puts another mission in the place of one, if the player can pay for that and has not got the other meanwhile.</summary>
    public bool Switch(TableChallengeLib mission, TableChallengeLib other)
    {
        if (!CommonUtil.IsEnough(mission.ResetConsume) || !IsChallengeFailed(other))
            return false;

        var price = mission.ResetConsume;
        DataManager.userInfo.ChangeGoodsCount(price.Kind, -Math.Abs(price.Count), price.Item, BI(MissionChanged), Const.GMSource);

        // To spend something may be what it asked for.
        DataManager.userInfo.ChangeGoodsCount(Data.TakeDone(node => node.ID == mission.Id), BI(MissionDone), Const.GMSource);
        RemoveChallengeId(mission.Id);
        return AddNewChallengeId(other);
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.MainLevelChange, OnMainLevel);
        Hear(EventKey.ActyLevelChange, OnEventLevel);
        Hear(new EventId<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount), OnGoods);
        Hear(EventKey.Sign, OnSign);
        Hear(EventKey.OnRoleDressDataChanged, OnClothes);
        Hear(new EventId<int>(StorageUserInfo.StorageUserInfo_Change_ExistAvatar), OnNewClothes);
        Hear(new EventId<int>(StorageUserInfo.StorageUserInfo_Change_ExistingSkins), OnNewFurniture);
        Hear(EventKey.OnStoryEnd, OnStory);
        Hear(EventKey.OnUseProp, OnUseProp);
    }

    void OnMainLevel(int before, int now)
    {
        UpdateProgress(ChallengeType.MainLevel, now - before);
        UpdateProgress(ChallengeType.FinishLevel, now - before);
    }

    /// <summary>What the numbers of an event's levels mean is its own affair: each won one counts, also for the story when that has none left.</summary>
    void OnEventLevel(int id, int before, int now, List<Goods> rewards)
    {
        UpdateProgress(ChallengeType.FinishLevel);
        if (LevelManager.CompleteAllLevel())
            UpdateProgress(ChallengeType.MainLevel);
    }

    void OnGoods(int goods, int before, int now) =>
        UpdateProgress(now > before ? ChallengeType.ResourceAdd : ChallengeType.ResourceSub, Math.Abs(now - before), goods);

    void OnSign(int kind, int days) => UpdateProgress(ChallengeType.Sign);

    void OnClothes(string role) => UpdateProgress(ChallengeType.AvatarChange);

    void OnNewClothes(int dress) => UpdateProgress(ChallengeType.BuyAvatar);

    void OnNewFurniture(int skin) => UpdateProgress(ChallengeType.BuySkin);

    void OnStory() => UpdateProgress(ChallengeType.Story);

    void OnUseProp(int goods, int left) => UpdateProgress(ChallengeType.UseProp);

    /// <summary>Brings the missions of a kind forward; those about goods only with their own.</summary>
    void UpdateProgress(ChallengeType type, int progress = 1, int goods = 0)
    {
        foreach (var node in Data.Nodes)
        {
            if (node.IsGetAward || !TryParseData(node.ID, type, goods, out var mission) || node.Progress >= mission.Args.Count || IsTimeEnd(node))
                continue;

            node.Progress = Math.Min(node.Progress + progress, mission.Args.Count);
            EventDispatcher.TriggerEvent(EventKey.OnChallengeChanged, node.ID);
        }
    }

    /// <summary>Finds a mission if it is of this kind, and if it asks for these goods.</summary>
    static bool TryParseData(int id, ChallengeType type, int goods, [NotNullWhen(true)] out TableChallengeLib? mission)
    {
        mission = Table.ChallengeLib.Get(id);
        return mission is not null && mission.Type == (int)type && (type is not (ChallengeType.ResourceAdd or ChallengeType.ResourceSub) || mission.Args.Kind == goods);
    }

    IEnumerable<TableChallengeLib> Running(bool isDay) => Data.Nodes.Where(static node => !node.IsGetAward && !IsTimeEnd(node))
        .Select(static node => Table.ChallengeLib.Get(node.ID)).OfType<TableChallengeLib>().Where(mission => IsOurs(mission) && IsDay(mission.Time) == isDay);

    /// <summary>Gives a whole set of missions.</summary>
    void Draw(bool isDay)
    {
        var sets = Table.ChallengeGroup.GetAll().FindAll(set => IsDay(set.Time) == isDay);
        if (sets.Count == 0)
            return;

        foreach (var mission in sets[Utils.Random.Next(sets.Count)].Group.Select(Table.ChallengeLib.Get).OfType<TableChallengeLib>().Where(IsOurs))
            AddNewChallengeId(mission);
    }

    bool AddNewChallengeId(TableChallengeLib mission)
    {
        if (!IsChallengeFailed(mission))
            return false;

        Data.AddNode(mission);
        return true;
    }

    void RemoveChallengeId(int id) => Data.RemoveNode(id);

    /// <summary>The player does not have it, or had it so long that it can be given again.</summary>
    bool IsChallengeFailed(TableChallengeLib mission) => !TryGetChallengeNode(mission.Id, out var node) || IsTimeEnd(node);

    bool IsOurs(TableChallengeLib mission) => mission.ActType == TypeID;

    static bool IsTimeEnd(ChallengeNode node)
    {
        if (Table.ChallengeLib.Get(node.ID) is { } mission)
            return IsDay(mission.Time) ? !SystemClock.Instance.SameDay(node.StartTime, SystemClock.ServerTime) : node.StartTime + mission.Time < SystemClock.ServerTime;

        DebugUtil.LogError("challenge id {0} not find", node.ID);
        return true;
    }
}
