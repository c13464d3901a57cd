namespace Petalwheel.Map;

/// <summary>The shine of a lamp or a fire. It is seen at night, once the thing works; what is no furniture always does.</summary>
public sealed class NightModeLight : Component
{
    public string ObjId = "";

    /// <summary>It can be put out, unlike the moon.</summary>
    public bool IsLamp = true;

    [Bind] SpriteView view = null!;

    public void Shine(float strength)
    {
        view.Alpha = ObjId == "" || DataManager.userInfo.GetObjIndex(ObjId) >= 0 ? strength : 0;
        if (ObjId != "")
            Object.Parent?.Child<MapViewObject>(ObjId)?.Light(view.Alpha > 0);
    }
}
