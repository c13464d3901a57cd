using System.Globalization;

namespace Petalwheel.Boot;

/// <summary>Leads from one scene to the next: covers the screen, takes the old scene down, brings the new one up and uncovers it.</summary>
public sealed class SceneLoadManager : S_MonoSingleton<SceneLoadManager>
{
    const double CoverSeconds = 1.3;
    const string UsualSkin = "interludeUsual_normal";

    static readonly Dictionary<string, SceneTransitionData> transitions = new SceneTransitionData[]
    {
        new(SceneName.Login, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.GamePlayScene, "logo_open", ""),
        new(SceneName.GamePlayScene, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.MapScene),
        new(SceneName.Restart, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.Restart),
    }.ToDictionary(transition => transition.TransitionDataKey);

    [NotCopied] SceneTransitionData? m_currentSceneTransitionData;
    string skin = UsualSkin;

    public string CurrentSceneName { get; private set; } = SceneName.Login;

    /// <summary>The one that is being left, or was left last.</summary>
    public string LastSceneName { get; private set; } = SceneName.Login;

    /// <summary>How often the player came into the villa.</summary>
    public int m_EnterMapSceneCount { get; private set; }
    public bool IsChanging { get; private set; }
    public bool isInTestScene => CurrentSceneName == SceneName.TestScene;

    /// <summary>Goes to a scene, unless the player is there.</summary>
    public void LoadScene(string name)
    {
        if (name != CurrentSceneName || isInTestScene)
            ForceLoadScene(name);
    }

    /// <summary>Goes to a scene, or makes the present one anew.</summary>
    public void ForceLoadScene(string name) => ChangeScene(name);

    /// <summary>Goes to a scene and hands it something. While one change runs there is no other.</summary>
    public void ChangeScene(string name, params object?[] objs)
    {
        if (IsChanging || !Loop.Assets.Has(AssetKind.Template, "Scenes/" + name))
        {
            Log.Error(IsChanging ? $"Scene {name} was asked for during another change." : $"There is no scene {name}.");
            return;
        }

        IsChanging = true;
        Run(Change(name, objs));
    }

    protected override void Initialize() => GameEvents.LoadingEvents.EndLoadingSceneEvent += Uncover;

    IEnumerator<Wait> Change(string target, object?[] objs)
    {
        UIManager.Instance.MaskUI(true, nameof(SceneLoadManager));
        try
        {
            LastSceneName = CurrentSceneName;
            var transition = m_currentSceneTransitionData = transitions.GetValueOrDefault(SceneTransitionData.KeyOf(CurrentSceneName, target));
            if (target == SceneName.GamePlayScene && objs.Length > 0)
                skin = SkinOf(objs);
            else if (target == SceneName.Restart && transition is null)
                m_EnterMapSceneCount = 0;

            yield return Wait.Frame;
            if (transition is not null)
            {
                GameEvents.LoadingEvents.StartLoadingSceneEvent.SafeInvoke(target);
                TransitionManager.Instance.PlayTransition(transition.OnBeforeEnterSceneAnimationPrefab, transition.OnBeforeEnterSceneAnimationName, null,
                    transition.OnAfterEnterSceneAnimationName == "", skin);
            }

            yield return Wait.Seconds(CoverSeconds);
            UIManager.Instance.DestroyAllUI();
            OwnerOf(CurrentSceneName)?.Leave(target);
            Res.instance.Release();
            if (Loop.Scenes.Find(target) is null || target != SceneName.MapScene)
            {
                Loop.Scenes.Unload(target);
                yield return Wait.For(Loop.Scenes.Load(target, SceneMode.Added));
            }

            Enter(target, objs);
        }
        finally
        {
            IsChanging = false;
            UIManager.Instance.Existing()?.MaskUI(false, nameof(SceneLoadManager));
        }
    }

    void Enter(string name, object?[] objs)
    {
        if (CurrentSceneName != SceneName.MapScene && CurrentSceneName != name)
            Loop.Scenes.Unload(CurrentSceneName);

        EventDispatcher.TriggerEvent(EventKey.SceneUnload, CurrentSceneName);
        Loop.Scenes.Current = Loop.Scenes.Find(name)!;
        CurrentSceneName = name;
        OwnerOf(name)?.Enter(objs);
        if (name == SceneName.MapScene)
        {
            TellReturnedStars();
            m_EnterMapSceneCount++;
        }
        else if (name == SceneName.Restart)
        {
            Uncover();
        }
    }

    IGameScene? OwnerOf(string scene) => Loop.Scenes.Find(scene)?.Roots.Select(static root => root.Get<IGameScene>()).FirstOrDefault(static owner => owner is not null);

    /// <summary>The new scene is ready. It may be so before the cover has closed.</summary>
    void Uncover()
    {
        if (m_currentSceneTransitionData is not { } transition)
            return;

        if (!TransitionManager.Instance.IsFinishPlaying())
        {
            CommonUtil.DelayCall(0.1f, Uncover);
            return;
        }

        m_currentSceneTransitionData = null;
        if (transition.OnAfterEnterSceneAnimationName == "")
            TransitionManager.Instance.HideTransition();
        else
            TransitionManager.Instance.PlayTransition(transition.OnAfterEnterSceneAnimationPrefab, transition.OnAfterEnterSceneAnimationName, null, true, skin);

        if (CurrentSceneName == SceneName.MapScene)
            skin = UsualSkin;
    }

    /// <summary>Stars that came back because tasks were reset are told once.</summary>
    static void TellReturnedStars()
    {
        var screens = UIManager.Instance;
        foreach (var stars in (int[])[screens.returnedStars, screens.returnFountainStars])
        {
            if (stars > 0 && screens.ShowUI(UIModuleEnum.UIConfirmTips) is UIConfirmTips told)
                told.SetData(static () => { }, null, string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Reset01"), stars), "Button_ok", "Button_No");
        }

        (screens.returnedStars, screens.returnFountainStars) = (0, 0);
    }

    /// <summary>Hard levels and those of a story announce themselves in the colours of the cover.</summary>
    static string SkinOf(object?[] objs) => objs switch
    {
        [PlayType.COMMON, ..] => Table.LevelDegree.Get(DataManager.userInfo.Level)?.Difficulty.field2 switch
        {
            1 => "interludeUsual_hard",
            2 => "interludeUsual_expert",
            4 => "xingxing",
            5 => "yunti",
            _ => UsualSkin,
        },
        [PlayType.ACTIVITY, (int)ActivityId.PaidCutScene_1, ..] => SkinOfStory(0),
        [PlayType.ACTIVITY, (int)ActivityId.PaidCutScene_2, ..] => SkinOfStory(1),
        _ => UsualSkin,
    };

    static string SkinOfStory(int row) => Table.PaidCutSceneConfig.GetAll().ElementAtOrDefault(row)?.TransitionAnim is { Length: > 0 } own ? own : "PaidCutscene_1";
}
