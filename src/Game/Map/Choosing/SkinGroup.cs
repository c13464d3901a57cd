namespace Petalwheel.Map;

/// <summary>A piece of furniture, and others that always take the same variant.</summary>
public sealed class SkinGroup(int skinId, params int[] attachIds)
{
    readonly int[] all = [.. attachIds.Prepend(skinId).Distinct()];

    /// <summary>In the villa only.</summary>
    public void Show(int index) => Array.ForEach(all, id => MapManager.SetSkin(id, index));

    /// <summary>For good. A piece that is not built yet has nothing to choose.</summary>
    public void Save(int index)
    {
        if (index >= 0)
            Array.ForEach(all, id => DataManager.userInfo.SetSkin(id, index));
    }

    /// <summary>Lamps are looked at in the dusk.</summary>
    public bool IsLamp => MapManager.viewRoot?.PiecesOf(skinId).Exists(static piece => piece.IsLamp) == true;

    /// <summary>Asks for the pictures of a variant that the player may look at.</summary>
    public void Prepare(int index) => Array.ForEach(all, id => MapManager.viewRoot?.PiecesOf(id).ForEach(piece => piece.Prepare(index)));

    /// <summary>While the player looks at a variant. What hangs swings once.</summary>
    public void Blink() => Array.ForEach(all, static id =>
    {
        MapManager.viewRoot?.SetSkinSelected(id);
        MapManager.viewRoot?.PiecesOf(id).ForEach(static piece => piece.ShakeOnceSeen());
    });

    /// <summary>Once the player has chosen it.</summary>
    public void Appear()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_furniture_chosen);
        Array.ForEach(all, static id => MapManager.viewRoot?.SetSkinAppear(id));
    }
}
