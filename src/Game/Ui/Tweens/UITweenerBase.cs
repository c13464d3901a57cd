namespace Petalwheel.Ui;

public enum TweenStyle { Once, Loop, PingPong }

/// <summary>What sets a movement off. Showing and hiding is for the owner of the panel to tell, everything from OnPressTrue on is felt on the object itself.</summary>
public enum TweenTriggerType
{
    Manual, OnShow, OnHide, OnShowAndHide, OnPressTrue, OnPressFalse, OnClick, OnHoverTrue, OnHoverFalse, OnDoubleClick, OnSelect, OnSelectTrue, OnSelectFalse,
}

/// <summary>A movement that a template describes: one value of the object, from a start to an end.</summary>
public abstract class UITweenerBase : Component
{
    /// <summary>How the way is spread over the time, unless an ease is given.</summary>
    public Curve animationCurve = Curve.Parse("0 0 1; 1 1 1");
    public Ease? m_buildinEase;
    public TweenStyle m_tweenStyle;
    public TweenTriggerType m_triggerType;
    public float Delay, Duration;

    /// <summary>Of a loop 1 means for ever.</summary>
    public int LoopTimes = 1;

    [NotCopied] public Action? OnTweenStartCallback, OnTweenUpdateCallback, OnTweenCompletedCallback;

    [NotCopied] Tween uiTweener;

    public float TweenTotalTime => Duration + Delay;

    public void AddTweenStartCallback(Action callback) => OnTweenStartCallback += callback;

    public void SetTweenStartCallback(Action? callback) => OnTweenStartCallback = callback;

    public void AddTweenUpdateCallback(Action callback) => OnTweenUpdateCallback += callback;

    public void SetTweenUpdateCallback(Action? callback) => OnTweenUpdateCallback = callback;

    public void AddTweenCompletedCallback(Action callback) => OnTweenCompletedCallback += callback;

    public void RemoveTweenCompletedCallback(Action callback) => OnTweenCompletedCallback -= callback;

    public void SetTweenCompletedCallback(Action? callback) => OnTweenCompletedCallback = callback;

    /// <summary>Runs to the end, or from the end back to the start.</summary>
    public void Play(bool playForward)
    {
        uiTweener.Kill();
        SetCurrentValueToStart();
        uiTweener = Begin().Kept();
        uiTweener = m_buildinEase is { } ease ? uiTweener.With(ease) : uiTweener.With(animationCurve);
        if (playForward)
            PlayOn();
        else
            PlayBack();
    }

    public void PlayForward() => Play(true);

    public void PlayBackward() => Play(false);

    /// <summary>Ends what is running, as if it had arrived, and plays anew.</summary>
    public void ResetAndPlay(bool isForward)
    {
        Stop();
        Play(isForward);
    }

    /// <summary>Arrives at once.</summary>
    public void Stop()
    {
        if (uiTweener.IsPlaying)
            uiTweener.Finish();

        uiTweener.Kill();
    }

    public abstract void SetStartToCurrentValue();
    public abstract void SetEndToCurrentValue();
    public abstract void SetCurrentValueToStart();
    public abstract void SetCurrentValueToEnd();

    /// <summary>Begins the movement from the present value to the end.</summary>
    protected abstract Tween Begin();

    protected override void OnCreated()
    {
        if (m_triggerType >= TweenTriggerType.OnPressTrue)
            Object.GetOrAdd<TweenTrigger>();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed() => (OnTweenStartCallback, OnTweenUpdateCallback, OnTweenCompletedCallback) = (null, null, null);

    void PlayOn()
    {
        SetTweenLoopType();
        uiTweener.After(Delay).WhenStarted(OnTweenStart).WhenStepped(OnTweenUpdate).Then(OnTweenCompleted);
    }

    void PlayBack()
    {
        uiTweener.Finish();
        uiTweener.WhenStepped(OnTweenUpdate).WhenBack(OnTweenCompleted).PlayBackwards();
    }

    void SetTweenLoopType() => uiTweener = m_tweenStyle switch
    {
        TweenStyle.Loop => uiTweener.Repeating(LoopTimes == 1 ? -1 : LoopTimes),
        TweenStyle.PingPong => uiTweener.ThereAndBack(LoopTimes),
        _ => uiTweener,
    };

    void OnTweenStart() => OnTweenStartCallback?.Invoke();

    void OnTweenUpdate() => OnTweenUpdateCallback?.Invoke();

    void OnTweenCompleted() => OnTweenCompletedCallback?.Invoke();
}

/// <summary>Feels the pointer for the movements on its object.</summary>
public sealed class TweenTrigger : CustomEventTrigger
{
    public override void OnPointerClick(Touch touch) => Play(touch.Clicks == 2 ? TweenTriggerType.OnDoubleClick : TweenTriggerType.OnClick);

    public override void OnPointerEnter(Touch touch) => Play(TweenTriggerType.OnHoverTrue);

    public override void OnPointerExit(Touch touch) => Play(TweenTriggerType.OnHoverFalse);

    public override void OnPointerDown(Touch touch) => Play(TweenTriggerType.OnPressTrue);

    public override void OnPointerUp(Touch touch) => Play(TweenTriggerType.OnPressFalse);

    public override void OnSelect(Touch touch) => Play(TweenTriggerType.OnSelectTrue);

    public override void OnDeselect(Touch touch) => Play(TweenTriggerType.OnSelectFalse);

    void Play(TweenTriggerType trigger)
    {
        foreach (var component in Object.Components.ToArray())
        {
            if (component is UITweenerBase { IsRunning: true } tweener && tweener.m_triggerType == trigger)
                tweener.Play(true);
        }
    }
}
