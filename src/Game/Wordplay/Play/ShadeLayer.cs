namespace Petalwheel.Wordplay;

/// <summary>The dark that leaves only a part of a level's screen in the light.</summary>
public sealed class ShadeLayer : Component
{
    [NotCopied] readonly Dictionary<SceneObject, (SceneObject Parent, int Position)> records = [];

    /// <summary>Brings a thing into the light.</summary>
    public void Join(SceneObject thing)
    {
        UITopBar.Instance.Hide();
        Object.Active = true;
        if (records.TryAdd(thing, (thing.Parent!, thing.Position)))
            thing.SetParent(Object);
    }

    /// <summary>Puts it back. The dark goes with the last one.</summary>
    public void Recover(SceneObject thing)
    {
        if (!records.Remove(thing, out var place))
            return;

        thing.SetParent(place.Parent);
        thing.Position = place.Position;
        if (records.Count > 0)
            return;

        Object.Active = false;
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }
}
