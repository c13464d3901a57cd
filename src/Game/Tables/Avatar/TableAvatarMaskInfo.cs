/*
 * Describes a mask texture under a string key: a main part with its flag, and the parts combined
 * with it.
 */
namespace Petalwheel.Tables;

public sealed class TableAvatarMaskInfo : TableRow<TableAvatarMaskInfo, string>
{
    public int MainMaskAvatarPartID { get; private set; }
    public int MainMaskAvatarFlag { get; private set; }
    public string MaskTexName { get; private set; } = "";
    /// <summary>
    /// Part and flag belong together by their number; a further pair needs two new properties.
    /// </summary>
    public int CombinedAvatarPartID1 { get; private set; }
    public int CombinedAvatarPartFlag1 { get; private set; }
    public int CombinedAvatarPartID2 { get; private set; }
    public int CombinedAvatarPartFlag2 { get; private set; }
    public int CombinedAvatarPartID3 { get; private set; }
    public int CombinedAvatarPartFlag3 { get; private set; }
}
