// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Map;

public sealed partial class MapConfig
{
    /// <summary>The sign of a piece in its first style.</summary>
    public static string GetEditorIconBySkinID(int pSkinID) => Table.MapSkin.GetAll().Find(skin => skin.SkinId == pSkinID)?.EditorIcon ?? "";
}
