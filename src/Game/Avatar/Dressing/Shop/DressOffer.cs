namespace Petalwheel.Avatar;

/// <summary>What the shop says of a piece or a wallpaper; their tables have the same columns.</summary>
readonly record struct DressOffer(int Id, int Part, string Name, int Currency, int Price, string Mark, int UnlockCondition)
{
    /// <summary>Whether the player was given or sold it.</summary>
    public bool IsHeld => (IsWallpaper ? StorageManager.User.ExistAvatarWallpaper : StorageManager.User.ExistAvatar).Contains(Id);

    public bool IsWallpaper => Part == (int)AvatarPartID.E_AVATAR_WALLPAPER;
    public bool IsUnlocked => ConditionManager.Instance.CheckCondition(UnlockCondition);
    public Sprite? Icon => IsWallpaper ? CommonUtil.GetDressWallpaperSpriteIcon(Id) : CommonUtil.GetDressSprite(Id);

    public static DressOffer? Of(int id) =>
        Table.DressWallpaper.Get(id) is { } paper ? new DressOffer(id, (int)AvatarPartID.E_AVATAR_WALLPAPER, paper.Name, paper.CurrencyType, paper.Price, paper.Mark, paper.UnlockCondition)
        : Table.Dress.Get(id) is { } dress ? new DressOffer(id, dress.AvatarPartID, dress.Name, dress.CurrencyType, dress.Price, dress.Mark, dress.UnlockCondition)
        : null;
}
