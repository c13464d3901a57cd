namespace Petalwheel.Map;

/// <summary>Variants that were won for a room before it can be furnished: they wait to be shown there, and then lie in its package.</summary>
public sealed class FlySkinData(string room, List<int> styles) : BasePopData(PopType.FlySkin)
{
    public string RoomId => room;
    public List<int> FlyRoomSkin => styles;

    /// <summary>Goes to the room's area first, if the player is elsewhere. One that is still closed keeps nothing else waiting.</summary>
    public override void Execute()
    {
        switch (AreaManager.Instance.openAreaWithOP(MapConfig.AreaOfRoom(room), new AOPLockRoom(this)))
        {
            case 0:
                Fly();
                break;
            case < 0:
                PopStackManager.Instance.Pop();
                break;
        }
    }

    internal void Fly()
    {
        if (UILockRoom.Open is { } signs)
            signs.FlySkins(room, styles);
        else
            PopStackManager.Instance.Resume();
    }
}
