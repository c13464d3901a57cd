namespace Petalwheel.Wordplay;

/// <summary>A screen on which a level is played. The level manager fills it with its level and starts it.</summary>
public interface IBasePlay
{
    /// <summary>The event's kind and number; (0, 0) in the villa's own story.</summary>
    Int2 ActivityId { get; set; }

    /// <summary>Under which number this kind of levels is kept and reported.</summary>
    int StatId => ActivityId.Run;

    /// <summary>The winner may play the level again.</summary>
    bool IsShowReplay { get; set; }

    /// <summary>None for an ordinary level.</summary>
    TableLevelDegree? CurLevelDifficulty { get; set; }

    /// <summary>What reports of goods won or spent here say about their place.</summary>
    Dictionary<string, string> BIAction { get; set; }

    /// <summary>What the dictionary button of the win screen does.</summary>
    Action? GameWinDicClick { get; set; }

    /// <summary>Builds the board of the level that the level manager has made current.</summary>
    void Startup();

    /// <summary>Leaves without a win.</summary>
    void ExitLevel();

    /// <summary>Whether the board or the bonus list has this word.</summary>
    bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null);

    /// <summary>Solves the next word by itself.</summary>
    void AutoPlay();

    /// <summary>The level's scene is taken down.</summary>
    void Release();

    void Replay();
    int GetCurLevel();
    void OpenHelp();
}
