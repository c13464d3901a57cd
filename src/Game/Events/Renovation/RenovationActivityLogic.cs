namespace Petalwheel.Events;

/// <summary>
/// A room by design: levels of the event pay paint pots, and these buy furniture in the style of the feast. More of it goes on sale every few days, and
/// enough of it brings a gift, the last of them the finest piece.
/// </summary>
public sealed partial class RenovationActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int PotsDropped = -1, SkinBought = 1, GiftTaken = 2;

    public override DataAction BIAction => DataAction.Renovation;

    /// <summary>Some of its levels are not won yet, though they may have to wait.</summary>
    public bool HasLevels => base.LevelsLeft > 0;

    public override int LevelsLeft => IsOpen ? Math.Min(base.LevelsLeft, LastLevelNow - LevelManager.GetActivityLevel(TypeID, ID)) : 0;

    /// <summary>Each season mixes a paint of its own.</summary>
    public string CurActivityRenovationName =>
        $"{Table.Goods.Get(Table.GoodsId.Renovation)?.Name}_{ID}" is var key && LanguageTool.Get(key) is var name && name != key ? name : CommonUtil.GetItemName(Table.GoodsId.Renovation);

    protected override string EndText => "Activity_Design_Mail_Content";

    static UserInfo Player => DataManager.userInfo;

    /// <summary>What reports say about goods of the event.</summary>
    public Dictionary<string, string> BIRenovation(int actionType, int skinId = 0, int stage = 0) =>
        Const.FormatAction(BIAction, $"{ID}", $"{actionType}", $"{skinId}", $"{(stage == 0 ? CurShowingRewardStageIndex : stage)}");

    /// <summary>Goes to the event's next level. Some of them wait until more is on sale.</summary>
    public void EnterActivityLvl()
    {
        if (TellIfOver())
            return;

        if (CheckCanEnterCurUnlockStageLevel())
            LevelManager.EnterActivityPlay(TypeID, ID, Player.Renovation, PlayType.ACTIVITY);
        else
            UISkinShopItemLockTip.Say(string.Format(LanguageTool.Get("Renovation_Tips"), GetLockLevelRemainDays()), isLocked: false);
    }

    public bool CheckCanEnterCurUnlockStageLevel() => LevelManager.GetActivityLevel(TypeID, ID) < LastLevelNow;

    /// <summary>So many levels can be played while the second stage is closed, so many while the third one is, and so on.</summary>
    int LastLevelNow
    {
        get
        {
            const int firstClosed = 2;
            var caps = Table.string2ArrayInt(Config?.ExtraParams);
            var closed = CurShowCDStageIndex - firstClosed;
            return closed < 0 || closed >= caps.Length ? int.MaxValue : caps[closed];
        }
    }

    public int GetLockLevelRemainDays() =>
        GetAllItemInfos().Find(static piece => piece.CDState == RenoSkinCDState.ShowCD) is { } next ? Math.Max(0, next.CDEndTime - Now) / SystemClock.secondsOfDay + 1 : 1;

    /// <summary>Shows a new piece in the villa, and then the page again. One whose room is not ready waits there.</summary>
    public void OnPlayCutSceneInstallFuniture(GMTableRenovation piece)
    {
        var isNew = !IsCutScenePlayed(piece.Id);
        UpdateNodeFinishData(piece);
        var isBuilt = Player.SkinIsUnlock(piece.SkinReward);
        if (isBuilt && isNew && piece.PostCutSceneId != 0)
        {
            PlayReward(piece.PostCutSceneId);
            return;
        }

        PushUI();
        if (isBuilt)
            WonFurniture.VisitNew(piece.SkinReward);
        else
            PopStackManager.Instance.Pop();
    }

    /// <summary>Pots of paint are good for one feast only.</summary>
    protected override void NewActyHandle()
    {
        DropPots();
        foreach (var row in GMTable.Renovation.GetAll().Where(static row => DataManager.userInfo.IsOwn(row.SkinReward)))
            ActivityData![HadBefore - row.Id] = 1;
    }

    /// <summary>Another season, or another player, has not looked yet.</summary>
    protected override void CheckActivityData() => (IsRedPointOpenUICanExchangSkin, IsRedPointCloseUINotExchangedSkin) = (false, false);

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, OnActivityLevelChanged);
    }

    void OnActivityLevelChanged(int activity, int won, int next, List<Goods> reward)
    {
        if (activity == ID)
            PushUI();
    }

    /// <summary>The page comes as soon as the player is free for it.</summary>
    void PushUI()
    {
        if (IsOpen)
            PopStackManager.Instance.Push(Config!.UIName);
    }

    /// <summary>Takes the paint that is left, and tells what it is worth afterwards.</summary>
    List<Goods> TakePots()
    {
        var rate = Table.GameConst.ExchangeLastSeasonRemainRenovation.Split('_');
        CommonUtil.ParseBaseResource(rate[0], out var pot, out var pots);
        CommonUtil.ParseBaseResource(rate[^1], out var goods, out var count);
        var times = Player.GetGoodsCount(pot) / Math.Max(1, pots);
        DropPots();
        return times > 0 ? [new(goods, count * times)] : [];
    }

    void DropPots() => Player.ChangeGoodsCount(Table.GoodsId.Renovation, -Player.Renovation, 0, BIRenovation(PotsDropped), Const.DefaultSource);
}
