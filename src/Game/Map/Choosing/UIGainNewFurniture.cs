/*
 * Shows the picture and the translated name of one style on a card. Open passes the style to Show,
 * which fills both, and the button does nothing but hide the card.
 */
namespace Petalwheel.Map;

/// <summary>Announces one variant of furniture.</summary>
public sealed class UIGainNewFurniture : BaseUI
{
    [Bind("Bg/Name")] Text furnitureName = null!;
    [Bind("Bg/Card/Image")] Picture furnitureImage = null!;
    [Bind("Bg/Ok")] Button okBtn = null!;

    public static void Open(int style) => UIManager.Instance.ShowUI<UIGainNewFurniture>(UIModuleEnum.UIGainNewFurniture, news => news.Show(style));

    protected override void OnAwake() => okBtn.Clicked += () => Hide();

    void Show(int style)
    {
        furnitureImage.Sprite = CommonUtil.GetSkinSprite(style);
        furnitureName.Value = LanguageTool.Get(Table.MapSkin.Get(style)?.Name);
    }
}
