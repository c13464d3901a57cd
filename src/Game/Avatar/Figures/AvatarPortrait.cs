namespace Petalwheel.Avatar;

/// <summary>The heroine as she talks: with her own moods, in the clothes that she wears now.</summary>
public sealed class AvatarPortrait : Singleton<AvatarPortrait>
{
    /// <summary>These change with her mood.</summary>
    static readonly string[] face = ["cheeks", "mouth", "eyes", "brows"];

    static readonly Dictionary<string, string> joints = new()
    {
        ["Bip001 Head"] = "head",
        ["Bip001 L UpperArm"] = "arm-left",
        ["Bip001 R UpperArm"] = "arm-right",
        ["Bip001 L Thigh"] = "leg-left",
        ["Bip001 R Thigh"] = "leg-right",
    };

    readonly Dictionary<(PuppetData Figure, bool AreHandsFree), PuppetData> dressed = [];
    string outfit = "";

    /// <summary>Anybody else stays as they are.</summary>
    /// <param name="areHandsFree">She throws up her arms, so she holds nothing.</param>
    public PuppetData? Dress(string roleId, PuppetData? figure, bool areHandsFree = false)
    {
        if (roleId != UserInfo.Heroine || figure is null)
            return figure;

        var worn = AvatarSystem.HeroinesOutfit;
        if (outfit != worn)
            dressed.Clear();

        outfit = worn;
        if (!dressed.TryGetValue((figure, areHandsFree), out var known))
            dressed.Add((figure, areHandsFree), known = Wear(figure, worn, areHandsFree));

        return known;
    }

    static PuppetData Wear(PuppetData figure, string outfit, bool areHandsFree)
    {
        var body = GameLoop.Current.Assets.Copy(DressLogic.DODERA_BODY_PATH)!;
        var avatars = new AvatarSystem(UserInfo.Heroine, EAvatarPolyType.E_AVATAR_TYPE_LOW);
        avatars.SetAvatarBaseObject(body);
        avatars.ChangeAvatarBatch(outfit, isWholeBody: true);
        if (areHandsFree)
            avatars.RemoveAvatar(AvatarPartID.E_AVATAR_HAND_HOLD);

        var dressed = figure.DressedLike(body.GetBelow<SheetFigure>()!, face, joints, ColorsOf(avatars));
        body.DestroyNow();
        return dressed;
    }

    /// <summary>Her moods are drawn with her own eyes and lips. Those that she wears tell their colours in the same order.</summary>
    static Dictionary<string, string> ColorsOf(AvatarSystem avatars)
    {
        var colors = new Dictionary<string, string>();
        foreach (var place in (AvatarPartID[])[AvatarPartID.E_AVATAR_EYES, AvatarPartID.E_AVATAR_FACE])
        {
            if (!avatars.AvatarDict.TryGetValue(place, out var part) || Table.Dress.Get(AvatarSystem.DefaultAvatarDict[place]) is not { } own)
                continue;

            foreach (var (color, other) in own.AvatarMaterial.Zip(part.AvatarConfig.AvatarMaterial).Where(static pair => pair.First != pair.Second))
                colors[color] = other;
        }

        return colors;
    }
}
