/*
 * Keeps the clothes a level has unlocked until the player has seen them in the shop. A notice
 * names a category, and its available, unowned clothes go into lists by part; showing one in the
 * shop moves its id to the seen list, which keeps it from being listed again. The badge queries
 * read those lists but ask the wardrobe about ownership each time. Changes are saved at once as
 * one whole record through RedPointSystem.
 */
using System.Runtime.InteropServices;

namespace Petalwheel.Avatar;

/// <summary>What a level has made available and the player has not seen in the shop yet.</summary>
public sealed class AvatarFirstUnlockNotifyData : RedPointData
{
    /// <summary>What is always available is never news.</summary>
    const int AlwaysAvailable = 101;

    public Dictionary<int, List<int>> NewUnlockRedPointData { get; init; } = [];

    /// <summary>Seen, or available before there were such badges.</summary>
    public List<int> ExistUnlockGoods { get; init; } = [];

    public bool HadSyncOldExistUnlockGoodsOnceLogin { get; set; }

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    /// <summary>
    /// RedPointSystem reads the record back under the enum value's name, so a different key here
    /// would lose what was saved.
    /// </summary>
    public string GetLocalStorageKey() => nameof(RedPointSystem.ERedPointKey.E_AVATAR_FIRSTUNLOCK);
    public string SerializeDataToLocal() => RedPointSystem.Write(this);
    public void PersistenceData() => RedPointSystem.Instance.SaveRedPointNotifyData(this);

    public void AddRedPointData(RedPointNotifyDataBase notice)
    {
        if (notice is FirstUnlockRedPointNotifyData unlocked)
            AddRedPointNotifyByPartID(unlocked.AvatarPartID);
    }

    public void AddRedPointNotifyByPartID(int category)
    {
        if (category == 0)
            return;

        foreach (var dress in Table.Dress.GetAll().Where(dress => dress.IsVisible && ((DressUIShortType)category).Holds(dress.AvatarPartID) && IsAvailable(dress)))
        {
            // The reference points into the dictionary itself, so nothing may be added to it while
            // this is in use. A part without news still gets an empty list, which HasNews counts
            // as nothing.
            ref var unseen = ref CollectionsMarshal.GetValueRefOrAddDefault(NewUnlockRedPointData, dress.AvatarPartID, out _);
            unseen ??= [];
            if (!ExistUnlockGoods.Contains(dress.Id) && !Wardrobe.IsUserOwnedAvatar(dress.Id) && !unseen.Contains(dress.Id))
                unseen.Add(dress.Id);
        }

        PersistenceData();
    }

    public void RemoveRedPoint(int part, int id)
    {
        if (!NewUnlockRedPointData.TryGetValue(part, out var unseen))
            return;

        // Noted even when the id was not in the part's list; but a part without a list has already
        // returned, with nothing noted or saved.
        if (!ExistUnlockGoods.Contains(id))
            ExistUnlockGoods.Add(id);

        unseen.RemoveAll(other => other == id);
        if (unseen.Count == 0)
            NewUnlockRedPointData.Remove(part);

        PersistenceData();
    }

    /// <summary>Asked when the shop shows it: the badge is seen once.</summary>
    public bool CheckGoodsOneOffRedPoint(int part, int id)
    {
        // Asked before the removal, which would turn the answer to false. An owned piece is
        // cleared too, but reported as not new.
        var isNew = IsGoodsNewFirstUnlockRedPoint(part, id);
        if (isNew || Wardrobe.IsUserOwnedAvatar(id))
            RemoveRedPoint(part, id);

        return isNew;
    }

    public bool IsGoodsNewFirstUnlockRedPoint(int part, int id) =>
        NewUnlockRedPointData.GetValueOrDefault(part)?.Contains(id) == true && !Wardrobe.IsUserOwnedAvatar(id);

    public bool CheckNewFirstUnlockByAvatarPartID(int category) => NewUnlockRedPointData.Any(part => ((DressUIShortType)category).Holds(part.Key) && HasNews(part));

    public bool CheckNewFirstUnlockRedPoint() => NewUnlockRedPointData.Any(HasNews);

    /// <summary>Once on each device: what is available by then is no news.</summary>
    public void SyncOldFirstUnlockAvatarGoodsData(bool force)
    {
        if (HadSyncOldExistUnlockGoodsOnceLogin && !force)
            return;

        foreach (var (part, _) in NewUnlockRedPointData.Where(static part => part.Value.Count == 0).ToArray())
            NewUnlockRedPointData.Remove(part);

        // Ids still waiting as news are left out, so they keep their badge. ToArray finishes the
        // query before the list it checks grows.
        ExistUnlockGoods.AddRange(Table.Dress.GetAll()
            .Where(dress => !ExistUnlockGoods.Contains(dress.Id) && NewUnlockRedPointData.GetValueOrDefault(dress.AvatarPartID)?.Contains(dress.Id) != true)
            .Where(static dress => !Wardrobe.IsUserOwnedAvatar(dress.Id) && IsAvailable(dress)).Select(static dress => dress.Id).ToArray());
        HadSyncOldExistUnlockGoodsOnceLogin = true;
        PersistenceData();
    }

    /// <summary>What the player got in another way is no news for the shop.</summary>
    bool HasNews(KeyValuePair<int, List<int>> part) => part.Value.Exists(id => IsGoodsNewFirstUnlockRedPoint(part.Key, id));

    /// <summary>
    /// The constant is ruled out first, so such clothes never reach the condition check.
    /// </summary>
    static bool IsAvailable(TableDress dress) => dress.UnlockCondition != AlwaysAvailable && ConditionManager.Instance.CheckCondition(dress.UnlockCondition);
}
