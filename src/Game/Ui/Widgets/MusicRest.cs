namespace Petalwheel.Ui;

/// <summary>No music is heard while its object is there.</summary>
public sealed class MusicRest : Component
{
    protected override void OnEnabled() => SoundPlay.RestMusic(this, true);

    protected override void OnDisabled() => SoundPlay.RestMusic(this, false);
}
