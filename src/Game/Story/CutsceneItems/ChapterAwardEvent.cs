namespace Petalwheel.Story;

/// <summary>The chapter is finished: a wheel brings a gift for it.</summary>
public sealed class ChapterAwardEvent : ScreenHold
{
    protected override BaseUI? Open() => DataManager.chapterAwardInfo.GetActiveAwards() is [.., var task] ? UIManager.Instance.ShowUI(UIModuleEnum.UIDailyNews, task) : null;
}
