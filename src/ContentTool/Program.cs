/*
 * Picks one command by the words of the command line and returns its result as the exit code. Main
 * calls Run and turns content and file errors into a message and exit code 1; other exceptions
 * pass through. The folders content and out are relative, so the tool must be started where they
 * belong.
 */
namespace Petalwheel.ContentTool;

static class Program
{
    /// <summary>A mistake in the content is one line that says where it stands.</summary>
    static int Main(string[] words)
    {
        try
        {
            return Run(words);
        }
        catch (Exception mistake) when (mistake is InvalidDataException or IOException)
        {
            Console.WriteLine(mistake.Message);
            return 1;
        }
    }

    /// <summary>
    /// The whole list of words must match: 'pack now' or 'cameras' without a file ends in Help. For
    /// 'check' the single | runs LevelCheck even after ContentCheck has failed, and joins both
    /// codes, so 0 | 1 gives 1.
    /// </summary>
    static int Run(string[] words) => words switch
    {
        ["tables"] => TableBuild.Run("content"),
        ["check"] => ContentCheck.Run("content") | LevelCheck.Run("content"),
        ["levels", .. var rest] => LevelsCommand.Run("content", rest),
        ["cameras", var file, .. var skins] => SkinCameras.Run("content", file, skins),
        ["pack"] => PackCommand.Run("content", "out"),
        ["schema"] => SchemaCommand.Run("content", "out/templates.xsd"),
        _ => Help(),
    };

    /// <summary>
    /// Returns 1, so that a script with a mistyped command does not take it for a success.
    /// </summary>
    static int Help()
    {
        Console.WriteLine("cameras   compares FILE of the skin camera tool with the sheets, and takes over the SKINS that are named after it");
        Console.WriteLine("check     loads every table, follows every reference, and proves every word and level");
        Console.WriteLine("levels    makes, shows and checks words and boards (say 'levels' for more)");
        Console.WriteLine("pack      makes out/content, the content as players get it, and out/assets for the content server");
        Console.WriteLine("schema    writes out/templates.xsd, by which editors check and complete templates");
        Console.WriteLine("tables    makes the regular tables of content/TableJsons from content/Sources");
        return 1;
    }
}
