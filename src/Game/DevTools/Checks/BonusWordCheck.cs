namespace Petalwheel.DevTools;

/// <summary>Compares the list of bonus words with the dictionary of the server, which explains them to players.</summary>
static class BonusWordCheck
{
    const int Step = 20;

    public static IReadOnlyList<string> AllWords => [.. JsonTree.Parse(Res.LoadResource<string>("GameData/BonusData/Bonus")).Select(static word => word.Text)];

    /// <summary>Asks for a few words at a time, one request after the other. A group without an answer is told and left out.</summary>
    public static IEnumerator<Wait> CheckExtraWord(IReadOnlyList<string> answers)
    {
        List<string> result = [];
        foreach (var (number, words) in answers.Chunk(Step).Index())
        {
            var (index, isAnswered) = (number * Step, false);
            HttpRequestTool.SendMessage(new WordDicBody(string.Join(',', words)), Read, Fail, new Header(Header.Sign()), needSession: false);
            yield return Wait.Until(() => isAnswered);

            void Read(string text)
            {
                var known = JsonTree.Parse(text)["data"].Select(static entry => entry["word"].Text.Trim().ToLowerInvariant()).ToHashSet();
                if (words.Distinct().Where(word => !known.Contains(word)).ToArray() is { Length: > 0 } missing)
                    result.Add($"{index}单词{string.Join(',', missing)}无法查询");

                isAnswered = true;
            }

            void Fail(string error)
            {
                Log.Error($"{index}查询失败");
                isAnswered = true;
            }
        }

        Log.Info("<color=#9400D3>查询结束</color>");
        result.ForEach(static line => Log.Error(line));
    }
}
