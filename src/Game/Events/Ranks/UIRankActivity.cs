namespace Petalwheel.Events;

/// <summary>The page of the Crystal Board. Its fifth argument is what a level has just added. The prize is given by itself.</summary>
public sealed class UIRankActivity : RankPage
{
    const int AddedScore = 4;

    [NotCopied] bool isSeen;

    public override void InitData(object?[] objs)
    {
        _changeScore = objs.At(AddedScore, 0);
        base.InitData(objs);
    }

    protected override void OnSeen()
    {
        isSeen = true;
        Finish.GetReward();
    }

    public override void OnHideBegin()
    {
        base.OnHideBegin();
        isSeen = false;
        ServerDataManager.RankInfo.SendQueue();
    }

    protected override void Refresh()
    {
        base.Refresh();
        if (isSeen)
            WhenInFront(Finish.GetReward);
    }
}
