namespace Petalwheel.Boot;

/// <summary>Something that the game has beside its levels, its villa and its events, such as letters, the wardrobe or a shop. It lives as long as the game.</summary>
public interface IFeature
{
    /// <summary>Once, when the save is loaded and the login is over.</summary>
    void Init();

    /// <summary>Another account has taken over. What is known of the last one is forgotten.</summary>
    void Refresh()
    {
    }
}
