using System.Numerics;

namespace Petalwheel.DevTools;

// Most presses of chance come before anybody can have read what has just come: there things meet that were never meant to. What always holds has to hold there too.
public sealed partial class Robot
{
    const int DeafWords = 5;

    int unheardWords;

    /// <summary>What a player reacts to: screens come and go, a lesson goes on, a word stands on the wheel.</summary>
    static int Sight => UIManager.Instance.UIModulesList.Where(UIManager.Instance.IsUIVisible)
        .Aggregate(HashCode.Combine(GuideMananger.Instance.CurentStep, SpelledWord == ""), static (sight, screen) => HashCode.Combine(sight, screen, screen.m_CurrentStage));

    static string? SpelledWord => (LevelManager.CurBasePlay as Component).Existing()?.Object.GetBelow<Pan>()?.lineDrawer.linkedWord;

    /// <summary>Waits until 0 to 2 frames after something has changed. While a screen comes or goes, everything does.</summary>
    IEnumerable<Wait> AwaitChange(Random chance)
    {
        const double longest = 2;
        var (before, end) = (Sight, loop.Clocks.Real + longest);
        while ((loop.InputBlocks.Any || Sight == before && !IsAnyMoving()) && loop.Clocks.Real < end)
            yield return Wait.Frame;

        for (var frames = chance.Next(3); frames > 0; frames--)
            yield return Wait.Frame;

        static bool IsAnyMoving() => UIManager.Instance.UIModulesList.Exists(static screen => screen.m_CurrentStage is UILifeCircle.ShowBegin or UILifeCircle.HideBegin);
    }

    /// <summary>The second of two quick taps takes no money of which the first has taken none, unless all was there before: nobody has read a price that the first has brought.</summary>
    IEnumerable<Wait> TapTwice(Vector2 point, Random chance)
    {
        const int longestPause = 10;
        const double questionCloses = 0.6;
        var (before, read) = (Purse(), Read());
        foreach (var wait in Draw([point]))
            yield return wait;

        for (var frames = chance.Next(1, longestPause); frames > 0; frames--)
            yield return Wait.Frame;

        var (between, isNew) = (Purse(), Read() != read);
        foreach (var wait in Draw([point]))
            yield return wait;

        yield return Wait.RealSeconds(questionCloses);
        var after = Purse();
        foreach (var (goods, count) in between)
        {
            if (isNew && LoginManager.Instance.IsVillaOpen && after.GetValueOrDefault(goods) < count && count >= before.GetValueOrDefault(goods))
                Log.Error($"The second of two quick taps has taken {count - after.GetValueOrDefault(goods)} of the goods {goods}, and the first none.");
        }

        string? Read() => Pointer.FindTaker<IPointerClick>(loop.Canvases.Top(point)) is { } button
            ? string.Join(' ', button.GetAllBelow<Text>(inactiveToo: false).Select(static text => text.Value).Prepend(button.Path))
            : null;

        static Dictionary<int, int> Purse() => StorageManager.User.GoodsCount.Where(static owned => UserInfo.IsAskedFor(owned.Key)).ToDictionary();
    }

    /// <summary>A wheel with letters takes them.</summary>
    IEnumerable<Wait> Spell(List<Vector2> way)
    {
        foreach (var wait in Draw(way))
            yield return wait;

        unheardWords = SpelledWord == "" ? unheardWords + 1 : 0;
        if (unheardWords == DeafWords)
            Log.Error($"The wheel has taken none of {DeafWords} words.");
    }

    /// <summary>Whatever opens is seen, and of a lesson the thing that it shows.</summary>
    void MindCover(BaseUI opened)
    {
        Did.Raise($"{loop.Clocks.Real,7:0.0} s    {opened.m_PrefabName} opens");
        var cover = opened is GuideUI lesson ? CoverOf(lesson.Target) : UIManager.Instance.IsStacked(opened) ? UIManager.Instance.UIModulesList.Find(UIManager.IsNotice) : null;
        if (cover is not null && !IsLeaving)
            Log.Error($"{opened.m_PrefabName} opens behind {cover.m_PrefabName}.");

        if (opened is UICommonTipWithTitle or UIConfirmTips)
            loop.Routines.Start(MindNotice(opened));

        BaseUI? CoverOf(SceneObject? thing) => thing is not { IsActiveInTree: true } ? null : loop.Canvases.All(thing.Box.StageCenter)
            .Select(static over => over.GetAbove<BaseUI>()).TakeWhile(screen => screen is null || screen != thing.GetAbove<BaseUI>())
            .FirstOrDefault(screen => screen is { IsOpen: true } && screen != opened);
    }
}
