/*
 * Works the testers' tool scenes by pressing points of their panels and reads the outcome from log
 * lines or a saved file; two tests build level maps directly from rows of text instead. What a
 * scene needs, such as the SDK, is set up before OpenTool, and panel points go through At to
 * become points of the stage.
 */
using System.Numerics;
using Petalwheel.DevTools;
using Petalwheel.Sdk;

namespace Petalwheel.Tests.DevTools;

/// <summary>The testers' tools that need no villa. A point of the stage is a pixel of their panels, from the upper left.</summary>
public sealed class ToolTests : TestGame
{
    public ToolTests()
    {
        StorageManager.Instance.Init();
        // The folder is a static setting, so each test points it into its own game's storage
        // before a tool saves.
        ToolFiles.Folder = Path.Combine(Loop.Files.Persistent, "out");
    }

    [Fact]
    public void What_is_painted_is_saved_as_places_for_words()
    {
        OpenTool("PaletteEditor");
        Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.Two));
        Frame();
        Loop.Input.Report(new InputNote(InputKind.KeyUp, Key: Key.Two));
        // The places lie 140 pixels apart. The drag after key 2 colours all three, and the drag
        // with Control clears the middle one, whose fifth value in the file is therefore 0.
        Drag(At(60, 320), At(200, 320), At(340, 320));
        Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.LeftControl));
        Drag(At(200, 320), At(201, 320));
        PressAt(At(440, 154));

        Assert.Equal("""{"level":1,"letter":"","row":5,"col":5,"answers":["0|0|H|0|2|2","0|1|H|0|0|2","0|2|H|0|2|2"]}""", File.ReadAllText(Path.Combine(ToolFiles.Folder, "a.txt")));
    }

    [Fact]
    public void A_palette_level_tells_what_its_places_lack()
    {
        const string layout = """{"level":1,"letter":"AETR","row":4,"col":4,"answers":["0|0|H|3|2|2","1|0|H|3|0|2","0|0|V|3|1|1"]}""";
        var map = new LevelColorMap("5", ["7", "AETR", "1,1,2,2", "ATE|EAT|TEA", "", "", "", layout]);

        Assert.False(map.IsFilled);
        // Two places begin at 0, 0 with the colours 2 and 1, and the cell where they cross is
        // black.
        Assert.Equal((CommonUtil.GetColor("2"), Color.Black), (map.Cells[0, 1].Color, map.Cells[0, 0].Color));
        Assert.Equal([("2", "TEA", false), ("1", "ATE,EAT", true)], map.Colors.Select(static color => (color.ColorId, color.Answers[0].Words, color.IsOk)));
    }

    [Fact]
    public void A_board_tells_letters_that_the_wheel_lacks_words_within_others_and_words_without_a_place()
    {
        Expect("3=> CA");
        var map = new LevelMap(["3", "CAT", "cat|act", "", "", """{"level":3,"letter":"CAT","row":3,"col":3,"answers":["0|0|H|CAT","0|0|H|CA","0|2|V|TOT"]}""", "", "", "", "", ""]);

        // CA lies within CAT, and TOT needs an O that the wheel lacks. So the A of CA and the O of
        // TOT are wrong cells, while the last T is not. ACT is among the words but has no place.
        Assert.Equal([("CAT", false), ("CA", true), ("TOT", true)], map.Words);
        Assert.Equal(["ACT"], map.Unplaced);
        Assert.Equal((true, true, false), (map.Cells[new(0, 1)].IsWrong, map.Cells[new(1, 2)].IsWrong, map.Cells[new(2, 2)].IsWrong));
    }

    [Fact]
    public void Every_button_of_the_data_module_leaves_its_line()
    {
        SDKIniter.Init();
        OpenTool("DataModule");
        Loop.Modules.WaitForModules();
        Frame();
        Assert.Contains(Lines, static line => line.Message == "HTTP SUCCESS.");

        var told = new HashSet<string>();
        for (var button = 0; button < 24; button++)
        {
            var before = Lines.Count();
            // Three columns lie 230 pixels apart and the rows 100; the division drops the
            // remainder, so button 4 is at 350, 192.
            PressAt(At(120 + button % 3 * 230, 92 + button / 3 * 100));
            Frame();
            // The first line after a press stands for its button, by the text before the colon,
            // and all 24 must differ.
            told.Add(Lines.ElementAt(before).Message.Split(':')[0]);
        }

        Assert.Equal(24, told.Count);
        Assert.Contains(Lines, static line => line.Message.StartsWith(" || attr=", StringComparison.Ordinal));
    }

    [Fact]
    public void The_login_module_tells_the_tool_who_has_come()
    {
        SDKIniter.Init();
        OpenTool("LoginModule");
        var door = DEVurizManager.GetInstance();
        door.InitSdk(isDebug: true);
        door.Login(DEVurizPlatform.DEVuriz_PLATFORM_Tourists, "a device");
        Run(0.1);
        Assert.Contains(Lines, static line => line.Message.StartsWith("[DEVuriz]: 登录结果", StringComparison.Ordinal));
    }

    [Fact]
    public void The_ads_tool_makes_way_for_the_film_that_it_starts()
    {
        _ = Screens;
        SDKIniter.StandIn(static loop => new AdsModule(loop), VELADS.ModuleClass, VELADS.LogicClass);
        OpenTool("AdsModule");
        PressAt(At(360, 242));
        Loop.Modules.WaitForModules();
        PressAt(At(520, 379));
        Assert.Equal("广告位reward是否缓存>True", Lines.Last().Message);

        PressAt(At(180, 446));
        Loop.Modules.WaitForModules();
        Assert.True(Screens.IsUIVisible(UIModuleEnum.UIFilm));
        Assert.Contains(Lines, static line => line.Message.StartsWith("onAdDisplayed>>>", StringComparison.Ordinal));

        var before = Lines.Count();
        // While the film is up, the tool must not take the press, so no line is added.
        PressAt(At(520, 446));
        Assert.Equal(before, Lines.Count());
    }

    [Theory]
    [InlineData(0, "w=100.00 %   h=100.00 %  H=0.00  R=0.00")]
    [InlineData(60, "w=200.00 %   h=100.00 %  H=0.00  R=0.00")]
    public void A_picture_thrown_onto_a_slanting_plane_becomes_wider(int angle, string told)
    {
        OpenTool("Projection");
        // The plane starts at 45 degrees and each press turns it by 5: three presses reach 60,
        // nine reach 0. An angle that is no multiple of 5 would never end the loop. At 60 degrees
        // the width is divided by the cosine, 0.5, which gives 200 %.
        for (var plane = 45; plane != angle; plane += Math.Sign(angle - plane) * 5)
            PressAt(At(angle > 45 ? 390 : 135, 147));

        Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.A));
        Frame();
        Assert.Contains(told, Lines.Select(static line => line.Message));
    }

    void OpenTool(string scene)
    {
        Loop.Scenes.Load(scene);
        Run(0.2);
    }

    /// <summary>
    /// The stage counts y from below: at a height of 1280, panel y 320 becomes 960.
    /// </summary>
    Vector2 At(float x, float y) => new(x, Loop.Stage.Size.Y - y);
}
