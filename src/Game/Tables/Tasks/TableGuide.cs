namespace Petalwheel.Tables;

public sealed class TableGuide : TableRow<TableGuide, int>
{
    public int pre { get; private set; }
    public int Group { get; private set; }
    public string OPType { get; private set; } = "";
    public int LockOperate { get; private set; }
    public string arg { get; private set; } = "";
    public string GuideType { get; private set; } = "";
    [Condition] public int Condition { get; private set; }
    public string CustomClickArg { get; private set; } = "";
    public int anim { get; private set; }
    public bool IsShowMask { get; private set; }
    [Text] public string Tip { get; private set; } = "";
    public string Direct { get; private set; } = "";
    public int MaskType { get; private set; }
    public float MaskRate { get; private set; }
    public string TipPos { get; private set; } = "";
    public string OffsetPos { get; private set; } = "";
    public string Spine { get; private set; } = "";
    public string SpineAnim { get; private set; } = "";
    public string args { get; private set; } = "";
    public int IsSave { get; private set; }
}
