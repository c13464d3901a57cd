namespace Petalwheel.Shop;

public enum CommonSpineTipsType { Star, Flower, ACoin, PiggyBank, Monopoly }

/// <summary>Shows where a currency comes from and what it is for; any tap closes it. Opened with its kind.</summary>
public sealed class UICurrencyTips : BaseUI
{
    const double ComesIn = 0.1;

    [Bind("Bg/Stage")] GroupFade stage = null!;
    [Bind("Bg/Text")] Text text = null!;

    [NotCopied] CommonSpineTipsType currencyType;

    /// <summary>Of the five little scenes the one that is shown.</summary>
    MotionPlayer Scene => stage.Object.Child<MotionPlayer>($"{currencyType}")!;

    public static void Open(CommonSpineTipsType kind) => UIManager.Instance.ShowUI(UIModuleEnum.UICurrencyTips, kind);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        currencyType = objs.At(0, currencyType);
        text.Value = LanguageTool.Get("Currency_" + currencyType);
        foreach (var scene in stage.Object.Children)
            scene.Active = scene == Scene.Object;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        stage.Alpha = 0;
        Scene.Play("nothing");
        stage.FadeTo(1, ComesIn).Replacing().Then(() => Scene.Play("appear"));
    }

    /// <summary>Something arrives where it belongs.</summary>
    void Chime() => SoundPlay.PlaySFX(Table.Sound.sfx_common_getcoins);
}
