namespace Petalwheel.Boot;

/// <summary>Plays what covers the screen between two scenes. It lies above all screens and is made once.</summary>
public sealed class TransitionManager : S_MonoSingleton<TransitionManager>
{
    [Bind("Transition")] SceneObject parent = null!;

    [NotCopied] readonly Dictionary<string, PetalCurtain> spineAniPrefabDic = [];
    [NotCopied] PetalCurtain? playing;

    /// <summary>Something of the cover can be seen.</summary>
    public bool IsCovering => playing is { Object.Active: true };

    /// <summary>False while something still moves.</summary>
    public bool IsFinishPlaying() => playing is not { IsMoving: true };

    /// <summary>What the next cover says on its ribbon.</summary>
    public string Title { get; set; } = "";

    /// <summary>Makes a cover before it is needed: its pictures come before those of the scene behind it, and it can move at once.</summary>
    public PetalCurtain? Prepare(string template)
    {
        if (spineAniPrefabDic.TryGetValue(template, out var known))
            return known;

        if (Res.LoadResource<SceneObject>(Const.FunctionUIPath + template)?.Get<PetalCurtain>() is not { } made)
            return null;

        made.Object.Active = false;
        made.Object.SetParent(parent, keepWorldPlace: false);
        return spineAniPrefabDic[template] = made;
    }

    /// <summary>Without a template of that name the change goes on without a cover, and none comes back.</summary>
    public PetalCurtain? PlayTransition(string template, string animation, Action? callback, bool autoHide, string skin)
    {
        if (Prepare(template) is not { } curtain)
            return null;

        playing = curtain;
        curtain.Title = Title;
        curtain.Play(animation, skin, () =>
        {
            curtain.Object.Active = !autoHide;
            callback?.Invoke();
        });
        return curtain;
    }

    public void HideTransition()
    {
        if (playing.Exists())
            playing.Object.Active = false;
    }
}
