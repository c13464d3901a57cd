namespace Petalwheel.Tasks;

/// <summary>A room is finished: a photograph of it, taken in the villa as the player has furnished it, with the friends who came to look. Opened with: the room.</summary>
public sealed class UIFinishRoom : BaseUI
{
    const float GetsThere = 0.4f;
    const string Oswin = "2";
    const double Flashes = 0.5, FriendsCome = 0.8;

    [Bind("Photo/Name")] Text nameText = null!;
    [Bind("Photo/Tip")] SceneObject tip = null!;
    [Bind("Photo/Flash")] Picture flash = null!;
    [Bind("Photo/Guests")] MotionPlayer guests = null!;
    [Bind("Photo/Guests/Oswin")] Puppet oswin = null!;
    [Bind("Photo/Guests/Emitter")] Emitter confetti = null!;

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
        tip.Active = guests.Object.Active = false;
        flash.Alpha = 0;
        CommonUtil.GetDialogRoleSpinePathAndSkinName(Oswin, out var coat, out _);
        oswin.Data = Res.LoadResource<PuppetData>(coat);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.LookRoom(RoomId, GetsThere);
        MapManager.ShowFurnitureOnly(true, this);

        // The scene that has finished the room is only just ending, and would keep its people.
        MapManager.SetActorsActive(false);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        guests.Object.Active = true;
        guests.Play("Come");
        Loop.Routines.After(FriendsCome, TakePicture, this);
    }

    protected override void OnHideEnd()
    {
        MapManager.ShowFurnitureOnly(false, this);
        base.OnHideEnd();
    }

    void TakePicture()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_photo);
        flash.Alpha = 1;
        flash.FadeTo(0, Flashes);
        confetti.Play();
        tip.Active = true;
    }
}
