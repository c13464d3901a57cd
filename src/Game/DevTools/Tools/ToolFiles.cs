namespace Petalwheel.DevTools;

/// <summary>Where tools write what they make, and find what was made for them: where the program was started, in the folder for such things.</summary>
public static class ToolFiles
{
    static readonly LoopLocal<string> folder = new(static () => Path.GetFullPath("out"));

    public static string Folder { get => folder.Value; set => folder.Value = Path.GetFullPath(value); }
}
