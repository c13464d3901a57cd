namespace Petalwheel.Map;

/// <summary>Announces one variant of furniture. Opened with its style.</summary>
public sealed class UIGainNewFurniture : BaseUI
{
    [Bind("Bg/Name")] Text furnitureName = null!;
    [Bind("Bg/Card/Image")] Picture furnitureImage = null!;
    [Bind("Bg/Ok")] Button okBtn = null!;

    protected override void OnAwake() => okBtn.Clicked += () => Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [int style, ..])
            return;

        furnitureImage.Sprite = CommonUtil.GetSkinSprite(style);
        furnitureName.Value = LanguageTool.Get(Table.MapSkin.Get(style)?.Name);
    }
}
