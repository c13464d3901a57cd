/*
 * Shows the next six tiles, each beside the die face that leads to it, and sells a walk of exactly
 * that length. A tap asks for confirmation, Choose pays, and the event OnPlayDices hands the steps
 * to the board, which does the walking. The price is read into consume at opening, and the same
 * value is shown, asked about and paid.
 */
namespace Petalwheel.Events;

/// <summary>Shows what lies ahead of Comma. For a price, the player chooses how far he walks.</summary>
public sealed class UIMonopolyProp : BaseUI, IEventScreen
{
    const int MostSteps = 6;

    [Bind("Bg/Price/Icon")] Picture priceIcon = null!;
    [Bind("Bg/Price/Text")] Text priceText = null!;
    [Bind("Bg/Steps/Step")] SceneObject template = null!;

    /// <summary>The six sides of the die.</summary>
    public Sprite[] faces = [];

    [NotCopied] Goods consume = null!;

    static MonopolyActivityLogic mLogic => ActivityManager.Instance.MonopolyActivityLogic;
    IActivityLogic IEventScreen.Event => mLogic;

    protected override void OnAwake()
    {
        foreach (var (place, step) in template.Repeat(MostSteps).Index())
        {
            step.Name = $"Step_{place + 1}";
            // Places count from 0 and steps from 1, so the first button sends 1 and the last 6.
            // Handlers are attached here, not in ShowWay, which would add another at every
            // opening.
            step.Get<Button>()!.Clicked += () => OnBtnNumberClick(place + 1);
        }
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        consume = Table.string2Triangle_int_int_int(Table.GameConst.ChangeDicesPrice);
        m_TopBarType = CommonUtil.GetTopbarType(consume.Kind);
        priceIcon.Sprite = consume.Picture;
        priceText.Value = consume.Count.ToString();
        ShowWay();
    }

    void ShowWay()
    {
        var tiles = MonopolyActivityLogic.Tiles;
        foreach (var (place, step) in template.Repeat(MostSteps).Index())
        {
            // The remainder carries the view over the end of the round: with 24 tiles and CurrStep
            // 22, place 2 gives 25 % 24 = 1.
            step.Child<MonopolyTile>("Tile")!.Show(tiles[(mLogic.CurrStep + place + 1) % tiles.Count]);
            step.Child<Picture>("Die")!.Sprite = faces[place];
        }
    }

    void OnBtnNumberClick(int count)
    {
        var question = string.Format(LanguageTool.Get("Activity_Dice_20"), consume.Count);
        // Only a yes leads to Choose; a no is merely reported.
        UIConfirmTips.Ask(() => Choose(count), static () => TableBI.PlayDice(3, 0), question, "Button_Yse", "Button_No");
    }

    /// <summary>Who has too little comes to the shop, and finds the way still open.</summary>
    void Choose(int count)
    {
        TableBI.PlayDice(3, 1);
        if (!mLogic.PayForSteps(consume))
        {
            UIShop.OpenFor(consume.Kind, ShopVisit.Promenade);
            return;
        }

        // Sent only after the payment went through. The false says that these steps cost no dice.
        EventDispatcher.TriggerEvent(EventKey.OnPlayDices, count, false);
        Hide();
    }
}
