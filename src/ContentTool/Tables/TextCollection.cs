/*
 * Gathers texts by key and hands them to TableFiles as TableLanguage rows, one group for each file
 * that TableLanguage.FileOf gives.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>All texts of the game. The key alone decides the file that a text comes to stand in.</summary>
public sealed class TextCollection
{
    readonly Dictionary<string, (string English, string Chinese)> texts = [];

    public void Add(string key, string english, string chinese)
    {
        // The same pair may come again under its key; another English or Chinese text throws.
        if (!texts.TryAdd(key, (english, chinese)) && texts[key] != (english, chinese))
            throw new InvalidDataException($"The text {key} is written twice: '{texts[key].English}' and '{english}'.");
    }

    public void WriteTo(TableFiles files)
    {
        files.Add<TableLanguage>([]);
        foreach (var file in texts.GroupBy(text => TableLanguage.FileOf(text.Key)))
        {
            // Ordinal order keeps the rows independent of culture and of the order of Add.
            files.Add<TableLanguage>(
                file.OrderBy(text => text.Key, StringComparer.Ordinal).Select(text => new TableCells
                {
                    { "Id", text.Key }, { "EN", text.Value.English }, { "CHA", text.Value.Chinese },
                }),
                file.Key);
        }
    }
}
