/*
 * Pins down how Table reads its JSON: on first use, kept until Table.Clear, and forgiving towards
 * bad cells. Write puts small files into the assets of a GameLoop, the tests ask Table for rows,
 * and Listen gathers what is logged as an error on the way. Table and the log are static, so each
 * test starts with Table.Init and takes its listener away at the end.
 */
using Petalwheel.Tables;

namespace Petalwheel.Tests.Tables;

public sealed class TableTests : IDisposable
{
    readonly GameLoop loop = new();
    readonly List<string> errors = [];

    /// <summary>
    /// Listening starts before Init, so an error raised while the tables are set up is caught too.
    /// </summary>
    public TableTests()
    {
        Log.Book.Written += Listen;
        Table.Init();
    }

    /// <summary>
    /// The log outlives this instance; a listener left behind would go on collecting the errors of
    /// later tests.
    /// </summary>
    public void Dispose()
    {
        Log.Book.Written -= Listen;
        loop.Dispose();
    }

    [Fact]
    public void Rows_are_read_once_in_file_order_and_the_first_of_equal_ids_wins()
    {
        // Id 3 occurs twice. The first row, "c", stays, the later one is logged and dropped, and
        // the order remains 3, 1 as in the file. The chain through Next skips the dropped row as
        // well.
        Write("TableJsons/Goods", """[{"Id":3,"Name":"c","Type":1},{"Id":1,"Name":"a"},{"Id":3,"Name":"again"}]""");

        Assert.Equal("c", Table.Goods.Get(3)!.Name);
        Assert.Null(Table.Goods.Get(2));
        Assert.Equal([3, 1], Table.Goods.GetAll().Select(goods => goods.Id));
        Assert.Equal("a", Table.Goods.Head()!.Next!.Name);
        Assert.Null(Table.Goods.Head()!.Next!.Next);
        Assert.Equal(["TableJsons/Goods id duplicate :3"], errors);

        // A changed file alone has no effect, and the count stays 2; after Clear the next access
        // reads the now empty table.
        Write("TableJsons/Goods", "[]");
        Assert.Equal(2, Table.Goods.Count());
        Table.Clear();
        Assert.Null(Table.Goods.Head());
    }

    /// <summary>
    /// Quoted words are trimmed and read without regard to case. A bare 0 counts as true, while an
    /// empty text and null count as false.
    /// </summary>
    [Theory]
    [InlineData("true", true)]
    [InlineData("\" False \"", false)]
    [InlineData("0", true)]
    [InlineData("\"\"", false)]
    [InlineData("null", false)]
    public void A_yes_or_no_cell_reads_as_written(string cell, bool expected)
    {
        // With two dollar signs, single braces are plain JSON and only the double ones insert the
        // cell. The quoted "7.9" goes into a whole number and is cut to 7, not rounded.
        Write("TableJsons/MapRoom", $$"""[{"Id":"Hall","IsOpen":{{cell}},"num":"7.9"}]""");

        Assert.Equal(expected, Table.MapRoom.Get("Hall")!.IsOpen);
        Assert.Equal(7, Table.MapRoom.Get("Hall")!.num);
    }

    [Fact]
    public void Packed_cells_forgive_what_they_can()
    {
        // These pass without an error: x becomes 0, an empty part is kept, a pair with three parts
        // becomes 0 and 0, a trailing comma yields one more triangle, and a third part in a
        // dictionary entry is ignored.
        Assert.Equal([1, 2, 0], Table.string2ArrayInt("1, 2,x"));
        Assert.Equal(["a", "", "b"], Table.string2ArrayString("a,,b"));
        Assert.Equal((0, 0), (Table.string2Int2("3:4:5").field1, Table.string2Int2("3:4:5").field2));
        Assert.Equal(2, Table.string2List_Triangle_int_int_int("1:2:3,").Count);
        Assert.Equal("b", Table.string2Dic_string_string("a:b:c")["a"]);
        Assert.Empty(errors);

        // Of equal keys the last wins, so 1 gives 5. The entry without a value and the triangle
        // with an x still return a result, but log two errors between them. A key that is no
        // number throws.
        Assert.Equal(5, Table.string2Dic_int_int("1:2,1:5,3")[1]);
        Assert.Equal(3, Table.string2Triangle_int_int_int("1:x:3").Item);
        Assert.Equal(2, errors.Count);
        Assert.Throws<FormatException>(() => Table.string2Dic_int_int("a:1"));
    }

    [Fact]
    public void The_variant_of_the_install_channel_comes_first()
    {
        Write("TableJsons/Goods", """[{"Id":1,"Name":"plain"}]""");
        Write("TableJsons/Goods_sea", """[{"Id":1,"Name":"sea"}]""");
        Write("TableJsons/Goods_sea_9", """[{"Id":1,"Name":"sea 9"}]""");

        StorageManager.Instance.Init();
        var names = new List<string>();
        // An id without a channel is ignored, and an unknown channel falls back to the plain file.
        // Clear is needed in each round, or the first variant read would be kept.
        foreach (var channel in ((string, string)[])[("", "9"), ("sea", ""), ("sea", "9"), ("hill", "1")])
        {
            (StorageManager.Account.adChannel, StorageManager.Account.adChannelID) = channel;
            Table.Clear();
            names.Add(Table.Goods.Get(1)!.Name);
        }

        Assert.Equal(["plain", "sea", "sea 9", "plain"], names);
    }

    [Theory]
    [InlineData("Task_12", "Lang_Task")]
    [InlineData("TASK_12", "Lang_Task")]
    [InlineData("Hello", "Lang_0")]
    [InlineData("Dialog_25000_1", "Lang_3")]
    [InlineData("Dialog_35000", "Lang_0")]
    [InlineData("Dialog_x", "Lang_1")]
    [InlineData("Story_120005", "Story0012")]
    [InlineData("Story_x", "Lang_0")]
    public void A_text_is_looked_for_where_its_key_says(string key, string file)
    {
        // The main file is empty, so the text can come only from the file that the key points to.
        // German has no column here and gets the English text; an unknown key comes back as
        // itself.
        Write("TableJsons/Language", "[]");
        Write("TableJsons/Language/" + file, $$"""[{"Id":"{{key}}","EN":"Hello","CHA":"你好"}]""");

        Assert.Equal("你好", Table.Language.GetTxt(key, LangType.CHN));
        Assert.Equal("Hello", Table.Language.GetTxt(key, LangType.DE));
        Assert.Equal("Mail_9", Table.Language.GetTxt("Mail_9", LangType.EN));
        Assert.Equal("Hello", Table.Language.GetTxt(key, LangType.EN));
    }

    [Fact]
    public void A_broken_file_is_one_error_and_an_empty_table()
    {
        Write("TableJsons/Goods", "[{");

        // Both calls meet the broken file, yet one error is logged: the failure is remembered as
        // an empty table.
        Assert.Null(Table.Goods.Get(3));
        Assert.Empty(Table.Goods.GetAll());
        Assert.StartsWith("TableJsons/Goods is not JSON", Assert.Single(errors), StringComparison.Ordinal);
    }

    [Fact]
    public void Looking_something_up_takes_no_memory()
    {
        Write("TableJsons/Goods", """[{"Id":3,"Name":"c"}]""");
        Write("TableJsons/MapObj", """[{"Id":"Lamp","SkinId":2}]""");
        Write("TableJsons/Language", "[]");
        Write("TableJsons/Language/Lang_0", """[{"Id":"Hello_you","EN":"Hello"}]""");
        Write("TableJsons/Language/Lang_Task", """[{"Id":"Task_1","EN":"Paint"}]""");
        Write("TableJsons/GameConst", """{"defaultCoin":200}""");

        // The first turn reads the files and does allocate, so the smallest of 100 turns counts.
        // The measurement ends before Assert.Equal, whose own memory is thus left out.
        var least = long.MaxValue;
        for (var turn = 0; turn < 100; turn++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var found = Table.Goods.Get(3)!.Name.Length + Table.MapObj.Get("Lamp")!.SkinId + Table.GameConst.defaultCoin
                + Table.Language.GetTxt("Hello_you", LangType.EN).Length + Table.Language.GetTxt("Task_1", LangType.EN).Length;
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            Assert.Equal(1 + 2 + 200 + 5 + 5, found);
        }

        Assert.Equal(0, least);
    }

    [Fact]
    public void A_record_keeps_its_values_until_it_is_read_again()
    {
        Write("TableJsons/GameConst", """{"defaultCoin":200,"ComboFlower":0.05}""");
        Assert.Equal((200, 0.05f), (Table.GameConst.defaultCoin, Table.GameConst.ComboFlower));

        // The second text lacks ComboFlower. After Clear it reads 0 and not the earlier 0.05, so
        // nothing is carried over from the old record.
        Write("TableJsons/GameConst", """{"defaultCoin":300}""");
        Assert.Equal(200, Table.GameConst.defaultCoin);
        Table.Clear();
        Assert.Equal((300, 0), (Table.GameConst.defaultCoin, Table.GameConst.ComboFlower));
    }

    /// <summary>
    /// Takes the path without its extension, as Table names it in its messages. Adding a path again
    /// replaces its text.
    /// </summary>
    void Write(string path, string text) => loop.Assets.Add(path + ".json", text);

    void Listen(LogLine line)
    {
        if (line.Kind >= LogKind.Error)
            errors.Add(line.Message);
    }
}
