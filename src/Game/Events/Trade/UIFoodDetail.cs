/*
 * A window with a picture, a name and a text; Open passes them in the callback of ShowUI, so a
 * caller opens and fills it with one call.
 */
namespace Petalwheel.Events;

/// <summary>Tells more about something that can be traded for.</summary>
public sealed class UIFoodDetail : BaseUI
{
    [Bind("Bg/Icon")] Picture icon = null!;
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Content")] Text content = null!;

    public static UIFoodDetail? Open(Sprite? picture, string name, string text) =>
        UIManager.Instance.ShowUI<UIFoodDetail>(UIModuleEnum.UIFoodDetail, detail => detail.Show(picture, name, text));

    void Show(Sprite? picture, string name, string text) => (icon.Sprite, title.Value, content.Value) = (picture, name, text);
}
