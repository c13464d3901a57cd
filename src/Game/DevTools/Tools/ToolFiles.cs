namespace Petalwheel.DevTools;

/// <summary>Where tools write what they make, and find what was made for them: where the program was started, in the folder for such things.</summary>
public static class ToolFiles
{
    const string Usual = "out";

    static ToolFiles() => Managers.Forgotten += static () => Folder = Usual;

    public static string Folder { get; set => field = Path.GetFullPath(value); } = Path.GetFullPath(Usual);
}
