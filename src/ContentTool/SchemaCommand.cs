using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Writes the schema by which editors check and complete templates.</summary>
static class SchemaCommand
{
    public static int Run(string content, string file)
    {
        using var loop = new GameLoop();
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.AddFolder(content);
        Files.Replace(file, $"{TemplateSchema.Describe(loop.Assets)}\n");
        Console.WriteLine($"Wrote {file}");
        return 0;
    }
}
