namespace Petalwheel.Avatar;

/// <summary>Where two things meet, a mask hides what the one covers of the other. The table of masks knows them by the shapes of both.</summary>
public static class AvatarHelper
{
    const string Masks = "Avatar/Textures/";

    /// <summary>The row for something and what covers it.</summary>
    public static TableAvatarMaskInfo? GetAvatarMaskInfo(AvatarPartData main, params ReadOnlySpan<AvatarPartData> covering)
    {
        var id = $"{main}";
        foreach (var part in covering)
            id += part;

        var info = Table.AvatarMaskInfo.Get(id);
        if (info is null)
            DebugUtil.LogWarning("TableAvatarMaskInfo,id:" + id);

        return info;
    }

    /// <summary>The mask for something and what covers it, the lower place first; none when all of it is seen.</summary>
    public static Sprite? GetAvatarMaskTexture(AvatarPartData main, params ReadOnlySpan<AvatarPartData> covering)
    {
        var ordered = covering.ToArray();
        Array.Sort(ordered, static (one, other) => one.AvatarPartID.CompareTo(other.AvatarPartID));
        return GetAvatarMaskInfo(main, ordered) is { MaskTexName: not "" and var name } ? GameLoop.Current.Assets.Get<Sprite>(Masks + name) : null;
    }
}
