/*
 * Builds resource paths out of names and ids by joining text; nothing here checks that an asset
 * exists. Some folders depend on a number inside the name, which Number reads from the parts
 * between underscores, counted from 0. Skin icons also need the user's data and the areas, and
 * role posters the role table. Several methods turn an empty name into an empty path, while others
 * just append it to the folder.
 */
namespace Petalwheel.Boot;

/// <summary>Where the pictures and figures of a feature lie. The empty text says that there is none.</summary>
public static class PathMapper
{
    /// <summary>
    /// Photo folders hold five numbers each: 10001 to 10005 lie in Photo001, and 10006 begins
    /// Photo002.
    /// </summary>
    const int FirstPhoto = 10001, PhotosInFolder = 5, LastBaseTaskIcon = 10;

    public static string getRoomPhotoByName(string pRoomName) => "Texture/RoomPhotos/" + pRoomName;

    /// <summary>
    /// The third part decides: "a_b_11" lies in Addition, "a_b_10" in Base. Without a readable
    /// number the comparison with null is false, which also leads to Base.
    /// </summary>
    public static string getTaskIconByName(string pTaskIconName) =>
        pTaskIconName == "" ? ""
        : Number(pTaskIconName, 2) > LastBaseTaskIcon ? "Texture/TaskIcons/Addition/" + pTaskIconName
        : "Texture/TaskIcons/Base/" + pTaskIconName;

    /// <summary>
    /// The second part is the photo number. A name without one is looked for in the first folder,
    /// Photo001.
    /// </summary>
    public static string getPhotoIconByName(string pPhotoIconName) =>
        pPhotoIconName == "" ? "" : $"Texture/TaskPhotoIcons/{PhotoFolder(Number(pPhotoIconName, 1) ?? FirstPhoto)}/{pPhotoIconName}";

    /// <summary>
    /// Unlike the icon, a figure has no fallback folder: fewer than four parts, or a third part
    /// that is no number, gives the empty text.
    /// </summary>
    public static string getPhotoSpineByName(string pPhotoName) =>
        pPhotoName.Split('_').Length >= 4 && Number(pPhotoName, 2) is { } number ? $"Spine/PhotoSpines/{PhotoFolder(number)}/{pPhotoName}" : "";

    public static string getSkinIconByName(string pSkinIconName)
    {
        if (pSkinIconName == "")
            return "";

        // The room comes from the user's data and the root from the room. Folder leaves out
        // whichever is empty, so no double slash arises.
        var room = DataManager.userInfo.getRoomNameOfSkinIcon(pSkinIconName);
        return "Texture/SkinIcons/" + Folder(AreaManager.getRootNameOfRoom(room)) + Folder(room) + pSkinIconName;
    }

    /// <summary>The heroine's head has no figure of its own.</summary>
    public static string getHeroineHeadSpinePath(string pSkinName) => "";

    /// <summary>"BG123" lies with the other backgrounds of its ten; a name without a number has none.</summary>
    public static string getStoryBackgroundByName(string pBGName) =>
        int.TryParse(pBGName.Replace("BG", ""), out var number) ? $"Spine/StorySpines/Story{number / 10 * 10:0000}/{pBGName}_SkeletonData" : "";

    /// <summary>
    /// The index counts from 0 but the file from 1, so index 0 ends in "_1". The folder here is the
    /// role id with an "s" appended, which the picture's folder below lacks.
    /// </summary>
    public static string getRolePosterSpineByID(string pRoleID, int pIndex) =>
        PosterName(pRoleID, pIndex) is { } poster ? $"Spine/PosterSpines/{pRoleID}s/{poster}/{poster}_SkeletonData" : "";

    public static string getRolePosterPicByID(string pRoleID, int pIndex) =>
        PosterName(pRoleID, pIndex) is { } poster ? $"Texture/StoryChapter/{pRoleID}/{poster}" : "";

    public static string getActivityPosterSpineByName(string pPosterName) => $"Spine/PosterSpines/StoryActivities/{pPosterName}/{pPosterName}_SkeletonData";
    public static string getActivityPosterPicByName(string pPosterName) => "Texture/StoryChapter/StoryActivities/" + pPosterName;
    public static string getNPCIconByID(string roleID) => roleID == "" ? "" : "Texture/Base/NpcIcon/ui_head_" + roleID;
    public static string getCharacterRolePicByID(string roleID) => "Texture/Base/StoryCharacters/Story_Character_" + roleID;
    /// <summary>
    /// The name of the enum member becomes part of the folder, so renaming a RoomIconColor changes
    /// the path.
    /// </summary>
    public static string getSuitRoomIcon(string path, RoomIconColor color) => $"Texture/Base/RoomIcon_{color}/{path}";
    public static string getSuitIcon(string path) => "Texture/Base/SkinShopSuit/" + path;
    /// <summary>The picture of an event on its button, and in its announcement.</summary>
    public static string getActivityEnterIcon(string iconName) => "Texture/Activity/ActivityEnterIcon/" + iconName;
    public static string getBallIcon(string runner) => "Texture/Activity/Ball/" + runner;
    public static string getAnnouncementImage(string imageName) => "Texture/Activity/AnnouncementImage/" + imageName;

    /// <summary>
    /// An empty name gets a default picture here, not an empty path.
    /// </summary>
    public static string getMonopolyIcon(string iconName) => "UIs/ActivityUIs/Monopoly/Atlas/" + (iconName == "" ? "ui_monopoly_002" : iconName);
    public static string getDailySignIcon(string iconName) => "Atlas/Base/DailySign/New/" + iconName;
    public static string getGiftBoxIcon(string iconName) => "UIs/CommonItem/GiftAnim/boxAltas/" + iconName;
    public static string GetSettlementDressPartBg(string iconName) => "Atlas/Base/LevelSettlement/Huge/" + iconName;
    public static string GetSettlementDressPartIcon(string iconName) => "Texture/Base/LevelMilestone/" + iconName;

    public static string GetTLLActivityIDIcon(int activityId, string iconName) =>
        iconName == "" ? "" : $"UIs/ActivityUIs/TimeLimitedLevel/{activityId}/Atlas/{iconName}";

    public static string GetTLLCommonIcon(string iconName) => iconName == "" ? "" : "UIs/ActivityUIs/TimeLimitedLevel/Common/Atlas/" + iconName;
    public static string GetTLLPlayIcon(string iconName) => iconName == "" ? "" : "UIs/ActivityUIs/TimeLimitedLevel/PlayLevel/Atlas/" + iconName;

    /// <summary>The number between two underscores of a name, if there is one.</summary>
    static int? Number(string name, int part) =>
        name.Split('_').ElementAtOrDefault(part) is { } text && int.TryParse(text, out var number) ? number : null;

    /// <summary>
    /// Whole-number division: for 10007, 6 / 5 + 1 = 2 gives "Photo002".
    /// </summary>
    static string PhotoFolder(int photo) => $"Photo{(photo - FirstPhoto) / PhotosInFolder + 1:000}";

    static string Folder(string name) => name == "" ? "" : name + "/";

    /// <summary>
    /// Uses the role's English name whatever language is played, since it is part of a file name.
    /// An unknown role gives null, which both callers turn into the empty text.
    /// </summary>
    static string? PosterName(string role, int index) =>
        Table.Role.Get(role) is { } row ? $"poster_{LanguageTool.Get(row.Name, LangType.EN)}_{index + 1}" : null;
}
