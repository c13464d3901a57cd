namespace Petalwheel.DevTools;

/// <summary>A tool above the villa. Everything stands there as if it had been built, and the player can look around as ever.</summary>
public abstract class VillaTool : ToolPanel, IGameScene
{
    const int StepWidth = 60, FieldWidth = 110;

    /// <summary>Those that the player has opened.</summary>
    TableArea[] areas = [];

    /// <summary>The number that is looked for.</summary>
    string typed = "";

    /// <summary>The rooms that stand in this area.</summary>
    protected static IEnumerable<MapViewRoom> Rooms => MapViewRoot.Rooms.Select(static room => MapManager.viewRoot?.GetMapViewRoomByRoomID(room.Id)).OfType<MapViewRoom>();

    public void Enter(object?[] objs)
    {
        areas = [.. Table.Area.GetAll().Where(static area => AreaManager.Instance.isAreaActive(area.Id))];
        MapManager.EntryMap();
        MapManager.HideLockRoom();
        HideUtilityGoods();
        Begin();
    }

    public void Leave(string nextScene) => MapManager.ExitMap(isForce: true);

    protected abstract void Begin();

    /// <summary>How many lines the tool has below its title.</summary>
    protected abstract int Lines { get; }

    protected sealed override int GroundHeight(PanelGui gui) => HeightOf(Lines + (areas.Length > 1 ? 1 : 0));

    /// <summary>Leads to another area of the villa, if the player has one.</summary>
    protected void DrawAreas(PanelGui gui)
    {
        if (areas.Length < 2)
            return;

        var here = Array.FindIndex(areas, static area => area.Id == AreaManager.Instance.currentAreaID);
        var there = gui.Choice(here, Array.ConvertAll(areas, static area => area.MapRootName), areas.Length);
        if (there == here)
            return;

        AreaManager.Instance.changeArea(areas[there].Id);
        SceneLoadManager.Instance.LoadScene(SceneLoadManager.Instance.CurrentSceneName);
    }

    /// <summary>Goes round through all numbers, or to the one that is typed.</summary>
    protected int DrawSteps(PanelGui gui, List<int> numbers, int index)
    {
        if (gui.Button("<", StepWidth))
            return LastOne(numbers, index);

        if (gui.Button(">", StepWidth))
            return NextOne(numbers, index);

        typed = gui.Field(typed, FieldWidth);
        return gui.Button("Search", 80) ? Search(numbers, index) : index;
    }

    static int LastOne(List<int> numbers, int index) => (index + numbers.Count - 1) % numbers.Count;

    static int NextOne(List<int> numbers, int index) => (index + 1) % numbers.Count;

    int Search(List<int> numbers, int index)
    {
        var found = int.TryParse(typed, out var wanted) ? numbers.IndexOf(wanted) : -1;
        typed = "";
        return found < 0 ? index : found;
    }

    /// <summary>Whatever lay there before the rooms were mended makes way for the furniture.</summary>
    static void HideUtilityGoods()
    {
        foreach (var room in Rooms)
        {
            room.Object.Child("Old")?.Active = false;
            room.Object.Child("New")?.Active = true;
            foreach (var piece in room.Pieces)
                piece.SetSkin(0);
        }
    }
}
