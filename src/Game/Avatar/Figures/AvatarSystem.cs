namespace Petalwheel.Avatar;

/// <summary>
/// Dresses one figure: one thing at each place. What is put on may take other things off, hide them or bring them along; the clothes' table and
/// the places themselves tell. A figure is drawn anew only by <see cref="ReBuildAvatar"/>.
/// </summary>
/// <param name="actorID">Whose figure it is.</param>
public sealed partial class AvatarSystem(string actorID, EAvatarPolyType type)
{
    const float FIXED_AVATAR_HEIGHT = 0.01f;

    readonly OrderedDictionary<AvatarPartID, AvatarPartBase> worn = [];
    readonly AvatarObjectPool pool = new();
    SheetFigure? drawing;

    public string ActorID => actorID;

    /// <summary>What is worn, in the order in which the places were filled.</summary>
    public IReadOnlyDictionary<AvatarPartID, AvatarPartBase> AvatarDict => worn;

    public IEnumerable<int> CurrentAvatarIdSet => worn.Values.Select(static part => part.AvatarConfig.Id);

    public SceneObject? AvatarRootObject { get; private set; }

    public IReadOnlyDictionary<string, Bone> AvatarBoneDict => AvatarRootObject?.Get<Skeleton>()?.Bones ?? new Dictionary<string, Bone>();

    /// <summary>What a figure wears at a place where it wears nothing else.</summary>
    public static IReadOnlyDictionary<AvatarPartID, int> DefaultAvatarDict
    {
        get
        {
            var defaults = new OrderedDictionary<AvatarPartID, int>();
            foreach (var dress in (Table.DefaultDress.Get(0)?.DefaultAvatarIds ?? []).Select(Table.Dress.Get).OfType<TableDress>())
                defaults[(AvatarPartID)dress.AvatarPartID] = dress.Id;

            return defaults;
        }
    }

    /// <summary>What the heroine chose to wear, or what she came in.</summary>
    public static string HeroinesOutfit => StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? string.Join(',', Table.DefaultDress.Get(1)?.DefaultAvatarIds ?? []);

    /// <summary>Takes the bare body that is to be dressed; once, before anything else.</summary>
    public void SetAvatarBaseObject(SceneObject body)
    {
        AvatarRootObject = body;
        drawing = body.GetBelow<SheetFigure>();
    }

    /// <summary>Puts something on.</summary>
    public void ChangeAvatar(int avatarID, bool isRebuild = true)
    {
        if ((GetAvatarPartByAvatarID(avatarID) ?? ChangeAvatarInternal(avatarID)) is not { } part)
            return;

        ResolveConflictAvatarPart(part.ResolveConflictsAfterChanged(worn));
        if (isRebuild)
            ReBuildAvatar();

        part.PutOnAvatar();
    }

    /// <summary>Puts an outfit on, over the default things of all places. Later ones win over earlier ones.</summary>
    /// <param name="isWholeBody">Takes everything else off first.</param>
    public void ChangeAvatarBatch(IEnumerable<AvatarData> avatars, bool isWholeBody)
    {
        if (isWholeBody)
            ReleaseAllAvatar();

        foreach (var id in DefaultAvatarDict.Values)
            ChangeAvatarInternal(id)?.PutOnAvatar();

        foreach (var avatar in avatars)
            ChangeAvatar(avatar.m_AvatarConfigID, isRebuild: false);

        ReBuildAvatar();
    }

    /// <summary>The same with the outfit as it is saved: numbers with commas between them.</summary>
    public void ChangeAvatarBatch(string serializeAvatarData, bool isWholeBody) =>
        ChangeAvatarBatch([.. DressLogic.PiecesOf(serializeAvatarData).Select(static id => new AvatarData(id))], isWholeBody);

    /// <summary>Leaves a place empty.</summary>
    public void RemoveAvatar(AvatarPartID partID)
    {
        ReleaseAvatarPart(partID);
        ReBuildAvatar();
    }

    public bool IsExistAvatar(int avatarID) => GetAvatarPartByAvatarID(avatarID) is not null;

    /// <summary>The outfit as text: each number, and a comma after it.</summary>
    public string GetSerializeAvatarData() => string.Concat(CurrentAvatarIdSet.Select(static id => $"{id},"));

    /// <summary>Draws the body with all that is worn and not hidden.</summary>
    public void ReBuildAvatar()
    {
        drawing?.Wear(worn.Values.Where(static part => part.IsActive).SelectMany(static part => part.Sheets));
        AdaptiveHeight();
    }

    /// <summary>Lifts the figure by its soles, and tells how high.</summary>
    public float AdaptiveHeight()
    {
        var soles = (worn.GetValueOrDefault(AvatarPartID.E_AVATAR_COMBINE_PARTS) as AvatarCombinedPart)?.CombinedPartHeight() ?? worn.GetValueOrDefault(AvatarPartID.E_AVATAR_SHOE)?.AvatarConfig.ShadowOffset ?? 0;
        var height = FIXED_AVATAR_HEIGHT + soles;
        if (AvatarRootObject is { } body)
            body.Place.LocalPosition = body.Place.LocalPosition with { Y = height };

        return height;
    }

    /// <summary>Lets hair and skirts swing, or keeps them still.</summary>
    /// <param name="parts">None means all.</param>
    public void EnableSpringBone(bool isEnable, IEnumerable<AvatarPartID>? parts = null)
    {
        foreach (var part in (parts ?? worn.Keys).Select(id => worn.GetValueOrDefault(id)).OfType<AvatarPartBase>())
        {
            if (isEnable)
                part.ActiveAvatarSpringBone();
            else
                part.DeactiveAvatarSpringBone();
        }
    }

    /// <summary>Everything hangs still, for a picture.</summary>
    public void ResetAnimationToBeginning() => EnableSpringBone(false);

    /// <summary>Takes everything off and gives it back.</summary>
    public void DestroyAvatarSystem()
    {
        foreach (var part in worn.Values.ToArray())
            ReleaseAvatarPartInternal(part);

        pool.DestroyAvatarObjectPool();
    }
}
