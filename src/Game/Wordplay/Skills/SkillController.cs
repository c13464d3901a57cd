namespace Petalwheel.Wordplay;

/// <summary>Everything that helps in a level. What the player has not come to yet is not there.</summary>
public sealed class SkillController : Component
{
    /// <summary>A level begins.</summary>
    public void InitData(IBasePlay playWord)
    {
        BaseHint.curId = 0;
        foreach (var hint in Object.GetAllBelow<BaseHint>())
        {
            hint.Object.Active = hint.IsOpen;
            if (hint.IsOpen)
                hint.InitData(playWord);
        }

        Object.GetBelow<WatchVideo>()?.InitData(DataManager.userInfo.Level > Table.UnlockConfig.WatchVideo_Open_Level);
    }
}
