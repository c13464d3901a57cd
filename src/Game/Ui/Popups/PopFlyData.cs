namespace Petalwheel.Ui;

/// <summary>Goods that wait to fly from the main view, or a part of it, to something else there.</summary>
/// <param name="from">The path of a child of the main view; the view itself when it is empty.</param>
/// <param name="to">The path of a child of the main view, or else of the ground of all screens.</param>
/// <param name="icon">The path of a picture, instead of the goods' own one.</param>
public sealed class PopFlyData(string from, string to, int goodsId, int count, string icon = "", Action? callback = null, Action? callbackBeforeFly = null)
    : BasePopData(PopType.Fly)
{
    public string Icon => icon;

    public override void Execute() => PopStackManager.Instance.PopFly(this);

    internal void Fly()
    {
        var screens = UIManager.Instance;
        if (screens.GetUI(UIModuleEnum.UIMainGameView) is not { Object: var view })
            return;

        var start = from == "" ? view : view.Child(from);
        if (start is null || (view.Child(to) ?? screens.Object.Child(to)) is not { } target)
        {
            Log.Error($"Nothing can fly from '{from}' to '{to}'.");
            return;
        }

        callbackBeforeFly?.Invoke();
        if (icon == "")
            FlyItem.Take().Fly(goodsId, start.Place.Position, target, count, callBack: callback);
        else
            FlyItem.Take().Fly(icon, start.Place.Position, target, count, callBack: callback);
    }
}
