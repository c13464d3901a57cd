/*
 * Pairs a chapter's name text with the goods it awards.
 */
namespace Petalwheel.Tables;

public sealed class TableChapterAward : TableRow<TableChapterAward, int>
{
    [Text] public string ChapterName { get; private set; } = "";
    public List<Goods> Award { get; private set; } = [];
}
