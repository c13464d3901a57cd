/*
 * Runs the screen of the slot machine on whatever ISlotMachine the Machine property gives, so a
 * subclass only has to swap that. A click asks the machine for its prizes first, and the reels
 * then merely act out a result that is already settled. PlayReels picks the best prize and sends
 * the four reels to it, PlayEnd shows the rewards when the prize reel stops, and Reset brings the
 * screen back to rest. The cabinet goes through idle, work and finish along the way.
 */
namespace Petalwheel.Events;

/// <summary>The reels: three with signs, and one with the prizes. What was won is the player's before they turn.</summary>
public class UISlotMachines : StackBaseUI, IEventScreen
{
    /// <summary>
    /// The reels with signs run for 2, 2.5 and 3 seconds and the prize reel for 3.6, or for 5.5
    /// after ten spins. The prize reel must stay the slowest, since its end is taken as the end of
    /// the whole turn. The burst at 3 seconds falls together with the stop of the third sign.
    /// </summary>
    const double FirstSeconds = 2, BetweenReels = 0.5, PrizeSeconds = 3.6, TenSeconds = 5.5, BoomDelay = 3;
    const float BurstGoesOn = 0.4f;

    /// <summary>What lies on the reels with signs. Three equal ones are the best.</summary>
    public int[] signs = [2, 3, 9, 5];

    /// <summary>The plates of the prizes, the rarest group first.</summary>
    public Sprite[] SlotBG = [];

    /// <summary>The button for one spin, when that costs nothing and when it has its price.</summary>
    public Sprite? FreeClickBg, NormalClickBg;

    [Bind("Time/Text")] UICountDown runTime = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Points/Icon")] Picture pointsIcon = null!;
    [Bind("Points/Text")] Text pointsText = null!;
    [Bind("Machine/Signs/1")] ScrollPageComponent vScrollView1 = null!;
    [Bind("Machine/Signs/2")] ScrollPageComponent vScrollView2 = null!;
    [Bind("Machine/Signs/3")] ScrollPageComponent vScrollView3 = null!;
    [Bind("Machine/Prizes")] ScrollPageComponent centerScrollView = null!;
    [Bind("Machine")] MotionPlayer anim = null!;
    [Bind("Machine")] SlotCabinet cabinet = null!;
    [Bind("Once")] Picture oneTimes = null!;
    [Bind("Once/Free")] SceneObject freeText = null!;
    [Bind("Once/Row")] SceneObject price = null!;
    [Bind("Once/Row/Icon")] Picture priceIcon = null!;
    [Bind("Once/Row/Price")] Text priceText = null!;
    [Bind("Once/Time")] SceneObject freeTime = null!;
    [Bind("Once/Time/Text")] UICountDown cutDown = null!;
    [Bind("Ten/Row/Icon")] Picture tenIcon = null!;
    [Bind("Ten/Row/Price")] Text tenText = null!;
    [Bind("Shop")] SlotExchangeShop shop = null!;

    protected virtual ISlotMachine Machine => ActivityManager.Instance.SlotMachineActivityLogic;
    IActivityLogic? IEventScreen.Event => Machine as IActivityLogic;

    protected override void OnOpen()
    {
        base.OnOpen();
        TableBI.UIAction(1, 2, 6, 0);
        if (Machine.TryGetActivity(out var run))
            runTime.SetData(run.activity_end, () => runTime.SetEndText("EventEnded"), isServerTime: !Machine.IsLocal);

        pointsIcon.Sprite = Machine.CurrencyIcon;
        ShowPrice(priceIcon, priceText, ISlotMachine.SlotMachineOneTime);
        ShowPrice(tenIcon, tenText, ISlotMachine.SlotMachineTenTimes);
        // The cells lie in the order of Machine.Rows, and PlayReels looks up the place of a prize
        // in the same list. If the order changed in between, the reel would stop at another prize.
        centerScrollView.SetContent(Machine.Rows.Select(row => new SlotInfo(row.Reward, GetSlotBg(row.Group))));
        // All three reels carry the same signs in the same order, so one index means the same sign
        // on each. GetWheel relies on this and gives indexes, not the ids of goods.
        foreach (var reel in (ScrollPageComponent[])[vScrollView1, vScrollView2, vScrollView3])
            reel.SetContent(signs.Select(static sign => new SlotInfo(new Goods(sign, 1))));

        shop.Object.Active = false;
        cabinet.SwitchState(SlotMachineState.idle);
        Refresh();
    }

    /// <summary>Who has never turned the reels is led to the turn that costs nothing.</summary>
    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (Machine.IsFree)
            GuideMananger.Tell("SlotSpin");
    }

    /// <summary>The seed shop lies over the reels and closes first.</summary>
    protected override void OnAndroidExit()
    {
        if (shop.Object.Active && TakesBack())
            shop.Close();
        else
            base.OnAndroidExit();
    }

    void Refresh()
    {
        pointsText.Value = Machine.Points.ToString();
        centerScrollView.Refresh();
        SwitchFree(Machine.IsFree);
    }

    /// <summary>
    /// Comes from Refresh, from the start of a turn, and from the countdown itself, which switches
    /// to the free look when it runs out without asking the machine again.
    /// </summary>
    void SwitchFree(bool isFree)
    {
        oneTimes.Sprite = isFree ? FreeClickBg : NormalClickBg;
        freeText.Active = isFree;
        price.Active = freeTime.Active = !isFree;

        // Within the last second it still has its price.
        if (!isFree)
            cutDown.SetData(Machine.GetResetTime + 1, () => SwitchFree(true), isServerTime: !Machine.IsLocal);
    }

    void OnClickOneTimes()
    {
        if (Machine.Spin() is { } prize)
            PlayReels([prize]);
        else
            ShowPurchaseTip(ISlotMachine.SlotMachineOneTime, SlotCause.Paid);
    }

    void OnClickTenTimes()
    {
        // Null and an empty list both lead to the offer. PlayReels needs at least one prize, as it
        // takes the best of them and PlayEnd reads the first.
        if (Machine.SpinTen() is { Count: > 0 } prizes)
            PlayReels(prizes);
        else
            ShowPurchaseTip(ISlotMachine.SlotMachineTenTimes, SlotCause.Ten);
    }

    /// <summary>The reels stop one after the other, at the rarest of the prizes.</summary>
    void PlayReels(List<SlotMachineAwardData> prizes)
    {
        cabinet.SwitchState(SlotMachineState.work);
        // The spin just made may have used up the free one, so the button changes at once. The
        // points wait for Reset, after the reels have stopped.
        SwitchFree(Machine.IsFree);
        if (prizes.Count > 1)
            Loop.Routines.After(BoomDelay, Boom, this);

        // The lowest group is the rarest: of prizes in groups 3, 1 and 2 the reels stop at the one
        // in group 1. Among equals the first in the list wins.
        var best = prizes.MinBy(static prize => prize.Row.Group).Row;
        var (first, second, third) = GetWheel(best.Group);
        vScrollView1.PlayMove(first, FirstSeconds);
        vScrollView2.PlayMove(second, FirstSeconds + BetweenReels);
        vScrollView3.PlayMove(third, FirstSeconds + 2 * BetweenReels);
        // Registered before the prize reel starts, and on that reel because it stops last.
        centerScrollView.RegisterEndBack(() => PlayEnd(prizes));
        centerScrollView.PlayMove(Machine.Rows.ToList().FindIndex(row => row.Id == best.Id), prizes.Count > 1 ? TenSeconds : PrizeSeconds);
    }

    void PlayEnd(List<SlotMachineAwardData> prizes)
    {
        cabinet.SwitchState(SlotMachineState.finish);
        SoundPlay.PlaySFX(prizes.Count > 1 || prizes[0].Row.Group == 1 ? Table.Sound.sfx_se_choujiang_05 : Table.Sound.sfx_se_choujiang_04);
        // Keyed by the place of the prize in the list, so it must match the order of the rewards
        // passed on below. If only the third prize was exchanged, the one key is 2.
        var exchanged = prizes.Index().Where(static prize => prize.Item.IsExchanged).ToDictionary(static prize => prize.Index, static prize => prize.Item.Given);
        if (UIGetReward.Open(prizes.ConvertAll(static prize => prize.Row.Reward), replaced: exchanged) is not { } shown)
        {
            // Without a reward window no closing will ever call Reset, so it has to happen here,
            // or the cabinet would stay in its finished state.
            Reset();
            return;
        }

        shown.StopQueue();
        shown.CloseCallBack = Reset;
    }

    /// <summary>Ten prizes at once are too much for the machine.</summary>
    void Boom()
    {
        anim.Play("Boom");
        SoundPlay.PlaySFX(Table.Sound.sfx_se_choujiang_06);
        SoundPlay.PlaySFX(Table.Sound.sfx_se_choujiang_07, delay: BurstGoesOn);
    }

    void Reset()
    {
        // Reset can come from the closing of another window, and this screen may be gone by then.
        if (!this.Exists())
            return;

        Refresh();
        anim.Stop();
        cabinet.SwitchState(SlotMachineState.idle);
        foreach (var reel in (ScrollPageComponent[])[vScrollView1, vScrollView2, vScrollView3, centerScrollView])
            reel.Idle();
    }

    /// <summary>Three equal signs for the rarest group, two at the beginning for the next one; others may show anything else.</summary>
    (int First, int Second, int Third) GetWheel(int group)
    {
        // With four signs, others is 3: the first index lies in 0 to 3, the second and third in 1
        // to 3. Since the third is never 0, group 2 can't show three equal signs by chance.
        var (chance, others) = (Loop.Random, signs.Length - 1);
        var (first, second, third) = (chance.Next(signs.Length), 1 + chance.Next(others), 1 + chance.Next(others));
        // In the last case a second sign equal to the first moves on by one within 1 to 3: 1
        // becomes 2, and 3 becomes 3 % 3 + 1 = 1. So a common prize never begins with a pair. This
        // needs at least three signs, because with two there is nothing to move on to.
        return group switch
        {
            1 => (0, 0, 0),
            2 => (0, 0, third),
            _ => (first, second == first ? second % others + 1 : second, third),
        };
    }

    /// <summary>
    /// Groups count from 1 and plates from 0. A group without a plate gets null, not an exception.
    /// </summary>
    Sprite? GetSlotBg(int group) => SlotBG.ElementAtOrDefault(group - 1);

    void ShowPurchaseTip(Goods cost, SlotCause cause)
    {
        // Only the gap is offered: with a cost of 10 and 7 in hand, 3 are sold for 3 times
        // GreenDivGold.
        var missing = cost.Count - DataManager.userInfo.GetGoodsCount(cost.Kind);
        UIConfirmExchangeTip.Open(
            new Goods(Table.GoodsId.ACoin, missing * Table.GameConst.GreenDivGold), new Goods(cost.Kind, missing),
            LanguageTool.Get("laohuji_01"), Machine.BISlotMachine(cause), Machine.Source, ShopVisit.Reels);
    }

    /// <summary>
    /// Refresh goes along so that the shop can have the points and the ticks on the prize reel
    /// redrawn.
    /// </summary>
    internal void OnClickShop() => shop.Init(Machine, Refresh);

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Machine.Config?.HelpDesc ?? ""), helpBtn);

    static void ShowPrice(Picture icon, Text text, Goods price) =>
        (icon.Sprite, text.Value) = (price.Picture, price.Count.ToString());
}

/// <summary>The dial in the hall.</summary>
public sealed class UILocalSlotMachines : UISlotMachines
{
    protected override ISlotMachine Machine => LocalActivityManager.Instance.LocalSlotMachineActivityLogic;
}
