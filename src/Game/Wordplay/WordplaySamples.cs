/*
 * Opens the screens for bonus words, level tips and the dictionary with fixed words and counts.
 * Whatever a screen reads from the player's data is set before it opens. The dictionary is filled
 * by hand and shown directly, so no request goes to the server.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>Screens around a level with something in them.</summary>
static class WordplaySamples
{
    static readonly List<string> found =
        ["GARDEN", "RANGE", "DEAR", "DEN", "READ", "GRAND", "NEAR", "AGED", "DRAG", "GEAR", "RAGE", "DARE", "ANGER"], bonus = ["ERA", "RAN", "NAG", "DANGER"];

    [Sample("UIExtraWord")]
    static void BonusWords()
    {
        DataManager.userInfo.ExtraWordCount = 9;
        UIExtraWord.Open(bonus, found);
    }

    [Sample("UIShowExtraWordAward")]
    static void JarIsFull()
    {
        UICommonLogic.Instance.Init();
        DataManager.userInfo.Level = 20;
        // Takes the award of the first row and gives it before the screen opens, in the same order
        // as ExtraBtnInfo.ExtraAnswer, since the screen is handed goods that are already the
        // player's.
        var award = Table.ExtraWordAward.GetAll()[0].Award;
        DataManager.userInfo.Give(award, Const.FormatAction(DataAction.Bouns));
        UIShowExtraWordAward.Open(award);
    }

    [Sample("UIEnterLevelExtraWordTip")]
    static void Jar() => UIManager.Instance.ShowUI(UIModuleEnum.UIEnterLevelExtraWordTip);

    [Sample("UIEnterLevelFlowerTip")]
    static void Blossoms() => UIManager.Instance.ShowUI(UIModuleEnum.UIEnterLevelFlowerTip);

    [Sample("UIDictionarys")]
    static void Dictionary()
    {
        // Each word gets an entry, because the screen looks up every word it lists. Only ANGER
        // gets meanings; the others show their heading and the attribution.
        var explained = found.ToDictionary(static word => word, static word => new WordExplainData(word, "WordNet 3.1, Princeton University"));
        var danger = explained["ANGER"];
        danger.AddExplain("the strong feeling that you have when something unfair or unkind has happened", "noun");
        danger.AddExplain("to make somebody feel this", "verb");
        UIManager.Instance.ShowUI<UIDictionarys>(UIModuleEnum.UIDictionarys, screen => screen.Show(explained, bonus, ""), Const.LevelUIPath);
    }
}
