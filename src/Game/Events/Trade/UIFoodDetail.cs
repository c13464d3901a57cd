namespace Petalwheel.Events;

/// <summary>Tells more about something that can be traded for.</summary>
public sealed class UIFoodDetail : BaseUI
{
    [Bind("Bg/Icon")] Picture icon = null!;
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Content")] Text content = null!;

    public static UIFoodDetail? Open(Sprite? picture, string name, string text) =>
        UIManager.Instance.ShowUI<UIFoodDetail>(UIModuleEnum.UIFoodDetail, picture, name, text);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        icon.Sprite = objs.ElementAtOrDefault(0) as Sprite;
        title.Value = objs.ElementAtOrDefault(1) as string ?? "";
        content.Value = objs.ElementAtOrDefault(2) as string ?? "";
    }
}
