namespace Petalwheel.Events;

/// <summary>Tells more about something that can be traded for.</summary>
public sealed class UIFoodDetail : BaseUI
{
    [Bind("Bg/Icon")] Picture Icon = null!;
    [Bind("Bg/Title/Text")] Text Title = null!;
    [Bind("Bg/Content")] Text Content = null!;

    public static UIFoodDetail? Open(Sprite? picture, string name, string text) =>
        UIManager.Instance.ShowUI<UIFoodDetail>(UIModuleEnum.UIFoodDetail, picture, name, text);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Icon.Sprite = objs.ElementAtOrDefault(0) as Sprite;
        Title.Value = objs.ElementAtOrDefault(1) as string ?? "";
        Content.Value = objs.ElementAtOrDefault(2) as string ?? "";
    }
}
