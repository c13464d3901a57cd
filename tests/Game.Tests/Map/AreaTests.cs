/*
 * Checks walking, travelling between areas, and the order in which waiting windows and scenes
 * appear on arrival. The area, map and pop-up managers are singletons that draw on the player's
 * storage, so the constructor sets that up anew for each test. Finished tasks decide which areas
 * are open and are therefore entered before the villa or the area manager is started. Arrive lets
 * a journey end before the rooms are examined.
 */
using System.Numerics;
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Map;

public sealed class AreaTests : IDisposable
{
    readonly TestGame game = new();

    public AreaTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void People_can_walk_to_all_their_places(int area)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10050, 10062]);
        StorageManager.User.CurrentAreaID = area;
        AreaManager.Instance.init();
        game.EnterVilla();
        List<Vector3> way = [];
        // Points are grouped by actor and tried from the group's first point, so a way is demanded
        // only between places of the same person.
        foreach (var places in Table.MapPoint.GetAll().Where(point => point.AreaID == area).GroupBy(static point => point.ActorId))
        {
            var points = places.Select(static point => (point.Id, Place: new Vector3(point.PointPos[0], point.PointPos[1], point.PointPos[2]))).ToArray();
            // The list is handed to each search again; only the answer whether a way exists
            // matters here.
            Assert.All(points, point => Assert.True(game.Loop.Ground.FindWay(points[0].Place, point.Place, way), $"{point.Id} cannot be reached from {points[0].Id}"));
        }
    }

    [Fact]
    public void Whoever_goes_from_a_level_to_another_area_finds_that_one_built()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10050);
        game.EnterVilla();
        LevelManager.EnterGamePlay();
        game.Arrive();
        Assert.Equal(1, AreaManager.Instance.openArea(1));
        game.Arrive();
        // The journey starts in a level, not in the villa, so the area asked for has to be built
        // and not the one left behind.
        Assert.Equal((true, false), (HasRoom("Jetty"), HasRoom("Hall")));
    }

    [Fact]
    public void What_the_player_has_come_for_goes_before_what_has_been_waiting()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10050);
        game.EnterVilla();
        UICommonLogic.Instance.Init();
        // The action travels with the journey and opens the town window on arrival, ahead of the
        // daily news that is waiting as well.
        Assert.Equal(1, AreaManager.Instance.openAreaWithOP(1, new AOPOpenUI(static () => UIManager.Instance.ShowUI(UIModuleEnum.UITown))));
        game.Arrive();
        game.Run(1);
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UITown), game.Screens.IsUIVisible(UIModuleEnum.UIDailyNews)));

        // The paper was held back, not dropped: it must follow once the window is out of the way.
        game.Screens.HideUI(UIModuleEnum.UITown);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIDailyNews), "the paper");
    }

    /// <summary>The closing scene of an event waits for the player at home, while they set out for another area.</summary>
    [Fact]
    public void A_scene_that_waits_elsewhere_does_not_lead_away_from_what_the_player_came_for()
    {
        SROptions.Current.SkipGuide = true;
        DataManager.taskInfo.AddTaskIdToFinishedList(10050);
        game.EnterVilla();
        List<int> areas = [];
        // The scene belongs to area 0 and notes the area in which it is played.
        PopStackManager.Instance.EnQueueCutScene(new PopCutSceneData("nothing to see", "", () => areas.Add(AreaManager.Instance.currentAreaID), null) { Area = 0 });
        AreaManager.Instance.openAreaWithOP(1, new AOPOpenUI(() => areas.Add(AreaManager.Instance.currentAreaID)));
        // The queue is asked for its next entry while the journey to area 1 is still under way,
        // which is when the scene could pull the player back.
        PopStackManager.Instance.Pop();
        game.RunUntil(() => areas.Count == 2, "both places");
        // The errand ran first, in area 1, and the scene was played afterwards, back in area 0.
        Assert.Equal([1, 0], areas);
    }

    [Fact]
    public void The_places_of_another_villa_are_closed_in_a_new_one()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10050);
        AreaManager.Instance.init();
        Assert.True(AreaManager.Instance.isAreaActive(1));
        StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Clear();
        // The manager outlives a change of player, so a second init must close areas as well as
        // open them.
        AreaManager.Instance.init();
        Assert.False(AreaManager.Instance.isAreaActive(1));
    }

    /// <summary>
    /// Needs a villa that has been entered, as there is no view root before that.
    /// </summary>
    static bool HasRoom(string room) => MapManager.viewRoot!.GetMapViewRoomByRoomID(room) is not null;
}
