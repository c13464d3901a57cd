namespace Petalwheel.Tasks;

/// <summary>A room is finished: a photograph of it, taken in the villa as the player has furnished it. Opened with the room's id.</summary>
public sealed class UIFinishRoom : BaseUI
{
    const float GetsThere = 0.4f;
    const double Flashes = 0.5;

    [Bind("Photo/Name")] Text nameText = null!;
    [Bind("Photo/Tip")] SceneObject tip = null!;
    [Bind("Photo/Flash")] Picture flash = null!;

    [NotCopied] public string RoomId { get; private set; } = "";

    /// <summary>Closes it, once the photograph is taken.</summary>
    public void Sure()
    {
        if (tip.Active)
            Hide();
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        RoomId = (string)objs[0]!;
        nameText.Value = LanguageTool.Get($"Room_{Table.MapRoom.Get(RoomId)!.num}");
        tip.Active = false;
        flash.Alpha = 0;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.LookRoom(RoomId, GetsThere);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        SoundPlay.PlaySFX(Table.Sound.sfx_photo);
        flash.Alpha = 1;
        flash.FadeTo(0, Flashes);
        tip.Active = true;
    }
}
