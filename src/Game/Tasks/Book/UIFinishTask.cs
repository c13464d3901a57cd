/*
 * Lets the player end a task's building time early, or end the task once the time is up. Open
 * hands over the task, OnShowBegin fills the window, and Update rewrites the clock when the
 * seconds left change. ShowTime decides which buttons can be seen: coins and cards while time is
 * left, completion when none is. Both paying buttons go through Pay; the window also closes when
 * TaskFinished names its task.
 */
using System.Numerics;

namespace Petalwheel.Tasks;

/// <summary>Offers to do the rest of a task at once, for coins or for a card: then what it builds is there.</summary>
public sealed class UIFinishTask : BaseUI, IQuestion
{
    [Bind("Bg/Time/txt_time")] Text txtTime = null!;
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Button_NeedCoin")] Button buttonNeedCoin = null!;
    [Bind("Bg/Button_NeedCoin/Text_CoinConsumeNum")] Text textCoinConsumeNum = null!;
    [Bind("Bg/Button_NeedCard")] Button buttonNeedCard = null!;
    [Bind("Bg/Button_NeedCard/Text_CardConsumeNum")] Text textCardConsumeNum = null!;
    [Bind("Bg/Button_Complete")] Button buttonComplete = null!;
    [Bind("Bg/Window/View/NpcShow")] Puppet npcShow = null!;
    [Bind("Bg/Window/View/Piece")] Picture piece = null!;

    /// <summary>
    /// The seconds last written to the clock, kept so that Update can tell when they change.
    /// </summary>
    [NotCopied] int taskId, lastTime;
    [NotCopied] Vector2 placeOfCoins;

    static TaskInfo Tasks => DataManager.taskInfo;

    TableTask Task => Table.Task.Get(taskId)!;

    public static void Open(int task) => UIManager.Instance.ShowUI<UIFinishTask>(UIModuleEnum.UIFinishTask, screen => screen.taskId = task);

    protected override void OnAwake()
    {
        // Remembered before OnShowBegin first moves the button, so that it can be put back when
        // the player has cards.
        placeOfCoins = buttonNeedCoin.Box.AnchoredPosition;
        buttonNeedCoin.Clicked += () => Pay(Table.GoodsId.Coin, Task.SpeedUp, "Coin");
        buttonNeedCard.Clicked += () => Pay(Table.GoodsId.Card, Table.GameConst.ServeCardUse, "Card");
        // Nothing hides the window here; CloseWith does it when the task is reported finished.
        buttonComplete.Clicked += () => Tasks.EndTask(taskId);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.TaskFinished, CloseWith);
        npcShow.Play(0, "idle", loop: true);
        title.Value = LanguageTool.Get(Task.TaskName);
        piece.Sprite = Res.LoadResource<Sprite>(UITaskBranch.GetTaskIconPath(Task));
        textCoinConsumeNum.Value = $"{Task.SpeedUp}";
        var cards = DataManager.userInfo.GetGoodsCount(Table.GoodsId.Card);
        textCardConsumeNum.Value = $"{cards} / {Table.GameConst.ServeCardUse}";
        // Without a card the card button is hidden, so the coin button moves to the place of the
        // completion button, which is hidden as long as time is left.
        buttonNeedCoin.Box.AnchoredPosition = cards > 0 ? placeOfCoins : buttonComplete.Box.AnchoredPosition;
        ShowTime(Tasks.TaskLeftTime(taskId));
    }

    protected override void Update()
    {
        base.Update();
        // The pattern always matches and only names the value; the comparison keeps the texts and
        // buttons from being set again in every frame.
        if (IsShown && Tasks.TaskLeftTime(taskId) is var left && left != lastTime)
            ShowTime(left);
    }

    /// <summary>"27:46:40"; hours may take more than two digits.</summary>
    internal static string formateTime(int seconds) =>
        string.Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds % 3600 / 60, seconds % 60);

    void ShowTime(int left)
    {
        lastTime = left;
        txtTime.Value = formateTime(left);
        // At 0 seconds only completion is offered, from 1 second up only payment, so the two never
        // share the place they may both stand in.
        buttonComplete.Object.Active = left < 1;
        buttonNeedCoin.Object.Active = left > 0;
        // A single card is enough to show the button, even below the price; Pay then leads to the
        // shop.
        buttonNeedCard.Object.Active = left > 0 && DataManager.userInfo.GetGoodsCount(Table.GoodsId.Card) > 0;
    }

    void Pay(int goods, int price, string moneyType)
    {
        // Hidden at once, before the price is checked, so that the window is gone when the shop
        // opens.
        Hide(immediately: true);
        if (!CommonUtil.IsEnough(goods, price))
        {
            UIShop.Open(goods == Table.GoodsId.Card ? ShopVisit.Cards : ShopVisit.TopBar);
            return;
        }

        // The wait is skipped first and the task ended last, with the top bar refreshed in
        // between.
        Tasks.TaskSkipTime(taskId, moneyType);
        UITopBar.Instance.ForceRefresh();
        Tasks.EndTask(taskId);
    }

    void CloseWith(int finished)
    {
        // Other tasks can finish while this window is open, and those leave it alone.
        if (finished == taskId)
            Hide();
    }
}
