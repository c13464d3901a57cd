/*
 * Lists explained words in pages of twelve and shows the meaning of the chosen one below, itself
 * broken into pages. Open asks for the meanings first and Show then builds the screen: word pages,
 * height, first word, page. A click on a word goes through OnWordClick, which lays out its meaning
 * anew and resets the buttons. The state shared by these steps is curWord, curPage and
 * explainPages. Reports go to the server, and those it accepts are stored so that they are known
 * the next time.
 */
namespace Petalwheel.Wordplay;

/// <summary>Explains the words that were found in a level. A word that should not be in the game can be reported.</summary>
public sealed partial class UIDictionarys : BaseUI
{
    const int OnPage = 12, InRow = 3;

    /// <summary>The longest meaning that has room on one page, what is above and below its text, and all else on the screen but the words.</summary>
    const float TallestMeaning = 440, AroundText = 56, AroundAll = 242, Dots = 26;

    const string ReportedWords = "SensitiveWordReportSymbol", ReportKey = "QSensitiveWord";

    [Bind("Bg")] SceneObject ground = null!;
    [Bind("Bg/Words")] CommonPageView pageView = null!;
    [Bind("Bg/Words/Viewport/Content")] SceneObject content = null!;
    [Bind("Bg/Words/Page")] SceneObject gridItemObj = null!;
    [Bind("Bg/Words/Word")] SceneObject wordTxtClone = null!;
    [Bind("Bg/Meaning/Dots")] SceneObject pagePointParent = null!;
    [Bind("Bg/Meaning/Dots/Dot")] SceneObject pagePoint = null!;
    [Bind("Bg/Meaning")] SceneObject meaning = null!;
    [Bind("Bg/Meaning/Text")] Text explainTxt = null!;
    [Bind("Bg/Meaning/Last")] SceneObject lastBtnObj = null!;
    [Bind("Bg/Meaning/Next")] SceneObject nextBtnObj = null!;
    [Bind("Bg/Report")] SceneObject reportBtn = null!;
    [Bind("Bg/Report/Text")] Text reportText = null!;

    /// <summary>Behind the word that is explained, and behind the others.</summary>
    public Sprite? selectSprite, unSelectSprite;

    /// <summary>
    /// Kept in the order of the grid, so that a word's index divided by OnPage is its page.
    /// </summary>
    [NotCopied] readonly List<(string Word, Picture Face)> words = [];
    [NotCopied] readonly List<Toggle> pagePointList = [];
    [NotCopied] readonly List<string> explainPages = [];

    /// <summary>
    /// Must hold an entry for each listed word, since OnWordClick looks it up without a check.
    /// </summary>
    [NotCopied] Dictionary<string, WordExplainData> wordExplainList = [];
    [NotCopied] List<string> findExtraWords = [], reported = [];
    [NotCopied] string curWord = "";
    [NotCopied] int curPage;

    /// <summary>Looks words up and opens with them. The word to begin with is the last one unless it is named.</summary>
    public static void Open(List<string> found, List<string> bonusWords, string word = "", Action? whenFound = null) => RequestWordExplain(found, explained =>
    {
        // Reached only when at least one word has a meaning. Otherwise RequestWordExplain shows a
        // message at most, and neither whenFound nor the screen follows.
        whenFound?.Invoke();
        UIManager.Instance.ShowUI<UIDictionarys>(UIModuleEnum.UIDictionarys, screen => screen.Show(explained, bonusWords, word), Const.LevelUIPath);
    });

    public void Show(Dictionary<string, WordExplainData> explained, List<string> bonusWords, string word)
    {
        (wordExplainList, findExtraWords) = (explained, bonusWords);
        reported = Utils.DeserializeObjectFromPrefs<List<string>>(ReportedWords) ?? [];
        FillPages([.. explained.Keys]);
        // Needs the words from FillPages for its rows, and leaves the last measured meaning in
        // explainTxt, which is why that is cleared next.
        FitHeight();
        explainTxt.Value = "";
        lastBtnObj.Active = nextBtnObj.Active = reportBtn.Active = false;
        if (words.Count == 0)
            return;

        // A word that is not listed has index -1, which is raised to 0 and so opens the first
        // word. This call also sets curWord, which the page is worked out from below.
        OnWordClick(word == "" ? words[^1].Word : words[Math.Max(0, IndexOf(word))].Word);
        pageView.InitPage();
        pageView.TurnToPage(GetPageNum(curWord), immediately: true);
    }

    protected override void OnAwake() => pageView.OnPageChanged = PageChanged;

    void FillPages(List<string> all)
    {
        // Copied to an array first, so that destroying the objects does not disturb the sequence
        // being walked.
        foreach (var old in content.Children.Concat(pagePointList.ConvertAll(static point => point.Object)).ToArray())
            old.DestroyNow();

        words.Clear();
        pagePointList.Clear();
        foreach (var onPage in all.Chunk(OnPage))
        {
            SetGridItem(onPage);
            // Each page gets a dot, even a single one, so that dots and pages share their index.
            // They are shown from 13 words on.
            SetPagePoint(isShown: all.Count > OnPage);
        }
    }

    /// <summary>As high as its words and the longest of their meanings need, so that it stays so from word to word.</summary>
    void FitHeight()
    {
        // Rounds up to whole rows: 7 words need (7 + 2) / 3 = 3. More than 12 count as 12, which
        // is 4 rows, as the rest lies on other pages.
        var (rows, grid) = ((Math.Min(words.Count, OnPage) + InRow - 1) / InRow, gridItemObj.Get<Grid>()!);
        var longest = wordExplainList.Values.Select(HeightOf).DefaultIfEmpty().Max();
        // A longest text of 300.2 gives 301 + 56 = 357. One of 500 is held at 440, and LayOut
        // spreads it over pages.
        meaning.Box.Height = Math.Min(TallestMeaning, MathF.Ceiling(longest) + AroundText);
        ground.Box.Height = AroundAll + rows * (grid.Cell.Y + grid.Gap.Y) + (words.Count > OnPage ? Dots : 0) + meaning.Box.Height;

        float HeightOf(WordExplainData data)
        {
            // Measured in the real label, with the same pieces that LayOut uses, so that font and
            // width are those of the screen.
            explainTxt.Value = string.Concat(SpellWordExplains(data)).TrimEnd('\n');
            return explainTxt.PreferredHeight;
        }
    }

    void SetGridItem(string[] onPage)
    {
        var page = gridItemObj.Copy(content);
        page.Active = true;
        foreach (var word in onPage)
            words.Add((word, CreateWordTxtCom(word, page)));
    }

    void SetPagePoint(bool isShown)
    {
        var point = pagePoint.Copy(pagePointParent);
        point.Active = isShown;
        pagePointList.Add(point.Get<Toggle>()!);
    }

    int IndexOf(string word) => words.FindIndex(entry => entry.Word == word);

    int GetPageNum(string word) => IndexOf(word) / OnPage;

    Picture CreateWordTxtCom(string word, SceneObject page)
    {
        var thing = wordTxtClone.Copy(page);
        thing.Active = true;
        // The word joins the list only after this method returns, hence the + 1. Numbers run on
        // across pages: the second page begins with 13.
        thing.Child<Text>("Text")!.Value = $"{words.Count + 1}. {word}";
        thing.Get<Button>()!.Clicked += () => OnWordClick(word);
        return thing.Get<Picture>()!;
    }

    void PageChanged(int page)
    {
        for (var i = 0; i < pagePointList.Count; i++)
            pagePointList[i].IsOn = i == page;
    }

    void OnWordClick(string word)
    {
        // Set first, because RefreshSensitiveWordState reads it at the end.
        curWord = word;
        foreach (var (listed, face) in words)
        {
            var isChosen = listed == word;
            var text = face.Object.Child<Text>("Text")!;
            face.Sprite = isChosen ? selectSprite : unSelectSprite;
            (text.Color, text.HasOutline) = (Loop.Assets.Theme.Color(isChosen ? "cream" : "ink"), isChosen);
        }

        // Has to come before SetPageContent, which reads the pages made here.
        LayOut(wordExplainList[word]);
        SetPageContent(0);
        RefreshSensitiveWordState();
    }

    /// <summary>Breaks the meanings into pages that fit.</summary>
    void LayOut(WordExplainData data)
    {
        explainPages.Clear();
        var page = "";
        foreach (var piece in SpellWordExplains(data))
        {
            // Tries the page with one more piece in the label itself; SetPageContent later
            // replaces this trial text.
            explainTxt.Value = (page + piece).TrimEnd('\n');
            // A piece that is too tall even alone still goes on an empty page, so no blank page is
            // made before it.
            if (page != "" && explainTxt.PreferredHeight > explainTxt.Box.Height)
            {
                AddPageExplain(page);
                page = "";
            }

            // A token carries a space in front, which is dropped where it begins a page.
            page += page == "" ? piece.TrimStart() : piece;
        }

        // What is left over becomes the last page, so there is at least one for SetPageContent(0).
        AddPageExplain(page);
    }

    void AddPageExplain(string page) => explainPages.Add(page.TrimEnd('\n'));

    /// <summary>
    /// Yields the pieces between which a page may break. Each closes the tags it opens, so a break
    /// never leaves one open. The meaning "to make" of kind verb comes as "1. (verb)", " to", "
    /// make" and a line break, with the kind coloured.
    /// </summary>
    static IEnumerable<string> SpellWordExplains(WordExplainData data)
    {
        yield return $"<size=40><color=#B02F58>{data.Word}</color></size>\n";
        foreach (var (number, (text, kind)) in data.ExplainList.Index())
        {
            yield return $"{number + 1}. <color=#7E526D>({kind})</color>";
            foreach (var token in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                yield return " " + token;

            yield return "\n";
        }

        if (data.Attribution != "")
            yield return $"<size=20><color=#7E526D>{data.Attribution}</color></size>";
    }

    /// <summary>
    /// The page must lie within explainPages. Hiding the button for going back on the first page
    /// and the one for going on at the last keeps paging in that range.
    /// </summary>
    void SetPageContent(int page)
    {
        curPage = page;
        explainTxt.Value = explainPages[curPage];
        reportBtn.Active = curPage == 0;
        lastBtnObj.Active = curPage > 0;
        nextBtnObj.Active = curPage < explainPages.Count - 1;
    }

    void TurnPage(int way) => SetPageContent(curPage + way);

    void OnClickReport()
    {
        if (reported.Contains(curWord))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Reported"), isShowLock: true);
            return;
        }

        // Held apart from curWord, which may be another word by the time the reply comes.
        var word = curWord;
        UIManager.Instance.NetMask(true, ReportKey);
        // Only a reply whose code is the number 0 counts as taken; a missing code or a failed
        // request ends in the failure message.
        HttpRequestTool.SendMessage(new SensitiveWordBody(word), text => Answer(JsonTree.Parse(text)["code"] is { IsNumber: true, Int: 0 }), _ => Answer(false));

        void Answer(bool isTaken)
        {
            UIManager.Instance.NetMask(false, ReportKey);
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(isTaken ? "Report_Text" : Failure));
            if (!isTaken)
                return;

            reported.Add(word);
            Utils.SerializeObjectToPrefs(ReportedWords, reported);
            // Goes by the word shown now, which need not be the one just reported.
            RefreshSensitiveWordState();
        }
    }

    void RefreshSensitiveWordState() => reportText.Value = LanguageTool.Get(reported.Contains(curWord) ? "Button_Reported" : "Button_Report");

    void OpenExtraWords()
    {
        Hide();
        // The found words are passed on as the keys of the explanations, so those without a
        // meaning are not among them.
        UIExtraWord.Open(findExtraWords, [.. wordExplainList.Keys]);
    }
}
