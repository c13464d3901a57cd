/*
 * Holds small matters of appearance: grey pictures and labels, the button sound, the paint colours
 * and the heads in dialogues. Colours go through Find, which turns a text into an entry of the
 * table or null. The head of a role starts from its own figure and is then overridden by the first
 * head piece it wears.
 */
namespace Petalwheel.Core;

public static partial class CommonUtil
{
    /// <summary>The colours of the paints, each with a paler one for what lies behind. Number 0 stands for any of them.</summary>
    static readonly (string Colour, string Behind)[] themeColours =
    [
        ("#F7EBD3", "#FDF9F3"),
        ("#E2574C", "#F7D0CD"),
        ("#4A90D9", "#CCE0F4"),
        ("#5DB075", "#D2E9D8"),
        ("#F2C14E", "#FBEECD"),
        ("#9B6FC0", "#E3D7ED"),
        ("#F08A4B", "#FBDECD"),
    ];

    /// <summary>
    /// Ending the grey clears Look altogether, whatever was set there before.
    /// </summary>
    public static void SetImgGray(Graphic img, bool gray) => img.Look = gray ? GameLoop.Current.Looks.Find("Unlit/TransparentColoredGray") : null;
    public static void SetLabelGray(Graphic label, bool gray) => SetImgGray(label, gray);

    public static void PlayCommonBtnSound() => SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);

    /// <summary>Transparent for an unknown number.</summary>
    public static Color GetColor(string colorId) => GetHtmlColor(colorId) is { } colour ? Color.Parse(colour) : default;

    public static string? GetHtmlColor(string colorId) => Find(colorId)?.Colour;

    /// <summary>The figure of a character's head in a dialogue, and what it wears. A stranger is only a shadow.</summary>
    public static void GetDialogRoleSpinePathAndSkinName(string roleID, out string spinePath, out string skinName, int stranger = 0)
    {
        skinName = "normal";
        var role = DataTransfer.GetRunTimeRole(roleID);
        // Clothes are ignored for a stranger, and an unknown role gets the same shadow as any sex
        // other than 1.
        if (stranger == 1)
        {
            spinePath = $"Roles/Others/DarkNPC/ui_talking_{(role?.Sex == 1 ? 6 : 5)}_SkeletonData";
            return;
        }

        const string heads = "DialogHeadSpine/";
        spinePath = role is null ? "" : heads + role.HeadSpineName;
        if (HeadDressOf(roleID) is not { } dress)
            return;

        if (dress.SpinePath != "")
            spinePath = heads + dress.SpinePath;

        skinName = dress.SpineSkinName == "" ? "dodera_hair_00" : dress.SpineSkinName;
        // A name of four parts with a number third decides the path, even over SpinePath: a_b_07_c
        // leads to dodera_7, the leading zero lost. The fallback dodera_hair_00 has three parts
        // and leaves the path alone.
        if (skinName != "default" && skinName.Split('_') is [_, _, var number, _] && int.TryParse(number, out var hair))
            spinePath = $"{heads}1s/dodera_{hair}/dodera_{hair}_SkeletonData";
    }

    static (string Colour, string Behind)? Find(string colorId) =>
        int.TryParse(colorId, out var id) && id >= 0 && id < themeColours.Length ? themeColours[id] : null;

    /// <summary>
    /// The order of the worn pieces decides, not the order of the part numbers; pieces without a
    /// row are skipped.
    /// </summary>
    static TableDress? HeadDressOf(string role) => StorageManager.User.RoleUseAvatar.TryGetValue(role, out var worn)
        ? DressLogic.PiecesOf(worn).Select(Table.Dress.Get).FirstOrDefault(static item => item?.AvatarPartID is 1 or 17 or 10)
        : null;
}
