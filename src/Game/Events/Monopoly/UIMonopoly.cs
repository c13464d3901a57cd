using System.Globalization;
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The promenade around the garden, with Comma on it.</summary>
public sealed class UIMonopoly : BaseActivityEntry
{
    const int HelpCorner = 1, Side = 5;
    const double RollSeconds = 0.8, HopSeconds = 0.28, RestSeconds = 0.25;
    const float HopHeight = 46;
    const string Mask = nameof(UIMonopoly);

    /// <summary>From one tile to the next.</summary>
    public float step = 112;

    [Bind("Time/Text")] UICountDown CountDown = null!;
    [Bind("Help")] Button HelpBtn = null!;
    [Bind("Pebbles/Text")] Text jettonText = null!;
    [Bind("Dice/Text")] Text diceText = null!;
    [Bind("Board")] SceneObject board = null!;
    [Bind("Board/Tile")] SceneObject tileTemplate = null!;
    [Bind("Board/Comma")] SceneObject token = null!;
    [Bind("Board/Die")] Picture die = null!;
    [Bind("Board/Double")] SceneObject doubled = null!;
    [Bind("Throw")] Button throwBtn = null!;
    [Bind("Throw/Free")] SceneObject free = null!;
    [Bind("Throw/Row")] SceneObject paid = null!;
    [Bind("Film")] SceneObject film = null!;
    [Bind("Shop")] PointShop shop = null!;

    public Sprite[] faces = [];
    public Sprite? film_, wheel, level, twice, gift;

    [NotCopied] MonopolyActivityLogic Logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Logic = (MonopolyActivityLogic)objs[0]!;
        Logic.IsSameDay();
        if (Logic.TryGetActivity(out var run))
            CountDown.SetData(run.activity_end, EndPlay, isServerTime: true);

        LayOut();
        token.Box.AnchoredPosition = PlaceOf(Logic.CurrStep);
        shop.Object.Active = false;
        Refresh();
    }

    public override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
    }

    void LayOut()
    {
        tileTemplate.Active = false;
        foreach (var (place, row) in MonopolyActivityLogic.Tiles.Index())
        {
            var tile = tileTemplate.Copy(board);
            (tile.Active, tile.Name, tile.Box.AnchoredPosition) = (true, $"Tile {row.Id}", PlaceOf(place));
            var parts = row.Award.Split('_');
            var goods = Table.string2Triangle_int_int_int(parts[^1]);
            tile.Child<Picture>("Icon")!.Sprite = parts is ["-103", _] ? film_ : parts is ["-104", _] ? wheel : parts is ["-105", _] ? level : parts is ["-106", _] ? twice : parts is ["-102", _] ? gift
                : goods.Kind == 0 ? null : goods.Picture;
            tile.Child<Text>("Count")!.Value = goods.Count > 1 ? CommonUtil.GetGoodsCountStr(goods, "×") : "";
            tile.Child("Special")!.Active = parts.Length > 1;
        }

        token.MoveToFront();
    }

    void Refresh()
    {
        jettonText.Value = Text(DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton));
        diceText.Value = Text(Logic.Dices + Logic.FreeDices);
        doubled.Active = Logic.DoubleRewardTimes > 0;
        throwBtn.Object.Active = Logic.IsOpen;
        free.Active = Logic.FreeDices > 0;
        paid.Active = !free.Active;
        film.Active = Logic.IsOpen && Logic.WatchAdsTimes > 0;
    }

    /// <summary>The way begins in the lower left corner and leads around to the right.</summary>
    Vector2 PlaceOf(int place)
    {
        var (side, along) = (place / Side % 4, place % Side);
        var half = Side / 2f;
        return step * side switch
        {
            0 => new Vector2(along - half, -half),
            1 => new Vector2(half, along - half),
            2 => new Vector2(half - along, half),
            _ => new Vector2(-half, half - along),
        };
    }

    /// <summary>What the pebbles can buy stays.</summary>
    void EndPlay()
    {
        CountDown.SetEndText("EventEnded");
        throwBtn.Object.Active = film.Active = false;
        UIManager.Instance.HideUI(UIModuleEnum.UIExchangeDices);
    }

    void OnClickThrow()
    {
        if (Logic.TellIfOver())
            return;

        var before = Logic.CurrStep;
        if (Logic.Throw() is { } thrown)
            Run(Walk(before, thrown));
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeDices)?.closedEvent += Refresh;
    }

    IEnumerator<Wait> Walk(int from, MonopolyThrow thrown)
    {
        UIManager.Instance.MaskUI(true, Mask);
        CommonUtil.PlayCommonBtnSound();
        diceText.Value = Text(Logic.Dices + Logic.FreeDices);
        for (var face = 0; face < 6; face++)
        {
            die.Sprite = faces[Loop.Random.Next(faces.Length)];
            yield return Wait.Seconds(RollSeconds / 6);
        }

        die.Sprite = faces[thrown.Number - 1];
        die.Object.PunchScale(new Vector3(0.3f), 0.4);
        yield return Wait.Seconds(RestSeconds);

        for (var hop = 1; hop <= thrown.Number; hop++)
        {
            var (start, end) = (PlaceOf(from + hop - 1), PlaceOf(from + hop));
            token.Place.LocalScale = new Vector3(end.X < start.X ? -1 : 1, 1, 1);
            token.AnchorTo((start + end) / 2 + new Vector2(0, HopHeight), HopSeconds / 2).Replacing();
            yield return Wait.Seconds(HopSeconds / 2);

            token.AnchorTo(end, HopSeconds / 2).Replacing();
            yield return Wait.Seconds(HopSeconds / 2);
        }

        yield return Wait.Seconds(RestSeconds);

        UIManager.Instance.MaskUI(false, Mask);
        Arrive(thrown);
        Refresh();
    }

    void Arrive(MonopolyThrow thrown)
    {
        switch (thrown.Kind)
        {
            case TileKind.BigWin:
                UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetRewardWithBox, new List<Goods> { thrown.Reward! }, token.Place.Position, LanguageTool.Get("AWARD"))?.StopQueue();
                break;
            case TileKind.Wheel:
                UIManager.Instance.ShowUI("Activity/MainLevelTalentTurntable/UITurntable", MonopolyActivityLogic.Wheel, thrown.Place, (Action)Refresh);
                break;
            case TileKind.Film:
                Ask("Monopoly_Film", () => Watch(thrown.Reward));
                break;
            case TileKind.Level:
                Ask("Monopoly_Level", () => LevelManager.EnterActivityPlay(Logic.TypeID, Logic.ID, 0, PlayType.ACTIVITY));
                break;
            case TileKind.Gift when Table.FestivalLimitGift.Get(thrown.Reward!.Kind) is { } offer:
                UIManager.Instance.ShowUI(UIModuleEnum.UIGiftLimit, new FestivalGiftInfo(offer, null))?.closedEvent += Refresh;
                break;
            case TileKind.Double:
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Monopoly_Double"));
                break;
            default:
                if (thrown.Reward is { } reward)
                    Show([reward]);

                break;
        }
    }

    static void Show(List<Goods> reward) => UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, reward, LanguageTool.Get("AWARD"))?.StopQueue();

    static void Ask(string question, Action yes) =>
        UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips)?.SetData(yes, static () => { }, LanguageTool.Get(question), "Button_Yse", "Button_No");

    void Watch(Goods? promised) => AdManager.Instance.ShowRewardAd(
        () =>
        {
            Show(Logic.TakeFilm(promised));
            if (this.Exists())
                Refresh();
        },
        CommonUtil.AdFormatParams("Monopoly", AdStep.Click, AdScene.Monopoly, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, Logic.ID, "", ""));

    void OnClickFilm() => Watch(null);

    void OnClickShop() => shop.Show(Table.GoodsId.Jetton, Logic.Offers, Refresh);

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(Logic.HelpDesc), HelpBtn.Place.Position, HelpCorner);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
