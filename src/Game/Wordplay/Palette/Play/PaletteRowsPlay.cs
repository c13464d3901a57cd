using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Words are painted into the rows of a list, and each fills a part of its glass.</summary>
public abstract class PaletteRowsPlay : PalettePlayBase
{
    const int MostSeen = 6;
    const float Padding = 18, ScrollSeconds = 0.2f;

    [Bind("UILayer/WordArea/Board")] ScrollArea scroll = null!;

    /// <summary>The next row to be painted.</summary>
    protected int CurIndex => wordinfo.Count;

    protected override void InitWordsLayout(List<WordInfo> painted)
    {
        foreach (var info in painted)
        {
            var row = AddRow();
            row.FillCell(info, isShown: true);
            wordinfo.Add(info);
            _allFindWord.Add(info.word);
            GlassDic.GetValueOrDefault(info.CId)?.ChangeProgressNoAnim(1);
        }

        LocationScroll(CurIndex, 0);
    }

    protected PaletteWord AddRow()
    {
        var row = AddPlace(ClickDic);
        row.Init(Words.Count);
        scroll.Box.Height = Math.Min(Words.Count, MostSeen) * wordClone.Box.Height + Padding;
        return row;
    }

    /// <summary>Brings a row into sight.</summary>
    protected void LocationScroll(int row, float seconds = ScrollSeconds)
    {
        var offset = new Vector2(0, Math.Max(0, row + 2 - MostSeen) * wordClone.Box.Height);
        if (seconds == 0)
            scroll.Offset = offset;
        else
            scroll.OffsetTo(offset, seconds).Replacing();
    }
}
