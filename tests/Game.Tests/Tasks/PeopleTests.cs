/*
 * Checks the page of the task book that lists the people of the town, and the way back from it to
 * the tasks. People are found by their place on the first leaf, through Tile and NameOf, and what
 * the page shows depends on finished tasks and the player's name. Those have to be set before the
 * book is shown.
 */
using Petalwheel.Map;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Tasks;

public sealed class PeopleTests : IDisposable
{
    const string Leaves = "Bg/Npc/Pages/Viewport/Content";
    /// <summary>
    /// Hollis is a place on the leaf, counted from 0; the other three are task ids.
    /// </summary>
    const int Hollis = 3, ThatBringsHollis = 10001, ThatBringsAnselm = 10023, ThatChangesAnselm = 10062;

    readonly TestGame game = new();

    public PeopleTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        AreaManager.Instance.init();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void People_have_names_once_they_have_appeared()
    {
        var book = game.Show<UITask>(UIModuleEnum.UITask);
        book.ChangeYeQian(YeQian.Npc);
        // Twelve people on two leaves, nine and three. Tile reads the first leaf, so it takes 0 to
        // 8.
        Assert.Equal([9, 3], game.Find(Leaves).Children.Select(static leaf => leaf.Children.Count));
        Assert.Equal("???", NameOf(Hollis));
        Tile(Hollis).Get<Button>()!.Press();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UINpcInfoShow));

        // The book is closed and shown again after the tasks are finished, so that the page is
        // filled from the new state.
        book.Hide(immediately: true);
        DataManager.taskInfo.AddTaskIdToFinishedList([ThatBringsHollis, ThatBringsAnselm, ThatChangesAnselm]);
        game.Show<UITask>(UIModuleEnum.UITask).ChangeYeQian(YeQian.Npc);
        Assert.Equal(("Hollis", "Corin"), (NameOf(Hollis), NameOf(7)));
        var sign = Tile(Hollis).Child("New")!;
        // The sign is switched on by hand, so that finding it off afterwards can be put down to
        // the tap.
        sign.Active = true;
        Tile(Hollis).Get<Button>()!.Press();
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UINpcInfoShow), sign.Active));
    }

    [Fact]
    public void The_heroine_is_listed_by_the_name_of_the_player()
    {
        DataManager.userInfo.NickName = "Ada";
        game.Show<UITask>(UIModuleEnum.UITask).ChangeYeQian(YeQian.Npc);
        Assert.Equal("Ada", NameOf(0));
        Tile(0).Get<Button>()!.Press();
        game.TurnTo(UIModuleEnum.UINpcInfoShow);
        Assert.Equal("Ada", game.TextOf("Bg/Title/Text"));
    }

    [Fact]
    public void Coming_back_to_the_tasks_tells_them_anew()
    {
        var book = game.Show<UITask>(UIModuleEnum.UITask);
        const string rows = "Bg/Assignment/Scroll/Viewport/Content";
        // Counts the children before the change of page. Afterwards just the active rows are
        // counted, so rows kept in reserve do not matter but doubled ones do.
        var before = game.Find(rows).Children.Count;
        book.ChangeYeQian(YeQian.Npc);
        book.ChangeYeQian(YeQian.Assignment);
        game.Run(0.5);

        Assert.Equal(before, game.Find(rows).Children.Count(static row => row.Active));
        Assert.False(game.Find("Bg/Npc").Active);
    }

    SceneObject Tile(int index) => game.Find(Leaves).Children[0].Children[index];

    string NameOf(int index) => Tile(index).Child<Text>("Name")!.Value;
}
