namespace Petalwheel.Tables;

public sealed class TableChapterAward : TableRow<TableChapterAward, int>
{
    public string ChapterName { get; private set; } = "";
    public List<Triangle<int, int, int>> Award { get; private set; } = [];
}
