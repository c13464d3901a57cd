namespace Petalwheel.Wordplay;

// What helps the player, and the dark that leaves only a part of the screen in the light.
public partial class BasePlay
{
    readonly Dictionary<SceneObject, (SceneObject Parent, int Position)> shadeLayerRecords = [];

    [Bind("UILayer/Skills")] public SkillController skillController = null!;
    [Bind("UILayer/Shade")] SceneObject shadeLayerTrans = null!;

    /// <summary>Brings a thing into the light.</summary>
    public void JoinToShadeLayer(SceneObject thing)
    {
        UITopBar.Instance.Hide();
        shadeLayerTrans.Active = true;
        if (shadeLayerRecords.TryAdd(thing, (thing.Parent!, thing.Position)))
            thing.SetParent(shadeLayerTrans);
    }

    /// <summary>Puts it back. The dark goes with the last one.</summary>
    public void RecoverFromShadeLayer(SceneObject thing)
    {
        if (!shadeLayerRecords.Remove(thing, out var place))
            return;

        thing.SetParent(place.Parent);
        thing.Position = place.Position;
        if (shadeLayerRecords.Count > 0)
            return;

        shadeLayerTrans.Active = false;
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }
}
