namespace Petalwheel.ContentTool;

static class Program
{
    static int Main(string[] words) => words switch
    {
        ["tables"] => TableBuild.Run("content"),
        ["check"] => ContentCheck.Run("content"),
        _ => Help(),
    };

    static int Help()
    {
        Console.WriteLine("check     loads every table and follows every reference");
        Console.WriteLine("tables    makes the regular tables of content/TableJsons from content/Sources");
        return 1;
    }
}
