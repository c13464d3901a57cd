namespace Petalwheel.Wordplay;

/// <summary>Everything that helps in a level. What the player has not come to yet is not there.</summary>
public sealed class SkillController : Component
{
    [Bind("HintForFilm")] public HintForFilm? HintForFilm = null;

    /// <summary>A level begins.</summary>
    public void InitData(IBasePlay playWord)
    {
        BaseHint.curId = 0;
        var hints = Object.GetAllBelow<BaseHint>();
        foreach (var hint in hints)
        {
            hint.Object.Active = hint.IsOpen;
            if (hint.IsOpen)
                hint.InitData(playWord);
        }

        HintForFilm?.InitData(playWord, [.. hints.OfType<CellHint>().Where(static hint => hint.IsOpen)]);
        Object.GetBelow<WatchVideo>()?.InitData(DataManager.userInfo.Level > Table.UnlockConfig.WatchVideo_Open_Level);
    }
}
