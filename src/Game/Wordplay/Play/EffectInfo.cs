using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>An effect as it is to be made. <see cref="PlayEffectManager"/> makes it and lets it fly.</summary>
public sealed class EffectInfo(string template, SceneObject above)
{
    public string path = template;
    public SceneObject parent = above;

    /// <summary>Its place is seen from its parent.</summary>
    public bool isLocal = true;
    public Vector3 pos, scale = Vector3.One;

    /// <summary>What it grows to on its flight; nothing leaves it as large as it is.</summary>
    public Vector3 destScale;
    public Ease easeCurve = Ease.OutQuad;

    /// <summary>The effect, once it is made.</summary>
    public SceneObject? effectObj;
}
