/*
 * Sells the penny spins and shows each result as a number on the reels. A click goes to Buy in
 * SlotMachineCoinLogic, which takes the price and gives the coins at once; the reels then turn to
 * the figures of that result. When the last reel stops, EndCallback redraws the texts for the next
 * spin and opens the reward window, whose closing sets the cabinet to idle.
 */
namespace Petalwheel.Events;

/// <summary>Five reels with figures, which spell out what a spin has given.</summary>
public sealed class UISlotMachinesCoin : StackBaseUI, IEventScreen
{
    const double FirstSeconds = 1.6, BetweenReels = 0.45;

    /// <summary>
    /// Each figure lies at the index of its own value, so a digit of the result serves directly as
    /// the cell to stop at.
    /// </summary>
    static readonly string[] figures = [.. Enumerable.Range(0, 10).Select(static figure => $"{figure}")];

    [Bind("Time/Text")] UICountDown runTime = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Machine")] SlotCabinet cabinet = null!;
    [Bind("Machine/Figures")] SceneObject list = null!;
    [Bind("Machine/Most")] Text maxText = null!;
    [Bind("Machine/Steps")] Text bottomText = null!;
    [Bind("Spin")] SceneObject startBtn = null!;
    [Bind("Spin/Row/Icon")] Picture priceIcon = null!;
    [Bind("Spin/Row/Price")] Text price = null!;

    static SlotMachineCoinLogic _logic => ActivityManager.Instance.SlotMachineCoinLogic;
    IActivityLogic IEventScreen.Event => _logic;

    /// <summary>
    /// Taken from the children in their order, the highest place first, and kept after the first
    /// use. Each child must have a ScrollPageComponent.
    /// </summary>
    ScrollPageComponent[] Reels => field ??= [.. list.Children.Select(static reel => reel.Get<ScrollPageComponent>()!)];

    protected override void OnOpen()
    {
        base.OnOpen();
        if (_logic.TryGetActivity(out var run))
            runTime.SetData(run.activity_end, () => runTime.SetEndText("EventEnded"), isServerTime: true);

        foreach (var reel in Reels)
        {
            reel.SetContent(figures);
            reel.SetDefault();
        }

        Refresh();
    }

    void Refresh()
    {
        var count = GMTable.SlotMachineCoin.Count();
        // Cursor is the number of the next spin, so one less have been bought: a Cursor of 1 shows
        // 0.
        bottomText.Value = string.Format(LanguageTool.Get("laohuji_coin_01"), Math.Clamp(_logic.Cursor - 1, 0, count), count);
        startBtn.Active = _logic.Next is not null;
        if (_logic.Next is not { } row)
        {
            maxText.Value = LanguageTool.Get("laohuji_coin_02");
            return;
        }

        // Buy draws with Random.Next, which leaves out its upper bound. A Max of 501 can therefore
        // give 500 at most.
        maxText.Value = string.Format(LanguageTool.Get("laohuji_coin_03"), row.Max - 1);
        priceIcon.Sprite = row.Price.Picture;
        price.Value = Math.Abs(row.Price.Count).ToString();
    }

    void OnClickStart()
    {
        // When no spin is left there is no price to name, so the click ends here.
        if (_logic.TellIfOver() || _logic.Next is not { Price: var price })
            return;

        if (!_logic.Buy(out var result))
        {
            UIShop.OpenFor(price.Kind, ShopVisit.Reels);
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("NotEnough_Coin_Content02"));
            return;
        }

        cabinet.SwitchState(SlotMachineState.work);
        // The last reel runs longest, with five of them 1.6 + 4 × 0.45 = 3.4 seconds, so its stop
        // means that all stand still.
        Reels[^1].RegisterEndBack(() => EndCallback(result));
        // The result is filled up with zeros to the number of reels: 640 on five reels becomes
        // 00640 and stops them at 0, 0, 6, 4 and 0. A longer number would show only its last
        // figures.
        foreach (var (place, figure) in GetResult(result).Index())
            Reels[place].PlayMove(figure, FirstSeconds + place * BetweenReels);
    }

    /// <summary>The figure at which each reel stops.</summary>
    IEnumerable<int> GetResult(int result) => result.ToString($"D{Reels.Length}")[^Reels.Length..].Select(static figure => figure - '0');

    /// <summary>The last figure has stopped.</summary>
    void EndCallback(int result)
    {
        cabinet.SwitchState(SlotMachineState.finish);
        // Only now, so that the step and the price of the next spin don't change while the reels
        // still turn.
        Refresh();
        if (UIGetReward.Open([new(Table.GoodsId.Coin, result)]) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack = () => cabinet.SwitchState(SlotMachineState.idle);
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(_logic.HelpDesc), helpBtn);
}
