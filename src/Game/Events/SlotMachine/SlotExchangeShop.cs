using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Sells prizes of the reels for points.</summary>
public sealed class SlotExchangeShop : Component
{
    [Bind("Bg/Rows")] SceneObject Content = null!;
    [Bind("Bg/Rows/Row")] SceneObject TemplateItem = null!;
    [Bind("Bg/Points/Icon")] Picture CurrencyIcon = null!;
    [Bind("Bg/Points/Text")] Text CurrencyCount = null!;

    [NotCopied] readonly List<SceneObject> _items = [];

    public void Init(UISlotMachines screen, ISlotMachine machine)
    {
        _items.ForEach(static item => item.Destroy());
        _items.Clear();
        (Object.Active, TemplateItem.Active) = (true, false);
        CurrencyIcon.Sprite = machine.CurrencyIcon;
        CurrencyCount.Value = machine.Points.ToString(CultureInfo.InvariantCulture);
        foreach (var row in machine.Rows.Where(static row => row.IsShowShop))
        {
            var item = TemplateItem.Copy(Content);
            (item.Active, item.Name) = (true, $"Row {row.Id}");
            var isOwned = CommonUtil.IsExistGoods(row.Reward);
            item.Child<Picture>("Icon")!.Sprite = CommonUtil.GetItemSprite(row.Reward);
            item.Child<Text>("Icon/Count")!.Value = row.Reward.V2 > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
            item.Child<Text>("Name")!.Value = CommonUtil.GetGoodsName(row.Reward);
            item.Child<Picture>("Buy/Row/Icon")!.Sprite = machine.CurrencyIcon;
            item.Child<Text>("Buy/Row/Price")!.Value = Math.Abs(row.Price.V2).ToString(CultureInfo.InvariantCulture);
            item.Child("Ok")!.Active = isOwned;
            var buy = item.Child<Button>("Buy")!;
            buy.Object.Active = !isOwned;
            buy.Clicked += () => Buy(screen, machine, row);
            _items.Add(item);
        }
    }

    void Buy(UISlotMachines screen, ISlotMachine machine, ISlotRow row)
    {
        if (!machine.Buy(row))
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, LanguageTool.Get("laohuji_04"), false);
            return;
        }

        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, new List<Triangle<int, int, int>> { row.Reward }, LanguageTool.Get("AWARD"))?.StopQueue();
        Init(screen, machine);
        screen.Refresh();
    }

    void Close() => Object.Active = false;
}
