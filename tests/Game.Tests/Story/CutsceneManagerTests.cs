/*
 * Drives the static CutsceneManager inside a TestGame and checks which cutscenes start, end and
 * follow one another. The constructor registers three cutscenes of one second each and listens to
 * the start and end events, so a test can compare the log in `heard` with the order it expects.
 * The last test uses the task table instead and demands that the build cutscenes named there can
 * be loaded.
 */
using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Story;

public sealed class CutsceneManagerTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> heard = [];

    public CutsceneManagerTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        EventDispatcher.AddEventListener(EventKey.CutsceneStart, name => heard.Add("+" + name));
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, name => heard.Add("-" + name));
        Add("C/C_one", "");
        Add("0/T_two", "LinkCutscene=\"C_one\"");
        Add("R/R_birds", "");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_main_cutscene_ends_all_others_and_leads_to_the_one_after_it()
    {
        CutsceneManager.Play("R_birds");
        CutsceneManager.Play("C_one");
        game.Run(0.5);
        CutsceneManager.Play("T_two");
        // R_birds was played first yet leaves no entry, and C_one must end before T_two starts.
        Assert.Equal(["+C_one", "-C_one", "+T_two"], heard);
        Assert.Equal((false, false, true), (CutsceneManager.IsPlaying("R_birds"), CutsceneManager.IsPlaying("C_one"), CutsceneManager.isInMain));

        // Three seconds are enough for T_two and for C_one, which its LinkCutscene starts
        // afterwards.
        game.Run(3);
        Assert.Equal(["-T_two", "+C_one", "-C_one"], heard.Skip(3));
        Assert.False(CutsceneManager.isInMain);
        Assert.DoesNotContain(game.Loop.Scenes.Everything(), static root => root.IsAlive && root.Get<Cutscene>() is not null);
    }

    [Fact]
    public void Ending_everything_begins_nothing()
    {
        CutsceneManager.Play("T_two");
        CutsceneManager.StopAll();

        // T_two links to C_one, so a "+C_one" here would mean that StopAll had followed the link.
        Assert.Equal(["+T_two", "-T_two"], heard);
    }

    [Fact]
    public void What_is_missing_is_told_and_blocks_nothing()
    {
        game.Expect("T_nowhere cannot be played");

        Assert.Null(CutsceneManager.Play("T_nowhere"));
        Assert.Null(CutsceneManager.Play(""));
        Assert.False(CutsceneManager.isInMain);
    }

    [Fact]
    public void It_goes_on_where_it_was_left()
    {
        var cutscene = CutsceneManager.Play("C_one", isResume: true, runningTime: 0.6f)!;

        // Left at 0.6, it goes on near 0.5: the given time is not taken over as it stands, and the
        // tolerance of 0.05 rules out 0.6.
        Assert.Equal(0.5f, cutscene.RunningTime, 0.05f);
        Assert.Equal(CutsceneState.Playing, cutscene.State);
    }

    [Fact]
    public void Every_task_has_its_cutscenes()
    {
        foreach (var task in Table.Task.GetAll().Where(static task => task.Type <= 2))
        {
            foreach (var name in (string[])[task.StartBuild, task.EndBuild])
            {
                if (name != "")
                    Assert.NotNull(game.Loop.Assets.Copy($"Cutscenes/{task.Chapter}/{name}")?.Get<Cutscene>());
            }
        }
    }

    void Add(string path, string more) =>
        game.Loop.Assets.Add($"Cutscenes/{path}.xml", $"""<Cutscene duration="1" {more}><Group><Track><PlayMusic at="0.2"/></Track></Group></Cutscene>""");
}
