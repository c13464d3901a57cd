using System.Globalization;

namespace Petalwheel.Avatar;

/// <summary>
/// What the heroine owns and wears. An outfit is a text in the save: the numbers of her clothes, with commas between them.
/// </summary>
public sealed partial class DressLogic : IFeature
{
    /// <summary>This one is everybody's.</summary>
    public const int DefaultWallpaper = 500001;

    const int BaseOutfit = 0;

    static StorageUserInfo Save => StorageManager.User;

    /// <summary>Whose clothes these are.</summary>
    public string ActiveRoleId => UserInfo.Heroine;

    /// <summary>What she leaves behind when she walks through the villa in this outfit; empty for nothing.</summary>
    public string CurrentAvatarTail { get; private set; } = "";

    /// <summary>What she wears where she wears nothing else.</summary>
    public Dictionary<AvatarPartID, TableDress> DefaultAvatarPartDict { get; } = [];

    public Dictionary<int, SuitAvatarStatusData> UserSuitDict { get; } = [];

    /// <summary>The outfit in the save; empty when there is none.</summary>
    string WornText
    {
        get => Save.RoleUseAvatar.GetValueOrDefault(ActiveRoleId) ?? "";
        set => Save.RoleUseAvatar[ActiveRoleId] = value;
    }

    /// <summary>Whenever a save has been loaded.</summary>
    public void Init()
    {
        using var rest = new PlayCounts.Rest();
        if (IsPreviousVersionUser())
            MoveFromPresets();
        else if (IsNewUser())
            SerialzeActorAvatarAsDefault();

        DefaultAvatarPartDict.Clear();
        foreach (var dress in RowsOf(OutfitOf(BaseOutfit)))
            DefaultAvatarPartDict[PartOf(dress)] = dress;

        InitialUserSuitData();
        AdaptUserAvatarData();
        CheckAvatarTail();

        // Reading what is new takes a moment that no screen should wait for.
        _ = (RedPointSystem.Owned, RedPointSystem.NewGoods, RedPointSystem.FirstUnlock);
    }

    /// <summary>Another villa has news of its own.</summary>
    void IFeature.Refresh()
    {
        RedPointSystem.Instance.Destroy();
        Init();
    }

    /// <summary>The dressing room is open to the player.</summary>
    public static bool IsCanShow() => ConditionManager.Instance.CheckCondition(Table.UnlockConfig.MainUI_Avatar);

    public bool IsDefaultAvatar(int id) => DefaultAvatarPartDict.Values.Any(dress => dress.Id == id);

    /// <summary>A suit is owned when all its pieces are.</summary>
    public bool IsUserOwnedAvatar(int id) => IsDefaultAvatar(id)
        || (Table.Dress.Get(id) is { AvatarPartID: (int)AvatarPartID.E_AVATAR_SUIT } suit ? suit.ChildId.All(Save.ExistAvatar.Contains) : Save.ExistAvatar.Contains(id));

    public static bool IsUserOwnedAvatarWallpaper(int id) => id == DefaultWallpaper || Save.ExistAvatarWallpaper.Contains(id);

    public void RefreshSuitStatus()
    {
        foreach (var suit in UserSuitDict.Values)
            suit.RefershSuitStatus();
    }

    /// <summary>Whoever got a suit has its pieces, and wears these in its place.</summary>
    public void InitialUserSuitData()
    {
        foreach (var suit in Table.Dress.GetAll().Where(static dress => PartOf(dress) == AvatarPartID.E_AVATAR_SUIT))
        {
            if (Save.ExistAvatar.Contains(suit.Id) || IsUserOwnedAvatar(suit.Id))
            {
                Array.ForEach(suit.ChildId, Own);
                if (PiecesOf(WornText).Contains(suit.Id))
                    WornText = EndedByCommas(suit.ChildId);
            }

            UserSuitDict[suit.Id] = new SuitAvatarStatusData(this, suit);
            UserSuitDict[suit.Id].RefershSuitStatus();
        }
    }

    /// <summary>The numbers in an outfit. What is no number is passed over.</summary>
    public static List<int> PiecesOf(string outfit) => [.. outfit.Split(',').Select(Number).OfType<int>()];

    static int? FirstOf(string outfit) => Number(outfit.Split(',')[0]);

    static int? Number(string piece) => int.TryParse(piece, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    static AvatarPartID PartOf(TableDress dress) => (AvatarPartID)dress.AvatarPartID;

    static IEnumerable<TableDress> RowsOf(IEnumerable<int> ids) => ids.Select(Table.Dress.Get).OfType<TableDress>();

    static int[] OutfitOf(int row) => Table.DefaultDress.Get(row)?.DefaultAvatarIds ?? [];

    static string EndedByCommas(IEnumerable<int> ids) => string.Concat(ids.Select(static id => $"{id},"));

    static void Own(int id)
    {
        if (!Save.ExistAvatar.Contains(id))
            Save.ExistAvatar.Add(id);
    }

    /// <summary>The last piece that has a trail decides.</summary>
    void CheckAvatarTail() => CurrentAvatarTail = PiecesOf(WornText).Select(static id => Table.DressTail.Get(id)?.TailName).LastOrDefault(static name => name is not null) ?? "";

    /// <summary>A suit, and whether the player has all of it.</summary>
    public sealed class SuitAvatarStatusData(DressLogic owner, TableDress suit)
    {
        public TableDress suitConfig => suit;
        public bool Status { get; private set; }

        public bool RefershSuitStatus() => Status = suit.ChildId.Length > 0 && Array.TrueForAll(suit.ChildId, owner.IsUserOwnedAvatar);
    }
}
