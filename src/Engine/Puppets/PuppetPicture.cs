namespace Petalwheel.Engine;

/// <summary>A picture that can stand in a slot; loaded when it is first seen.</summary>
sealed class PuppetPicture(Func<Sprite?> load)
{
    bool isLoaded;

    public Sprite? Sprite
    {
        get
        {
            if (!isLoaded)
                (isLoaded, field) = (true, load());

            return field;
        }
    }
}
