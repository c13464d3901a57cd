using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Words are painted into the rows of a list, and each fills a part of its glass.</summary>
public abstract class PaletteRowsPlay : PalettePlayBase
{
    const int MostSeen = 6;
    const float Padding = 18, ScrollSeconds = 0.2f;

    [Bind("UILayer/WordArea/Board")] ScrollArea scroll = null!;
    [Bind("UILayer/WordArea/Board/Viewport/Content")] SceneObject wordAreaContent = null!;
    [Bind("UILayer/WordArea/Word")] PaletteWord wordClone = null!;

    [NotCopied] protected readonly List<PaletteWord> Words = [];

    /// <summary>The next row to be painted.</summary>
    protected int CurIndex => wordinfo.Count;

    public override void Release()
    {
        base.Release();
        Words.ForEach(static row => row.Object.DestroyNow());
        Words.Clear();
    }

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

    protected override PaletteWord? PlaceOf(string word) => Words.Find(row => row.Info?.word == word);

    protected PaletteWord AddRow()
    {
        var row = wordClone.Object.Copy(wordAreaContent).Get<PaletteWord>()!;
        row.Object.Active = true;
        row.Clicked = ClickDic;
        Words.Add(row);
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
