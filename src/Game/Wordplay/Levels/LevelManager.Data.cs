using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

// Where levels come from, and what the present one is made of and pays.
public static partial class LevelManager
{
    const string MainSheet = "Word", BonusPath = "GameData/BonusData/Bonus", DailyPath = "LevelData/daily_level/Daily_level_";
    const int PaidStories = 10000, DailyBoards = 90, FirstDailyBoard = 20, MostComboFlowers = 8;
    const int OldestLikelyTime = 100;

    /// <summary>The level sheets in the player's language.</summary>
    public static LevelConfig? Config => Now.Config ??= Res.LoadResource<LevelConfig>(LevelConfig.Folder + (LanguageTool.GetLangType() == LangType.DE ? "Level_DE" : "Level_En"));

    /// <summary>The sheets and word lists have changed.</summary>
    public static void ResetData()
    {
        (Now.Config, Now.Detail, Now.Combo) = (null, null, null);
        (Now.Md5, IsFinishExtraAward) = ("", false);
        Now.ExtraWordsList.Clear();
    }

    /// <summary>The present level's board.</summary>
    public static LevelData CurLevelData => Now.Detail?.LevelData ?? throw new InvalidOperationException("There is no level yet.");

    /// <summary>Tells whether a half solved level is still this one.</summary>
    public static string CurLevelMd5 => Now.Md5;

    /// <summary>What the level pays, coins first.</summary>
    public static List<Goods> Reward => Now.Detail?.Reward ?? [];
    public static Goods? CurCoinAward => Reward.FirstOrDefault();
    public static Goods? CurStarAward => Now.Detail?.Star;

    /// <summary>What there is to gather, and how many.</summary>
    public static Goods? CurCollectGoods => Now.Detail?.Collect;
    public static int CurMaxCollect => CurCollectGoods?.Count ?? 0;

    /// <summary>None in a level without one.</summary>
    public static ComboAward? CurComboAward => Now.Combo;

    /// <summary>The combo award is won.</summary>
    public static bool IsFinishExtraAward { get => Now.IsComboWon; set => Now.IsComboWon = value; }

    /// <summary>Players who came by an advertisement may have levels of their own.</summary>
    static string StorySheet => StorageManager.Account.adPlatform is { Length: > 0 } platform && Config?.Has($"{MainSheet}_{platform}") == true
        ? $"{MainSheet}_{platform}"
        : MainSheet;

    /// <summary>The sheet with the levels of the story or of an event.</summary>
    public static string GetLevelSheet(int type, int id) => (ActivityId)type switch
    {
        ActivityId.Null => StorySheet,
        ActivityId.Halloween => HalloweenActivityLogic.LevelSheet,
        ActivityId.PaidCutScene_1 => Table.PaidCutSceneConfig.Get(1)?.LevelSheet ?? "",
        ActivityId.PaidCutScene_2 => Table.PaidCutSceneConfig.Get(PaidCutscene_2)?.LevelSheet ?? "",
        _ => ActivityManager.Instance.GetActivityLogic(type)?.GetLevelSheet() is { Length: > 0 } chosen ? chosen : GMTable.ActivityConfig.Get(id)?.LevelSheet ?? "",
    };

    /// <summary>The highest level there is; -1 when there are none.</summary>
    public static int GetMaxLevel(int type, int id)
    {
        if (Config is null)
            Log.Error("LevelConfig not find");

        return type == (int)ActivityId.PaidCutScene_2 ? Player.GetPayCutSceneMaxLevels : Config?.GetMaxLevel(GetLevelSheet(type, id)) ?? -1;
    }

    public static LevelGroup? GetActivityLevelGroup() => Config?.GetLevel(GetLevelSheet((int)CurActivityId.Kind, CurActivityId.Run));

    public static void LoadMainLevelData(int level)
    {
        (curLevel, playType) = (level, PlayType.COMMON);
        LoadBaseLevelData(level);
    }

    public static void LoadActivityLevelData(int level)
    {
        (curLevel, playType) = (level, PlayType.ACTIVITY);
        LoadBaseLevelData(level);
    }

    /// <summary>Makes a level the present one, from the sheet of the story or of the event that is played.</summary>
    public static void LoadBaseLevelData(int level)
    {
        if (GetActivityLevelGroup()?.GetLevelDetail(level) is { } detail)
            SetCurLevelAward(detail);
        else
            Now.Detail = null;
    }

    public static void SetCurLevelAward(LevelDetail detail)
    {
        Now.Detail = detail;
        Now.Md5 = detail.md5;
        Now.Combo = detail.ComboNum < 1 ? null : new ComboAward(detail.ComboNum, detail.ComboReward);
    }

    /// <summary>A word that is missing on the board that is played, to invite the player back with. Empty where no board would wait as it was left.</summary>
    public static string GetNotifyWord() => (CurBasePlay as BasePlay)?.WaitingWord ?? "";

    /// <summary>Whether a word in capitals is one that no board needs but that players may find.</summary>
    public static bool IsBonusWord(string word)
    {
        LoadBonusWords();
        return SROptions.Current.TestExtraWord || Now.ExtraWordsList.Contains(word);
    }

    /// <summary>Counts a new bonus word and gives what it earns: something after so many of them, and the last reward again and again.</summary>
    public static List<Goods>? AddExtraWordCount()
    {
        var (count, sum) = (++Player.ExtraWordCount, 0);
        var stages = Table.ExtraWordAward.GetAll();
        foreach (var stage in stages)
        {
            sum += stage.BonusNumber;
            if (sum >= count)
                return sum == count ? stage.Award : null;
        }

        return stages.LastOrDefault() is { BonusNumber: > 0 } last && (count - sum) % last.BonusNumber == 0 ? last.Award : null;
    }

    /// <summary>The flowers for the last of so many words in a row.</summary>
    public static int CalcComboFlower(int combo) =>
        combo < 2 ? 0 : (int)Math.Min(Math.Pow(Table.GameConst.comboAwardFlowerParam, combo - 2), MostComboFlowers);

    /// <summary>Today's board. After the last one comes the first again.</summary>
    public static void LoadDailyLevelData()
    {
        var days = (GameLoop.Current.Clocks.Device.LocalDateTime.Date - new DateTime(2019, 1, 1)).Days;
        playType = PlayType.DAILY_PUZZLE;
        curLevel = Math.Max(0, days + FirstDailyBoard) % DailyBoards;
        SetCurLevelAward(new LevelDetail
        {
            _id = curLevel,
            _levelLayout = Res.LoadResource<string>(DailyPath + curLevel.ToString()) ?? "",
        });
    }

    static void LoadBonusWords()
    {
        if (Now.ExtraWordsList.Count > 0)
            return;

        foreach (var word in JsonTree.Parse(Res.LoadResource<string>(BonusPath)))
            Now.ExtraWordsList.Add(word.Text.ToUpperInvariant());
    }
}
