using System.Numerics;

namespace Petalwheel.Avatar;

/// <summary>Where two things meet, a mask hides what the one covers of the other. The table of masks knows them by the shapes of both.</summary>
public static class AvatarHelper
{
    const string Masks = "Avatar/Textures/";

    /// <summary>A mask that only hides by height is written as so many signs, from the feet up: 1 is seen.</summary>
    const int PLACE_HOLDER_LENGTH = 32;
    const char Seen = '1';

    static readonly LoopLocal<Dictionary<string, Sprite>> avatarMasks = new(static () => []);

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
        return GetAvatarMaskInfo(main, ordered) is { MaskTexName: not "" and var name } ? IsPlaceHolder(name) ? GetMaskTextureByPlaceHolder(name) : GameLoop.Current.Assets.Get<Sprite>(Masks + name) : null;
    }

    public static bool IsPlaceHolder(string text) => text.Length == PLACE_HOLDER_LENGTH && text.All(static sign => sign is Seen or '0');

    /// <summary>The mask that is written so; it is made once.</summary>
    public static Sprite? GetMaskTextureByPlaceHolder(string text)
    {
        if (text.Length != PLACE_HOLDER_LENGTH)
        {
            Log.Error($"占位符长度不正确：{text.Length}");
            return null;
        }

        return avatarMasks.Value.TryGetValue(text, out var known) ? known : avatarMasks.Value[text] = GenerateMaskTextureByPlaceHolderIdentifiler(text);
    }

    static Sprite GenerateMaskTextureByPlaceHolderIdentifiler(string text)
    {
        var fromTop = text.Reverse().Select(static sign => sign == Seen ? byte.MinValue : byte.MaxValue).ToArray();
        return new Sprite(text, new Vector2(1, PLACE_HOLDER_LENGTH), Texture.Empty) { Alphas = new AlphaMap(1, PLACE_HOLDER_LENGTH, fromTop) };
    }

    /// <summary>The mask that shows what lies in the main ranges and in all others. They are told in any measure, from the feet up.</summary>
    public static Sprite? GetMaskTextureByRangeData(List<RangeData> main, params ReadOnlySpan<List<RangeData>> extra)
    {
        var seen = main;
        foreach (var ranges in extra)
            seen = MathHelper.GetIntersections(seen, ranges);

        var signs = Enumerable.Range(0, PLACE_HOLDER_LENGTH).Select(place => MathUtil.Remap(place, 0, PLACE_HOLDER_LENGTH, main[0].RangeMin, main[^1].RangeMax))
            .Select(height => seen.Exists(range => range.IsBetweenRange(height)) ? Seen : '0');
        return GetMaskTextureByPlaceHolder(string.Concat(signs));
    }
}
