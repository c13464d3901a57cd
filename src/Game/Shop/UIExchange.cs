namespace Petalwheel.Shop;

/// <summary>Trades one currency for another, a little or a lot.</summary>
public abstract class UIExchange : BaseUI, IEventScreen
{
    [Bind("Bg/Little")] UIExchangeUnit littleUnit = null!;
    [Bind("Bg/Large")] UIExchangeUnit largeUnit = null!;

    [NotCopied] List<BaseTopBarItem> topBarItems = [];

    /// <summary>The counter of what is gained; while the screen is open it does not lead here again.</summary>
    protected abstract TopBarType Gained { get; }
    protected abstract (string Little, string Large) Rates { get; }

    /// <summary>The event for which the gain is good. After its end nothing is sold.</summary>
    protected virtual ActivityLogic? Event => null;
    IActivityLogic? IEventScreen.Event => Event;

    /// <summary>What the gain is called, if not by its usual name.</summary>
    protected virtual string? GainName => null;

    /// <summary>Whoever has bought something here is done.</summary>
    protected virtual bool ClosesAfterTrade => false;
    protected virtual Dictionary<string, string> Report => Const.FormatAction(DataAction.ExchangeOrnament, $"{(int)DataAction.ExchangeOrnament}");

    /// <summary>Where the price and the gain are said to come from in reports.</summary>
    protected virtual (int Price, int Gain) Sources => (Const.DefaultSource, Const.DefaultSource);

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Event?.TellIfOver() == true || Currencies.Of(Gained)?.TellIfEnough() == true)
        {
            Hide(true);
            return;
        }

        m_TopBarType = Gained | littleUnit.configData(Rates.Little, Report, Sources, EndTrade, GainName) | largeUnit.configData(Rates.Large, Report, Sources, EndTrade, GainName);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        topBarItems = UITopBar.Instance.EnableBtnClick(Gained, false);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UITopBar.Instance.BackLastClickState(topBarItems);
        topBarItems = [];
    }

    void EndTrade()
    {
        if (ClosesAfterTrade || Currencies.Of(Gained)?.IsEnough == true)
            Hide(true);
    }
}

/// <summary>Clovers for coins.</summary>
public sealed class UIExchangeOrnament : UIExchange
{
    protected override TopBarType Gained => TopBarType.Ornament;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleOrnament, Table.GameConst.ExchangeLargeOrnament);
}

/// <summary>Violet stars for emeralds.</summary>
public sealed class UIExchangeVioletStar : UIExchange
{
    protected override TopBarType Gained => TopBarType.Crown;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleVioletStar, Table.GameConst.ExchangeLargeVioletStar);
}

/// <summary>Dice for emeralds.</summary>
public sealed class UIExchangeDices : UIExchange
{
    static MonopolyActivityLogic Walk => ActivityManager.Instance.MonopolyActivityLogic;

    protected override TopBarType Gained => TopBarType.None;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleDices, Table.GameConst.ExchangeLargeDices);
    protected override ActivityLogic Event => Walk;
    protected override Dictionary<string, string> Report => Walk.BIMonopoly(MonopolyWay.Shop);
    protected override bool ClosesAfterTrade => true;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.UIAction(1, 2, 38, Walk.ID);
    }

    /// <summary>The board below shows the new dice.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        EventDispatcher.TriggerEvent(EventKey.OnRefreshMonopoly);
    }
}
