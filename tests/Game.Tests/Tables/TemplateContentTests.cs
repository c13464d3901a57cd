/*
 * Tests the shipped screens, texts, pictures and figures against what the game can load. Each test
 * starts a TestGame, which supplies the assets and tables, and some also read XML and C# files
 * straight from the repository. Faults are gathered into lists where possible, so that one run
 * names them all. The two patterns at the bottom find the text keys that screens and code mention.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using System.Xml.Schema;
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Tables;

public partial class TemplateContentTests
{
    /// <summary>Whatever is wrong in any of them stands in the log, and fails the test.</summary>
    [Fact]
    public void All_templates_are_free_of_mistakes()
    {
        using var game = new TestGame();
        var assets = game.Loop.Assets;

        // Theme is left out by its path, and a path for which no template is found is passed over.
        foreach (var path in assets.PathsOf(AssetKind.Template).Where(path => path != "Theme"))
            assets.Get<Template>(path)?.Prepare();
    }

    /// <summary>An editor that checks by the schema must find nothing wrong in them either, but whatever the game does not know.</summary>
    [Fact]
    public void The_schema_for_editors_knows_what_templates_say_and_nothing_else()
    {
        using var game = new TestGame();
        var schemas = new XmlSchemaSet();
        // The schema is built from the loaded assets, so it knows the templates that exist at that
        // moment. The empty name fits files that declare no namespace.
        schemas.Add("", TemplateSchema.Describe(game.Loop.Assets).CreateReader());
        List<string> faults = [];

        foreach (var file in Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "content"), "*.xml", SearchOption.AllDirectories))
            XDocument.Load(file).Validate(schemas, (_, fault) => faults.Add($"{file}: {fault.Message}"));

        Assert.Empty(faults);
        // The list is known to be empty here, so the single fault must stem from the misspelt tag
        // and has to name it.
        XDocument.Parse("<Screen><Panel><Buton/></Panel></Screen>").Validate(schemas, (_, fault) => faults.Add(fault.Message));
        Assert.Contains("Buton", Assert.Single(faults), StringComparison.Ordinal);

        // One mistake per snippet: an unknown attribute, a wrong colour, alignment, style or
        // yes/no value, and a template that does not exist. The list is emptied in each round, or
        // an earlier fault would let a later snippet count as caught.
        foreach (var wrong in new[] { "<Text colour='ink'/>", "<Text color='inc'/>", "<Text align='lefd'/>", "<Button style='gren'/>", "<Panel active='yes'/>", "<Object with='Buton'/>" })
        {
            faults.Clear();
            XDocument.Parse(wrong).Validate(schemas, (_, fault) => faults.Add(fault.Message));
            Assert.True(faults.Count > 0, $"{wrong} passes");
        }
    }

    /// <summary>A key without a text would be read by the player.</summary>
    [Fact]
    public void Every_text_that_screens_and_code_ask_for_exists()
    {
        using var game = new TestGame();
        var screens = Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "content", "UIs"), "*.xml", SearchOption.AllDirectories);
        var code = Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "src", "Game"), "*.cs", SearchOption.AllDirectories);
        // Group 1 of both patterns is the bare key, without quotes or the call around it.
        string[] keys =
        [
            .. screens.SelectMany(file => KeyInScreen().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value),
            .. code.SelectMany(file => KeyInCode().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value),
        ];

        // Without this, a pattern that no longer matches anything would let the test pass.
        Assert.NotEmpty(keys);
        // A missing text comes back as its own key, so equality means missing. A text that reads
        // exactly like its key would be reported too.
        Assert.Empty(keys.Where(key => LanguageTool.Get(key, LangType.CHN) == key).Distinct());
    }

    /// <summary>
    /// Word characters only, up to the closing quote; the word boundary keeps out attributes that
    /// merely end in "key".
    /// </summary>
    [GeneratedRegex(@"\bkey=""(\w+)""")]
    private static partial Regex KeyInScreen();

    /// <summary>
    /// Sees a key only if it is written out whole: a comma or bracket must follow the quote, so a
    /// key put together with + is not checked.
    /// </summary>
    [GeneratedRegex(@"LanguageTool\.Get\(""(\w+)""[,)]")]
    private static partial Regex KeyInCode();

    [Fact]
    public void Everything_that_the_tables_show_has_a_picture()
    {
        using var game = new TestGame();
        // Paths are built with the game's own helpers where there are any, so a changed rule for
        // paths is tested as well. EditorIcon is filtered beforehand because the folder in front
        // would turn an empty name into a path that is not empty.
        string[] paths =
        [
            .. Table.Goods.GetAll().Select(goods => Const.ItemIconPath + goods.Icon),
            .. Table.MapSkin.GetAll().Select(skin => PathMapper.getSkinIconByName(skin.Icon)),
            .. Table.MapSkin.GetAll().Where(skin => skin.EditorIcon != "").Select(skin => "Texture/Base/SkinEditorIcon/" + skin.EditorIcon),
            .. Table.Task.GetAll().Select(task => PathMapper.getTaskIconByName(task.Icon)),
            .. Table.Head.GetAll().SelectMany(head => new[] { "Texture/Base/NpcIcon/" + head.HeadIcon, "Texture/Base/NpcIcon/" + head.HeadBg }),
            .. Table.Role.GetAll().SelectMany(role => new[] { PathMapper.getNPCIconByID(role.Id), PathMapper.getCharacterRolePicByID(role.Id) }),
            .. Table.SuitRoom.GetAll().SelectMany(room => new[] { PathMapper.getSuitRoomIcon(room.RoomIcon, RoomIconColor.Purple), PathMapper.getSuitRoomIcon(room.RoomIcon, RoomIconColor.White) }),
            .. Table.SuitSkinShop.GetAll().Select(suit => PathMapper.getSuitIcon(suit.UnlockIcon)),
            .. Table.LevelProgressMilestone.GetAll().Select(milestone => PathMapper.GetSettlementDressPartIcon(milestone.MilestoneIcon)),
        ];

        // An empty path means that no picture is wanted. A folder without a name behind it is not
        // empty, so it fails like any missing picture.
        Assert.DoesNotContain(paths, path => path != "" && !game.Loop.Assets.Has(AssetKind.Sprite, path));
    }

    [Fact]
    public void All_roles_have_a_figure_with_every_mood()
    {
        using var game = new TestGame();
        // Adds the content folder before the first figure is asked for.
        game.Loop.Assets.AddFolder(Path.Combine(TestGame.FindRoot(), "content"));
        var puppet = Canvas.Make().Object.Add<Puppet>();

        foreach (var role in Table.Role.GetAll())
        {
            // One puppet serves for all roles; setting Data exchanges the figure, so the moods
            // below are asked of the current role.
            puppet.Data = game.Loop.Assets.Get<PuppetData>("DialogHeadSpine/" + role.HeadSpineName);
            Assert.All(["calm", "happy", "laughing", "sad", "surprised", "cross", "thoughtful", "idle", "walk"], mood => Assert.True(puppet.Has(mood), $"{role.HeadSpineName} cannot {mood}"));
        }
    }
}
