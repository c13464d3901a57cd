namespace Petalwheel.Wordplay;

/// <summary>Everything that helps in a level. What the player has not come to yet is not there.</summary>
public sealed class SkillController : Component
{
    /// <summary>Sits on the hint that a film would bring.</summary>
    [Bind("AdTip")] public HintForFilm? AdTip = null;

    /// <summary>Where words climb.</summary>
    [Bind("GoBack")] public GoBack? GoBackHint = null;
    [Bind("AddStep")] public AddStep? AddStepHint = null;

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

        AdTip?.InitData(playWord, [.. hints.OfType<CellHint>().Where(static hint => hint.IsOpen)]);
        Object.GetBelow<WatchVideo>()?.InitData(DataManager.userInfo.Level > Table.UnlockConfig.WatchVideo_Open_Level);
    }
}
