using System.Globalization;

namespace Petalwheel.Story;

/// <summary>A story on somebody's board: still to be read, read to an end, or not open yet.</summary>
public sealed class UIStoryButton : Component
{
    [Bind] Button button = null!;
    [Bind("Normal")] SceneObject normal = null!;
    [Bind("Passed")] SceneObject passed = null!;
    [Bind("Locked")] SceneObject locked = null!;
    [Bind("Text")] Text chapterText = null!;

    [NotCopied] int index;
    [NotCopied] bool isLocked;
    [NotCopied] Action<int>? clickDel;

    public void configButton(int story, bool isPassed, bool isClosed, Action<int> whenChosen)
    {
        (index, isLocked, clickDel) = (story, isClosed, whenChosen);
        chapterText.Value = Format("Choice_tips_03").ToUpperInvariant();
        (passed.Active, normal.Active, locked.Active) = (isPassed, !isPassed, !isPassed && isClosed);
    }

    protected override void OnCreated() => button.Clicked += Choose;

    void Choose()
    {
        if (isLocked)
            UISkinShopItemLockTip.Say(Format("Choice_tips_06"));
        else
            clickDel?.Invoke(index);
    }

    string Format(string key) => string.Format(CultureInfo.InvariantCulture, LanguageTool.Get(key), index + 1);
}
