namespace Petalwheel.Avatar;

/// <summary>Finds the clips of a figure by their names.</summary>
public interface IAnimationClipParser
{
    Clip? LoadDefaultAnimationClip();

    Clip? GetAnimationClip(string clipName);
}

/// <summary>Plays one clip at a time on a figure, and tells when it has ended.</summary>
public class AnimationController
{
    const float DefaultFade = 0.1f;

    readonly IClipPlayer? player;
    readonly Clip? defaultAnimationClip;

    public AnimationController(SceneObject animatedObject, IAnimationClipParser animationClipParser)
    {
        AnimationClipParser = animationClipParser;
        player = animatedObject.Get<IClipPlayer>();
        if (player is null)
            DebugUtil.LogError(animatedObject.Name + " 找不到Animator组件");

        defaultAnimationClip = animationClipParser.LoadDefaultAnimationClip();
        PlayAnimation(defaultAnimationClip, 0);
    }

    /// <summary>With the name of the clip, once: whoever wants to hear of the next one says so again.</summary>
    event Action<string>? OnAnimationPlayFinishEvent;

    public IAnimationClipParser AnimationClipParser { get; set; }

    protected Clip? Current => player?.Current?.Clip;

    /// <summary>A clip that goes round already goes on; every other one begins at its start.</summary>
    /// <param name="OnPlayFinishEvent">Called once, with the clip's name, unless another clip is played before.</param>
    public void PlayAnimation(Clip? clip, float fadeTime, Action<string>? OnPlayFinishEvent = null)
    {
        if (clip is null || player is null)
            return;

        OnAnimationPlayFinishEvent = OnPlayFinishEvent;
        if (!clip.Loops || player.Current?.Clip.Name != clip.Name)
            player.Play(clip, fadeTime);

        player.Current!.Ended = Finish;
    }

    /// <summary>With a name that nobody knows, the present clip goes on and its end counts.</summary>
    public virtual void PlayAnimation(string animationName, float fadeTime, Action<string>? OnPlayFinishEvent = null)
    {
        if (AnimationClipParser.GetAnimationClip(animationName) is { } clip)
        {
            PlayAnimation(clip, fadeTime, OnPlayFinishEvent);
            return;
        }

        DebugUtil.LogError(animationName + ",动作找不到");
        OnAnimationPlayFinishEvent += OnPlayFinishEvent;
    }

    public void PlayDefault() => PlayAnimation(defaultAnimationClip, DefaultFade);

    public void SetCurrentAnimationToEnd()
    {
        if (player?.Current is { } play)
            play.Time = play.Clip.Length;
    }

    public virtual void Destroy()
    {
        OnAnimationPlayFinishEvent = null;
        player?.Stop();
    }

    void Finish()
    {
        var (name, heard) = (Current!.Name, OnAnimationPlayFinishEvent);
        OnAnimationPlayFinishEvent = null;
        heard?.Invoke(name);
    }
}
