namespace Petalwheel.Avatar;

/// <summary>
/// How long things are. Where two meet on the body (sleeve and glove, leg and shoe) their lengths come to three; with less, skin is seen
/// between them.
/// </summary>
static class AvatarLengths
{
    const int Meeting = 3;

    public static bool LeaveGap(int one, int other) => one + other < Meeting;

    public static bool Meet(int one, int other) => one + other == Meeting;

    /// <summary>The length of what is worn there; none, and a line in the log, when its row does not tell.</summary>
    public static int? LengthOf(AvatarPartBase part)
    {
        if (part.AvatarConfig.AvatarSize > 0)
            return part.AvatarConfig.AvatarSize;

        var name = part switch { AvatarTopPart => "上衣", AvatarPantsPart => "下装", AvatarShoePart => "鞋", _ => "手" };
        DebugUtil.LogError(name + "：{0} ,AvatarSize = 0", part.AvatarConfig.Id);
        return null;
    }
}
