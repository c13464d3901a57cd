namespace Petalwheel.Map;

/// <summary>The shine of a lamp or a fire. It is seen at night, once the thing works.</summary>
public sealed class NightModeLight : Component
{
    public string ObjId = "";

    [Bind] SpriteView view = null!;

    public void Shine(float strength) => view.Alpha = DataManager.userInfo.GetObjIndex(ObjId) >= 0 ? strength : 0;
}
