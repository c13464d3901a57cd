namespace Petalwheel.ContentTool;

/// <summary>Everything about words and boards: <c>levels …</c></summary>
static class LevelsCommand
{
    public static int Run(string content, string[] words) => words switch
    {
        ["check"] => LevelCheck.Run(content),
        ["words"] => WordLists.Run(content),
        _ => Help(),
    };

    static int Help()
    {
        Console.WriteLine("levels check     proves every word and every level");
        Console.WriteLine("levels words     makes the lists of bonus words and of common words");
        return 1;
    }
}
