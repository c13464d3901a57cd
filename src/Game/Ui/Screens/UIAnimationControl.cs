using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Moves screens in and out, one movement a screen at a time.</summary>
public sealed class UIAnimationControl : S_MonoSingleton<UIAnimationControl>
{
    /// <summary>How many widths or heights of the canvas a screen comes from: out of sight, whatever its size.</summary>
    const float Away = 1.5f;

    const double PageSeconds = 0.25;

    [NotCopied] readonly Dictionary<BaseUI, Tween> animationDic = [];

    /// <summary>Moves the screen's main object and calls back when it has arrived; inside this call when there is nothing to move.</summary>
    public void PlayAnimation(BaseUI screen, Action? callback, bool isEnter)
    {
        var wasMoving = Stop(screen);
        var movement = screen.m_AnimationDetail.MovementOf(isEnter);
        var main = screen.m_MainObj;
        if (!wasMoving)
        {
            main.Box.LocalScale = Vector3.One;
            main.Box.AnchoredPosition = screen.RestingPlace;
        }

        if (movement.Style == UIAnimationStyle.NONE)
        {
            callback?.Invoke();
            return;
        }

        if (movement.Style == UIAnimationStyle.FADE || (movement.Style == UIAnimationStyle.SCALE && screen.m_windowMode == UIWindowMode.FULLSCREEN))
        {
            animationDic[screen] = Fade(screen, callback, isEnter, wasMoving);
            return;
        }

        var tween = movement.Style == UIAnimationStyle.SCALE ? Scale(main, movement, isEnter, wasMoving) : Move(screen, movement, isEnter, wasMoving);
        tween = movement.Curve is { } curve ? tween.With(curve) : tween.With(movement.Ease);
        animationDic[screen] = tween.Then(() =>
        {
            animationDic.Remove(screen);
            callback?.Invoke();
        });
    }

    /// <summary>Ends a screen's movement where it is, without its callback. Tells whether there was one.</summary>
    public bool Stop(BaseUI screen)
    {
        if (!animationDic.Remove(screen, out var tween) || !tween.IsAlive)
            return false;

        tween.Kill();
        return true;
    }

    /// <summary>What fills the screen does not jump into it like a card: the villa passes into the page, and back.</summary>
    Tween Fade(BaseUI screen, Action? callback, bool isEnter, bool wasMoving)
    {
        var page = screen.Get<GroupFade>()!;
        if (isEnter && !wasMoving)
            page.Alpha = 0;

        return page.FadeTo(isEnter ? 1 : 0, PageSeconds).Then(() =>
        {
            animationDic.Remove(screen);
            callback?.Invoke();
            page.Alpha = 1;
        });
    }

    /// <summary>One that was interrupted goes on from the size that it has.</summary>
    static Tween Scale(SceneObject main, ScreenMovement movement, bool isEnter, bool wasMoving)
    {
        if (isEnter && !wasMoving)
            main.Place.LocalScale = Vector3.Zero;

        return main.ScaleTo(isEnter ? 1 : 0, movement.Seconds);
    }

    static Tween Move(BaseUI screen, ScreenMovement movement, bool isEnter, bool wasMoving)
    {
        var (main, rest) = (screen.m_MainObj, screen.RestingPlace);
        var edge = rest + screen.Loop.Stage.Size * Away * movement.Style switch
        {
            UIAnimationStyle.MOVE_FROM_LEFT => -Vector2.UnitX,
            UIAnimationStyle.MOVE_FROM_RIGHT => Vector2.UnitX,
            UIAnimationStyle.MOVE_FROM_TOP => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        if (isEnter && !wasMoving)
            main.Box.AnchoredPosition = edge;

        return main.AnchorTo(isEnter ? rest : edge, movement.Seconds);
    }
}
