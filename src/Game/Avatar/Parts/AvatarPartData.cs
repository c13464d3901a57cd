namespace Petalwheel.Avatar;

/// <summary>Tells which of the shapes of its place a thing has. What covers what depends on both shapes.</summary>
public readonly record struct AvatarPartData(AvatarPartID AvatarPartID, int AvatarPartFlag)
{
    public override string ToString() => $"{(int)AvatarPartID * 100 + AvatarPartFlag}";
}
