namespace Petalwheel.Avatar;

// Brings saves up to date: those of new players, those from the time when whole outfits had small numbers, and clothes that were replaced by others.
public sealed partial class DressLogic
{
    const int StartingOutfit = 1, FirstPreset = 2, LastPreset = 29;

    /// <summary>The first number of the outfit tells it; without one it is no outfit at all.</summary>
    bool IsPreviousVersionUser() => FirstOf(WornText) is <= LastPreset;

    bool IsNewUser() => FirstOf(WornText) is null;

    void MoveFromPresets()
    {
        var preset = FirstOf(WornText) ?? 0;
        AdaptForOldUserData();
        SerialzeActorAvatarAsDefault();
        if (preset >= FirstPreset && OutfitOf(preset) is { Length: > 0 } outfit)
            WornText = string.Join(',', outfit);
    }

    /// <summary>An outfit that was owned by its small number is owned by its first piece from now on.</summary>
    void AdaptForOldUserData()
    {
        if (Save.ExistAvatar.Count == 0 || Save.ExistAvatar[0] > LastPreset)
            return;

        foreach (var preset in Table.DefaultDress.GetAll().Where(static row => row.Id >= FirstPreset && row.DefaultAvatarIds is [>= 0, ..] && Save.ExistAvatar.Contains(row.Id)))
        {
            Save.ExistAvatar.Remove(preset.Id);
            Own(preset.DefaultAvatarIds[0]);
        }
    }

    /// <summary>Everybody begins with the same outfit, and owns it.</summary>
    void SerialzeActorAvatarAsDefault()
    {
        var outfit = new Dictionary<AvatarPartID, int>();
        foreach (var dress in RowsOf([.. OutfitOf(BaseOutfit), .. OutfitOf(StartingOutfit)]))
            outfit[PartOf(dress)] = dress.Id;

        if (outfit.Count == 0)
            return;

        foreach (var id in outfit.Values)
            Own(id);

        WornText = EndedByCommas(outfit.Values);
    }

    /// <summary>Clothes that no longer exist become those that took their place, in the wardrobe and on her.</summary>
    void AdaptUserAvatarData()
    {
        var worn = PiecesOf(WornText);
        foreach (var old in Table.AvatarDataAdapter.GetAll().Where(row => IsUserOwnedAvatar(row.Id)))
        {
            var successors = Array.FindAll(old.NewIDs, static id => id > 0);
            if (Save.ExistAvatar.Contains(old.Id))
                Save.ExistAvatar.Remove(old.Id);

            Array.ForEach(successors, Own);
            if (worn.Remove(old.Id))
                worn.AddRange(successors);
        }

        if (worn.Count > 0)
            WornText = EndedByCommas(worn);
    }
}
