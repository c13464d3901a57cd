namespace Petalwheel.Avatar;

/// <summary>The heroine as she talks: with her own moods, in the clothes that she wears now.</summary>
public sealed class AvatarPortrait : Singleton<AvatarPortrait>
{
    /// <summary>These change with her mood.</summary>
    static readonly string[] face = ["cheeks", "mouth", "eyes", "brows"];

    /// <summary>Left and right are hers there, and the viewer's here.</summary>
    static readonly Dictionary<string, string> joints = new()
    {
        ["Bip001 Head"] = "head",
        ["Bip001 L UpperArm"] = "arm-right",
        ["Bip001 R UpperArm"] = "arm-left",
        ["Bip001 L Thigh"] = "leg-right",
        ["Bip001 R Thigh"] = "leg-left",
    };

    PuppetData? plain, dressed;
    string outfit = "";

    /// <summary>Anybody else stays as they are.</summary>
    public PuppetData? Dress(string roleId, PuppetData? figure)
    {
        var worn = StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? "";
        if (roleId != UserInfo.Heroine || figure is null || worn == "")
            return figure;

        if (dressed is null || plain != figure || outfit != worn)
            (plain, dressed, outfit) = (figure, Wear(figure, worn), worn);

        return dressed;
    }

    static PuppetData Wear(PuppetData figure, string outfit)
    {
        var body = GameLoop.Current.Assets.Copy(DressLogic.DODERA_BODY_PATH)!;
        var avatars = new AvatarSystem(UserInfo.Heroine, EAvatarPolyType.E_AVATAR_TYPE_LOW);
        avatars.SetAvatarBaseObject(body);
        avatars.ChangeAvatarBatch(outfit, isWholeBody: true);
        var dressed = figure.DressedLike(body.GetBelow<SheetFigure>()!, face, joints);
        body.DestroyNow();
        return dressed;
    }
}
