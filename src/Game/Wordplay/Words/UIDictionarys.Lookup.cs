namespace Petalwheel.Wordplay;

// Asks the server what words mean, each of them once while the game runs.
public sealed partial class UIDictionarys
{
    const string Failure = "Download_Conten02", AskKey = "QWordSearch";

    static readonly Dictionary<string, WordExplainData> wordExplainCacheList = [];

    static UIDictionarys() => Managers.Forgotten += wordExplainCacheList.Clear;

    /// <summary>Calls back with the words that have a meaning, those known before first. It does not when the server cannot be reached.</summary>
    public static void RequestWordExplain(List<string> words, Action<Dictionary<string, WordExplainData>> callback)
    {
        var known = words.Distinct().Where(wordExplainCacheList.ContainsKey).ToDictionary(static word => word, static word => wordExplainCacheList[word]);
        var unknown = words.Distinct().Where(word => !known.ContainsKey(word)).ToList();
        if (unknown.Count == 0)
        {
            callback(known);
            return;
        }

        UIManager.Instance.NetMask(true, AskKey);
        HttpRequestTool.SendMessage(new WordDicBody(string.Join(',', unknown).ToLowerInvariant()), Read, Fail, new Header(Header.Sign()), needSession: false);

        void Read(string text)
        {
            UIManager.Instance.NetMask(false, AskKey);
            if (ParseNetData(text) is not { } explained)
                return;

            foreach (var (word, data) in explained)
                known.TryAdd(word, wordExplainCacheList[word] = data);

            if (known.Count > 0)
                callback(known);
            else
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Dictionary_None"));
        }

        static void Fail(string error)
        {
            UIManager.Instance.NetMask(false, AskKey);
            DebugUtil.LogError("The dictionary does not answer: " + error);
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(Failure));
        }
    }

    /// <summary>The words of a reply, in capitals; none when it failed.</summary>
    internal static Dictionary<string, WordExplainData>? ParseNetData(string text)
    {
        var reply = JsonTree.Parse(text);
        if (reply["code"].Int != 0 || !reply["data"].IsList)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(Failure));
            return null;
        }

        Dictionary<string, WordExplainData> explained = [];
        foreach (var entry in reply["data"])
        {
            var data = new WordExplainData(entry["word"].Text.ToUpperInvariant());
            foreach (var meaning in entry["def"])
                data.AddExplain(meaning["txt"].Text, meaning["pos"]["name"].Text);

            explained.TryAdd(data.Word, data);
        }

        return explained;
    }
}
