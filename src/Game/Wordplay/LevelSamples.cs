/*
 * Brings the play screens into chosen states for the developer tools, each under the name in its
 * Sample attribute. Most samples call Enter, which sets the player's level and starts the game,
 * and then act on LevelManager.CurBasePlay as a player would, by handing in words. Steps that need
 * the board to have settled are put off by a fraction of a second. The samples overwrite the
 * player's level and other data.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class LevelSamples
{
    [Sample("UICommonPlay")]
    static void Play() => Enter(24);

    [Sample("UICommonPlay/Hard")]
    static void Hard() => Enter(29);

    [Sample("UICommonPlay/Expert")]
    static void Expert() => Enter(60);

    [Sample("UIUpStepPlay")]
    static void Climb()
    {
        // Both marks are set before Enter, because InitGame starts the screen at once.
        LevelManager.MainUpStepStorage.AlreadlyTip = true;
        LevelManager.MainUpStepStorage.AddInterruptGuideLevelID((int)UpStepInterruptGuideLevels.GoBack);
        Enter(12);
        FindWords(3);
    }

    /// <summary>The first lesson in climbing; the picture that it begins with is closed at once.</summary>
    [Sample("UIUpStepPlay/Lesson")]
    static void LearnToClimb()
    {
        Enter(12);
        UIManager.Instance.HideUI(UIModuleEnum.UIEnterLevelTip, immediately: true);
    }

    /// <summary>Each word as soon as it is asked for.</summary>
    [Sample("UIUpStepPlay/Goal")]
    static void LearnToClimbOn()
    {
        LearnToClimb();
        // Looks twice a second and plays one word only while the lesson stands strictly between
        // ComeIn and TargetHightLine and no input is blocked, so it does not run ahead of the
        // guide.
        GameLoop.Current.Routines.Every(0, 0.5, static () =>
        {
            if (LevelManager.CurBasePlay is UIUpStepPlay { forceGuide.CurForceGuideLevel: > UpStepForceGuideLevels.ComeIn and < UpStepForceGuideLevels.TargetHightLine } && !GameLoop.Current.InputBlocks.Any)
                FindWords(1);
        }, LevelManager.CurBasePlay as BaseUI);
    }

    [Sample("UIUpStepPlay/TakeBack")]
    static void LearnToTakeBack()
    {
        LevelManager.MainUpStepStorage.AlreadlyTip = true;
        Enter(12);
        FindWords(2);
    }

    [Sample("UIUpStepPlay/MoreSteps")]
    static void LearnToAddSteps()
    {
        Climb();
        // Hands in the same letters until a guide interrupts. The pattern is tested anew each
        // time, so the loop also ends when another screen is played.
        while (LevelManager.CurBasePlay is UIUpStepPlay { forceGuide.CurInterruptGuideLevel: UpStepInterruptGuideLevels.None } play)
            play.CheckAnswer("XX");
    }

    [Sample("Tips/UIConfirmUpStepFailedTips")]
    static void Offer()
    {
        // No level is started here; the tip opens alone, and both of its callbacks do nothing.
        DataManager.userInfo.Level = 20;
        UIConfirmUpStepFailedTips.Open(isDeadEnd: true, static () => { }, static () => { });
    }

    /// <summary>Three right words in a row.</summary>
    [Sample("UICommonPlay/Combo")]
    static void Combo()
    {
        Enter(11);
        GameLoop.Current.Routines.After(0.2, () => FindWords(3));
    }

    /// <summary>A bonus word on its way into the jar.</summary>
    [Sample("UICommonPlay/Jar")]
    static void Jar()
    {
        Play();
        GameLoop.Current.Routines.After(0.2, static () => LevelManager.CurBasePlay!.CheckAnswer("ABACK"));
    }

    /// <summary>A row that was broken, and what mends it.</summary>
    [Sample("UICommonPlay/Mend")]
    static void Mend()
    {
        Enter(18);
        GameLoop.Current.Routines.After(0.2, () => FindWords(3));
        GameLoop.Current.Routines.After(0.6, static () => LevelManager.CurBasePlay?.CheckAnswer("SSS"));
    }

    /// <summary>Some mistakes, and no hint left.</summary>
    [Sample("UICommonPlay/HintForFilm")]
    static void Stuck()
    {
        Enter(18);
        // Emptied after Enter, which calls SetDefaultValue first.
        foreach (var hint in (int[])[Table.GoodsId.MultiHint, Table.GoodsId.RandomHint, Table.GoodsId.AppointedHint, Table.GoodsId.Coin])
            DataManager.userInfo.SetGoodsCount(hint, 0);

        GameLoop.Current.Routines.After(0.2, () =>
        {
            for (var mistakes = 0; mistakes < 4; mistakes++)
                LevelManager.CurBasePlay!.CheckAnswer("SSS");
        });
    }

    /// <summary>
    /// Asks for the guide word again after each answer, since the one before has been handed in by
    /// then. The present screen must implement ITeachesWords and have a word left for each round.
    /// </summary>
    static void FindWords(int count)
    {
        for (var words = 0; words < count; words++)
            LevelManager.CurBasePlay!.CheckAnswer(((ITeachesWords)LevelManager.CurBasePlay).GetGuideSpellWord()!);
    }

    /// <summary>
    /// The level has to be set between the two calls: InitGame reads it to choose the way of
    /// playing. COMMON is therefore only a request, and level 12 can open the climbing screen if
    /// its row in LevelDegree says so.
    /// </summary>
    static void Enter(int level)
    {
        DataManager.Instance.SetDefaultValue();
        DataManager.userInfo.Level = level;
        LevelManager.InitGame(PlayType.COMMON);
    }

    /// <summary>The magnifier waits for a cell; one hint is used up and cheaper for a time.</summary>
    [Sample("UICommonPlay/Magnifier")]
    static void Pick()
    {
        Play();
        DataManager.skillInfo.hintsCount = 0;
        DataManager.skillInfo.AddHintDiscountData(0.5f, 90);
        var magnifier = ((BasePlay)LevelManager.CurBasePlay!).Object.Child("UILayer/Skills/AssignHint")!;
        // Raises the click on the button's own object, so the same handlers run as for a touch.
        GameLoop.Current.Routines.After(0.3, () => UIEventListener.Get(magnifier).onClick.Raise(magnifier));
    }
}
