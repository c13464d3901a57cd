// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Ui;

/// <summary>Lets taps on the transparent parts of its picture through.</summary>
public sealed class AlphaButton : Component
{
    const float LeastAlpha = 0.1f;

    protected override void OnCreated()
    {
        if (Object.Get<Picture>() is { } picture)
            picture.LeastAlpha = LeastAlpha;
    }
}
