/*
 * Forwards things to the shade layer and back, so callers need only this screen.
 */
namespace Petalwheel.Wordplay;

// What helps the player.
public partial class BasePlay
{
    /// <summary>
    /// InitData hands it this screen at each start, after saved progress is read.
    /// </summary>
    [Bind("UILayer/Skills")] public SkillController skillController = null!;
    [Bind("UILayer/Shade")] ShadeLayer shadeLayerTrans = null!;

    /// <inheritdoc cref="ShadeLayer.Join"/>
    public void JoinToShadeLayer(SceneObject thing) => shadeLayerTrans.Join(thing);

    /// <inheritdoc cref="ShadeLayer.Recover"/>
    public void RecoverFromShadeLayer(SceneObject thing) => shadeLayerTrans.Recover(thing);
}
