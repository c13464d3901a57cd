namespace Petalwheel.Wordplay;

// Asks the server what words mean, each of them once while the game runs.
public sealed partial class UIDictionarys
{
    const string Failure = "Download_Conten02", AskKey = "QWordSearch";

    /// <summary>What was asked before; none for a word without a meaning.</summary>
    static readonly LoopLocal<Dictionary<string, WordExplainData?>> wordExplainCacheList = new(static () => []);

    /// <summary>
    /// Calls back with the words that have a meaning, as far as they are known when the server does not answer. Whoever taps or presses Escape meanwhile does
    /// not want to know any more.
    /// </summary>
    public static void RequestWordExplain(List<string> words, Action<Dictionary<string, WordExplainData>> callback)
    {
        var unknown = words.Distinct().Where(static word => !wordExplainCacheList.Value.ContainsKey(word)).ToList();
        if (unknown.Count == 0)
        {
            Answer();
            return;
        }

        UIManager.Instance.NetMask(true, AskKey);
        var patience = UIManager.Instance.Run(WaitForImpatience());
        HttpRequestTool.SendMessage(new WordDicBody(string.Join(',', unknown).ToLowerInvariant()), Read, Fail, new Header(Header.Sign()), needSession: false);

        void Read(string text)
        {
            var explained = ParseNetData(text);
            foreach (var word in explained is null ? [] : unknown)
                wordExplainCacheList.Value[word] = explained!.GetValueOrDefault(word);

            End(isAnswered: explained is not null);
        }

        void Fail(string error)
        {
            DebugUtil.LogError("The dictionary does not answer: " + error);
            End(isAnswered: false);
        }

        void End(bool isAnswered)
        {
            if (patience.IsDone)
                return;

            patience.Stop();
            UIManager.Instance.NetMask(false, AskKey);
            if (!isAnswered)
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get(Failure));

            if (isAnswered || words.Exists(static word => wordExplainCacheList.Value.GetValueOrDefault(word) is not null))
                Answer();
        }

        void Answer()
        {
            var known = words.Distinct().Where(static word => wordExplainCacheList.Value.GetValueOrDefault(word) is not null).ToDictionary(static word => word, static word => wordExplainCacheList.Value[word]!);
            if (known.Count > 0)
                callback(known);
            else
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Dictionary_None"));
        }
    }

    static IEnumerator<Wait> WaitForImpatience()
    {
        var loop = GameLoop.Current;
        yield return Wait.Frame;
        yield return Wait.Until(() => loop.Pointer.WentDown || loop.Keys.WentDown(Key.Escape));

        UIManager.Instance.NetMask(false, AskKey);
    }

    /// <summary>The words of a reply, in capitals; none when it failed.</summary>
    internal static Dictionary<string, WordExplainData>? ParseNetData(string text)
    {
        var reply = JsonTree.Parse(text);
        if (reply["code"].Int != 0 || !reply["data"].IsList)
            return null;

        Dictionary<string, WordExplainData> explained = [];
        foreach (var entry in reply["data"])
        {
            var data = new WordExplainData(entry["word"].Text.ToUpperInvariant(), entry["by"].Text);
            foreach (var meaning in entry["def"])
                data.AddExplain(meaning["txt"].Text, meaning["pos"]["name"].Text);

            explained.TryAdd(data.Word, data);
        }

        return explained;
    }
}
