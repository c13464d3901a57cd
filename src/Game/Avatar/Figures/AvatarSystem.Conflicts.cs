/*
 * Changes which parts are worn and carries out the consequences that the parts name.
 * ChangeAvatarInternal fills a place and ReleaseAvatarPart empties one. The list of results from a
 * removal, or from ChangeAvatar, goes to ResolveConflictAvatarPart, which may call these methods
 * again. None of this draws the figure: the outer caller does so with ReBuildAvatar once the
 * changes are done.
 */
using static Petalwheel.Avatar.ConflictResult.EConflictType;

namespace Petalwheel.Avatar;

// How things go on and off, and what that does to others.
public sealed partial class AvatarSystem
{
    AvatarPartBase? GetAvatarPartByAvatarID(int avatarID) => worn.Values.FirstOrDefault(part => part.AvatarConfig.Id == avatarID);

    /// <summary>Puts something in its place, in the stead of what was there, without consequences for other places.</summary>
    AvatarPartBase? ChangeAvatarInternal(int avatarID)
    {
        if (Table.Dress.Get(avatarID) is not { } dress)
        {
            DebugUtil.LogError("can't find avatar config :{0}", avatarID);
            return null;
        }

        // Without a body, or for a suit or wallpaper, nothing changes and nothing is logged.
        if (AvatarRootObject is not { } body || !AvatarObjectPool.CanBeWorn(dress))
            return null;

        // The old part's removal does resolve its own conflicts, so other places can change here.
        // The new part's conflicts are left to ChangeAvatar.
        ReleaseAvatarPart((AvatarPartID)dress.AvatarPartID);
        var part = pool.GetAvatarPart(dress);
        part.LoadAvatarPart(body, type);
        part.IsActive = true;
        worn[part.AvatarPartName] = part;
        return part;
    }

    void ReleaseAvatarPart(AvatarPartID partID)
    {
        // An empty place ends the chain. The part has left worn before its conflicts are resolved,
        // so a result that points back at its place stops here unless something filled it again.
        if (!worn.TryGetValue(partID, out var part))
            return;

        ReleaseAvatarPartInternal(part);
        ResolveConflictAvatarPart(part.ResolveConflictAfterRemove(worn));
    }

    void ReleaseAvatarPartInternal(AvatarPartBase part)
    {
        // Put off before the pool receives it, while it still belongs to the figure.
        part.PutOffAvatar();
        worn.Remove(part.AvatarPartName);
        pool.ReleaseAvatarPart(part);

        // What swung in it may swing in others too.
        foreach (var other in worn.Values)
            other.ActiveAvatarSpringBone();
    }

    /// <summary>What is taken off may bring other things along; they go as well.</summary>
    void ReleaseAllAvatar()
    {
        // Walks over a copy, since releasing changes worn. Places already emptied by an earlier
        // release are skipped inside ReleaseAvatarPart.
        foreach (var part in worn.Values.ToArray())
            ReleaseAvatarPart(part.AvatarPartName);

        // This pass resolves no conflicts, so nothing new is brought along and worn ends up empty.
        foreach (var part in worn.Values.ToArray())
            ReleaseAvatarPartInternal(part);
    }

    void ResolveConflictAvatarPart(List<ConflictResult> actions)
    {
        foreach (var (place, action) in actions)
        {
            // Looked up for each result in turn, because an earlier one may have filled or emptied
            // the place.
            var part = worn.GetValueOrDefault(place);
            switch (action)
            {
                case E_DISABLE_AVATA or E_ACTIVE_AVATAR when part is not null:
                    part.IsActive = action == E_ACTIVE_AVATAR;
                    break;
                case E_REMOVE_AVATAR:
                    ReleaseAvatarPart(place);
                    break;
                case E_REMOVE_AVATAR_SILENCE when part is not null:
                    ReleaseAvatarPartInternal(part);
                    break;
                case E_ADD_AVATAR when DefaultAvatarDict.TryGetValue(place, out var id):
                    // Resolves the default thing's own conflicts as well, but leaves the drawing
                    // to the outer caller.
                    ChangeAvatar(id, isRebuild: false);
                    break;
                case E_ADD_AVATAR_SILENCE when DefaultAvatarDict.TryGetValue(place, out var id):
                    // The default goes on without its own conflicts being resolved and without
                    // PutOnAvatar.
                    ChangeAvatarInternal(id);
                    break;
                case E_REBUILD_AVATAR:
                    part?.RebuildAvatarPart(worn);
                    break;
            }
        }
    }
}
