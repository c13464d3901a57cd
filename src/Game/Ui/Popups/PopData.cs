namespace Petalwheel.Ui;

/// <summary>The kinds of what waits to be shown, in the order in which they are.</summary>
public enum PopType { Null, CutScene, UIPop, Fly, FlySkin, Question, WhenQuiet }

/// <summary>Something that is shown when the player has nothing else before the eyes.</summary>
public abstract class BasePopData(PopType type)
{
    public PopType type { get; } = type;

    /// <summary>Among screens the smaller one comes first.</summary>
    public int rank { get; init; }

    /// <summary>Nobody misses it on a visit that has brought enough. Whoever wants it shown pushes it again on the next one.</summary>
    public bool CanWait { get; init; }

    public abstract void Execute();
}

/// <summary>A screen that waits for its turn.</summary>
public sealed class PopData(string uiName, object?[] objs, PopType type = PopType.UIPop) : BasePopData(type)
{
    public string UIName => uiName;
    public object?[] objs { get; } = objs;

    /// <summary>It has a price.</summary>
    public bool IsOffer { get; init; }

    public Action? WhenShown { get; init; }

    public override void Execute()
    {
        if (IsOffer)
            DailyOffer.NoteShown();

        WhenShown?.Invoke();
        UIManager.Instance.ShowUI(uiName, objs);
    }
}

/// <summary>A cutscene that waits for its turn, or without a name only the screen that comes after it.</summary>
public sealed class PopCutSceneData(string cutSceneName, string endShowUI, Action? preCallback, Action? callback, params object?[] objs) : BasePopData(PopType.CutScene)
{
    public string CutSceneName => cutSceneName;
    public string EndShowUI => endShowUI;
    public Action? PreCallback => preCallback;
    public Action? Callback => callback;
    public object?[] objs { get; } = objs;

    /// <summary>Where it plays; -1 is wherever the player happens to be.</summary>
    public int Area { get; init; } = -1;

    /// <summary>Whatever else there is to see of an event comes before it.</summary>
    public bool IsFarewell { get; init; }

    /// <summary>Who is in another area is led there, and the cutscene waits for the arrival.</summary>
    public override void Execute()
    {
        if (!UICommonLogic.IsOnMap)
            return;

        var queue = PopStackManager.Instance;
        if (cutSceneName == "")
        {
            if (endShowUI != "")
                queue.EnQueue(endShowUI, objs);

            return;
        }

        if (AreaManager.Instance.openArea(Area) == 1)
        {
            queue.EnQueueCutScene(this);
            return;
        }

        queue.IsPause = true;
        preCallback?.Invoke();
        queue.RegisterCutSceneEndEvent();
        if (CutsceneManager.Has(cutSceneName))
            CutsceneManager.Play(cutSceneName);
        else
            EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, cutSceneName);
    }
}
