namespace Petalwheel.Ui;

// The way of a screen from its opening to its end. The order of callbacks and events here is a promise: nearly every feature leans on it.
public sealed partial class UIManager
{
    BaseUI? TopOfStack => UIStack.Count > 0 ? GetUI(UIStack[^1]) : null;

    BaseUI? Show(BaseUI? screen, object?[] objs)
    {
        ShowBegin(screen, objs);
        return screen;
    }

    void ShowBegin(BaseUI? baseUI, object?[] objs, Action? show = null)
    {
        if (baseUI is null)
            return;

        var wasOpen = baseUI.IsOpen;
        if (!Present(baseUI, objs, show))
            return;

        baseUI.Step(UILifeCircle.ShowBegin);
        EventDispatcher.TriggerEvent(EventKey.UIShowBegine, baseUI);
        if (!baseUI.IsOpen)
            return;

        EnterStack(baseUI, wasOpen);
        MoveIn(baseUI);
    }

    void ResumeShowBegin(BaseUI baseUI, object?[] objs)
    {
        if (!Present(baseUI, objs))
            return;

        baseUI.Resume();
        MoveIn(baseUI);
    }

    /// <summary>Gives the screen its data and puts it on top of its layer. One that finds nothing to show may close itself at once: then it never comes.</summary>
    bool Present(BaseUI baseUI, object?[] objs, Action? show = null)
    {
        UIModulesList.Remove(baseUI);
        var above = UIModulesList.FindIndex(other => IsNotice(other) && other.m_UIDetail.LayerType > baseUI.m_UIDetail.LayerType);
        UIModulesList.Insert(above < 0 ? UIModulesList.Count : above, baseUI);
        baseUI.Object.MoveToFront();
        baseUI.Enter(UILifeCircle.InitData);
        baseUI.Prepare(objs);
        show?.Invoke();
        if (baseUI.m_CurrentStage != UILifeCircle.InitData)
        {
            FinishHiding(baseUI);
            return false;
        }

        baseUI.Object.Active = true;
        baseUI.Enter(UILifeCircle.ShowBegin);
        return true;
    }

    void MoveIn(BaseUI baseUI)
    {
        Move(baseUI, ShowEnd, isEnter: true);
        MaskPanelControl.UpdateMaskBg(baseUI);
    }

    void ShowEnd(BaseUI baseUI)
    {
        if (baseUI.m_CurrentStage >= UILifeCircle.ShowEnd)
            return;

        baseUI.Enter(UILifeCircle.ShowEnd);
        StepSafely(baseUI, UILifeCircle.ShowEnd);
        EventDispatcher.TriggerEvent(EventKey.UIShowEnd, baseUI);
    }

    void HideBegin(BaseUI? baseUI, bool immediately)
    {
        if (!baseUI.Exists() || baseUI.m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        baseUI.Enter(UILifeCircle.HideBegin);
        EventDispatcher.TriggerEvent(EventKey.UIHideBegine, baseUI);
        StepSafely(baseUI, UILifeCircle.HideBegin);
        if (immediately)
            FinishHiding(baseUI);
        else
            Move(baseUI, HideEnd, isEnter: false);
    }

    /// <summary>Ends the movement of a screen that is on its way out, and closes it now.</summary>
    void FinishHiding(BaseUI baseUI)
    {
        UIAnimationControl.Instance.Stop(baseUI);
        HideEnd(baseUI);
    }

    void HideEnd(BaseUI baseUI)
    {
        if (baseUI.m_CurrentStage != UILifeCircle.HideBegin)
            return;

        LeaveStack(baseUI);
        baseUI.Enter(UILifeCircle.HideEnd);
        StepSafely(baseUI, UILifeCircle.HideEnd);
        EventDispatcher.TriggerEvent(EventKey.UIHideEnd, baseUI);
        if (baseUI.m_CurrentStage != UILifeCircle.HideEnd)
            return;

        DealHideUI(baseUI);
    }

    /// <summary>Puts a closed screen away, for the next time or for good.</summary>
    void DealHideUI(BaseUI baseUI)
    {
        baseUI.Object.Active = false;
        if (IsDestroy(baseUI) && UIModulesList.Remove(baseUI))
            DestroyUI(baseUI);

        MaskPanelControl.UpdateMaskBg(baseUI);
    }

    /// <summary>Lets a screen move and go on to its next stage, unless it has meanwhile been sent another way.</summary>
    static void Move(BaseUI baseUI, Action<BaseUI> next, bool isEnter)
    {
        var turn = baseUI.Turn;
        baseUI.PlayAnimation(() =>
        {
            if (baseUI.Exists() && baseUI.Turn == turn)
                next(baseUI);
        }, isEnter);
    }

    /// <summary>Puts a screen on top of the stack. One that is opened while it is open still counts once.</summary>
    void EnterStack(BaseUI baseUI, bool wasOpen)
    {
        if (!IsStacked(baseUI))
            return;

        if (wasOpen)
        {
            if (TopOfStack == baseUI)
                return;

            UIStack.Remove(baseUI.m_PrefabName);
        }

        TopOfStack?.Pause();
        UIStack.Add(baseUI.m_PrefabName);
        if (baseUI.m_bPushFlag)
            HideBelow(baseUI);
    }

    /// <summary>Takes a screen out of the stack. If it was on top, what it covered comes back.</summary>
    void LeaveStack(BaseUI baseUI)
    {
        var place = UIStack.LastIndexOf(baseUI.m_PrefabName);
        if (place < 0 || !IsBelongCommonLayout(baseUI))
            return;

        UIStack.RemoveAt(place);
        if (place < UIStack.Count)
            return;

        if (!baseUI.m_bPushFlag)
        {
            if (TopOfStack is { } top)
            {
                Uncover(top);
                top.m_bPushFlag = false;
            }

            return;
        }

        foreach (var name in Enumerable.Reverse(UIStack).ToArray())
        {
            if (GetUI(name) is not { } below)
                continue;

            Uncover(below);
            if (below.m_bPushFlag)
                break;
        }
    }

    static void Uncover(BaseUI baseUI)
    {
        baseUI.Object.Active = true;
        baseUI.Resume();
        if (baseUI.IsOpen)
            baseUI.CoverVilla();
    }

    /// <summary>For a screen that is removed without closing: it still lets go of what it holds.</summary>
    static void StepOut(BaseUI baseUI)
    {
        if (baseUI.IsOpen)
        {
            baseUI.Enter(UILifeCircle.HideBegin);
            StepSafely(baseUI, UILifeCircle.HideBegin);
        }

        if (baseUI.m_CurrentStage != UILifeCircle.HideBegin)
            return;

        baseUI.Enter(UILifeCircle.HideEnd);
        StepSafely(baseUI, UILifeCircle.HideEnd);
    }

    static void StepSafely(BaseUI baseUI, UILifeCircle stage)
    {
        try
        {
            baseUI.Step(stage);
        }
        catch (Exception error)
        {
            Log.Error($"=========On{stage} Begin========= ({baseUI.m_PrefabName})");
            Log.Error($"Exception==>> {error}");
            Log.Error($"=========On{stage} End=========:");
        }
    }
}
