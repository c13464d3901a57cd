namespace Petalwheel.Map;

/// <summary>Lets a group of figures play one movement, one after the other. Instead of figures it can have groups that do the same.</summary>
public sealed class SpineAction : Component
{
    /// <summary>Seconds before the first begins, and between one beginning and the next.</summary>
    public float delay, deltaTime;
    public string animName = "";

    public List<SpineAction> spineActions = [];
    public List<Puppet> skeleAnims = [];

    /// <summary>Each figure is hidden until its turn comes.</summary>
    public bool needAutoHide;

    [NotCopied] Action<string>? whenFinished;

    /// <summary>Seconds until the last one is done, and which that is; none when nothing lasts beyond the delay.</summary>
    public static (double Length, Puppet? Last) GetSpineActionLength(SpineAction action) => action.LengthOf(action.animName);

    public void PlayAnim() => PlayAnim(animName, null);

    /// <summary>Plays a movement, and tells its name when the one that ends last has ended.</summary>
    public void PlayAnim(string animationName, Action<string>? callbackWhenFinish)
    {
        (animName, whenFinished) = (animationName, callbackWhenFinish);
        var last = LengthOf(animationName).Last;
        if (last is null && spineActions.Count == 0 && skeleAnims.Count == 0)
            whenFinished?.Invoke(animationName);
        else
            PlaySpineActionInternal(animationName, last, () => whenFinished?.Invoke(animationName));
    }

    (double Length, Puppet? Last) LengthOf(string name)
    {
        (double Length, Puppet? Last) longest = (delay, null);
        for (var i = 0; i < spineActions.Count; i++)
        {
            var (length, last) = spineActions[i].LengthOf(name);
            if (deltaTime * i + length > longest.Length)
                longest = (deltaTime * i + length, last);
        }

        for (var i = 0; i < skeleAnims.Count; i++)
        {
            var end = skeleAnims[i].Length(name) + deltaTime * (spineActions.Count + i);
            if (end > longest.Length)
                longest = (end, skeleAnims[i]);
        }

        return longest;
    }

    void PlaySpineActionInternal(string name, Puppet? last, Action finish)
    {
        if (!IsRunning)
            return;

        if (spineActions.Count == 0 && needAutoHide)
            skeleAnims.ForEach(static figure => figure.Object.Active = false);

        Run(spineActions.Count > 0 ? PlayGroups(name, last, finish) : PlayFigures(name, last, finish));
    }

    IEnumerator<Wait> PlayGroups(string name, Puppet? last, Action finish)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        foreach (var action in spineActions)
        {
            action.PlaySpineActionInternal(name, last, finish);
            if (deltaTime > 0)
                yield return Wait.Seconds(deltaTime);
        }
    }

    IEnumerator<Wait> PlayFigures(string name, Puppet? last, Action finish)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        foreach (var figure in skeleAnims)
        {
            if (needAutoHide)
                figure.Object.Active = true;

            var play = figure.Play(0, name);
            if (figure == last)
                play.Completed += _ => finish();

            if (deltaTime > 0)
                yield return Wait.Seconds(deltaTime);
        }
    }
}
