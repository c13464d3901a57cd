// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>
/// Calls back once when a motion that someone waits for is the present one and has played to its end, also when it had ended before.
/// What <see cref="MotionPlayer.Play"/> gives back can be waited for.
/// </summary>
public sealed class AnimatorEventListener : Component
{
    [NotCopied] readonly Dictionary<string, Action<string>> waiting = [];

    public void OnIsPlayOver(string animationStateName, Action<string>? action)
    {
        if (action is not null)
            waiting[animationStateName] = waiting.GetValueOrDefault(animationStateName) + action;
    }

    public void ClearAllListener() => waiting.Clear();

    protected override void Update()
    {
        if (waiting.Count > 0 && Object.Get<MotionPlayer>()?.Current is { Progress: >= 1 } play && waiting.Remove(play.Name, out var callbacks))
            callbacks(play.Name);
    }
}

public static class AnimatorExtension
{
    public static void OnAnimationPlayFinishCallback(this MotionPlayer animator, string name, Action<string>? action) =>
        animator.Object.GetOrAdd<AnimatorEventListener>().OnIsPlayOver(name, action);

    public static void ClearAllEvent(this MotionPlayer animator) => animator.Object.GetOrAdd<AnimatorEventListener>().ClearAllListener();

    /// <summary>Shows a motion from the middle: 0 is its start, 1 its end.</summary>
    public static void JumpToAnimation(this MotionPlayer animator, string stateName, float normalizedTime, int layer = 0) =>
        animator.Play(stateName, normalizedTime, layer: layer);
}
