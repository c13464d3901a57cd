using System.Globalization;

namespace Petalwheel.Events;

/// <summary>The race of the server's calendar. Each level with paint is a step.</summary>
public sealed class BallActivityLogic(int typeId) : BaseActivityLogic(typeId), IRace
{
    public override DataAction BIAction => DataAction.ActTouchdown;
    public IReadOnlyList<IRaceGift> Rows => GMTable.Ball.GetAll();
    public string[] Runners => [.. Course.Skip(1)];
    public int GetEndPointLevelNum => int.TryParse(Course.FirstOrDefault(), CultureInfo.InvariantCulture, out var end) ? end : int.MaxValue;
    public int Won => LevelManager.GetActivityLevel(TypeID, ID);
    public bool ShouldShowBallNotifyTip => !Save.BallShowNotifyTip.Contains(ID);

    string? IRace.Chosen { get => Save.BallSelectTextureName; set => Save.BallSelectTextureName = value; }
    string? IRace.Places { get => Save.BallPlayerProcess[ID]; set => Save.BallPlayerProcess[ID] = value ?? ""; }
    string? IRace.Given { get => Save.BallClaimRewardId[ID]; set => Save.BallClaimRewardId[ID] = value ?? ""; }
    int IRace.FirstDayLevels { get => Save.BallFirstDayCompleteLevel[ID]; set => Save.BallFirstDayCompleteLevel[ID] = value; }
    int IRace.LastStep { get; set; }
    int? IRace.Seen { get; set; }

    static StorageUserInfo Save => StorageManager.User;

    /// <summary>The steps to the end, then the runners.</summary>
    string[] Course => Table.string2ArrayString(Config?.ExtraParams);

    public void ConfirmSelectBallTexture(string name)
    {
        Save.BallSelectTextureName = name;
        if (ShouldShowBallNotifyTip)
            Save.BallShowNotifyTip.Add(ID);
    }

    public void EnterLevel() => LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.PalettePlay);

    void IRace.Finish() => ActivityData![FinishSymbol] = Now;

    protected override List<Goods> TakeLeftovers() => ((IRace)this).TakeReached();

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, OnActyLevelFinish);
    }

    /// <summary>Back in the villa the player sees the snail move on.</summary>
    void OnActyLevelFinish(int activity, int won, int next, List<Goods> reward)
    {
        if (activity != ID)
            return;

        ((IRace)this).Step();
        OpenSoon();
    }
}
