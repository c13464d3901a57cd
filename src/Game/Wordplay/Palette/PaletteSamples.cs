/*
 * Sets up palette screens in a known state so that they can be looked at without playing up to
 * them. Most samples go through Paint, which resets the player's data, starts a rehearsal of the
 * race at a chosen level and lets the game answer some words by itself. Samples that need more
 * cast the current play right after Paint returns, and delay their own steps until those words are
 * in.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>The levels of the snail race, whose runs take them in turn: words in any order, in a given one, and pictures.</summary>
static class PaletteSamples
{
    /// <summary>
    /// The run decides which play opens, and the casts below depend on it: 2 has to give a
    /// PaletteLimitPlay, 3 a PaletteLayoutPlay.
    /// </summary>
    const int AnyOrder = 1, GivenOrder = 2, Pictures = 3;

    [Sample("UIPalettePlay")]
    static void Free() => Paint(AnyOrder, level: 11, words: 4);

    [Sample("UIPaletteLimitPlay")]
    static void Ordered() => Paint(GivenOrder, level: 9, words: 4);

    /// <summary>A word on its way over the wheel.</summary>
    [Sample("UIPaletteLimitPlay/Drawing")]
    static void Draw()
    {
        Ordered();
        var play = (PaletteLimitPlay)LevelManager.CurBasePlay!;
        GameLoop.Current.Routines.After(2.5, () =>
        {
            var wheel = play.SpellWordComponent.pan;
            wheel.lineDrawer.MouseButtonDownFunc();
            // Only the first three letters are touched and no release follows, so the word stays
            // half drawn.
            foreach (var sign in ((ITeachesWords)play).GetGuideSpellWord()![..3])
                wheel.lineDrawer.MouseButtonFunc(wheel.panLetterList.Find(letter => letter.letter[0] == sign)!.Place.Position);
        }, play);
    }

    [Sample("UIPalettePlayLayout")]
    static void Mosaic() => Paint(Pictures, level: 11, words: 3);

    /// <summary>Some of its bars cross.</summary>
    [Sample("UIPalettePlayLayout/Anchor")]
    static void Anchor() => Paint(Pictures, level: 12, words: 4);

    [Sample("UIPalettePlayLayout/Eraser")]
    static void Erase()
    {
        Mosaic();
        var play = (PaletteLayoutPlay)LevelManager.CurBasePlay!;
        // Waits past the 0.3 seconds after which Paint answers, so there are painted words to
        // choose from. Switching the state directly skips the eraser's own check for use.
        GameLoop.Current.Routines.After(0.8, () => play.SetSelectWordColorState(true), play);
    }

    [Sample(UISelectPaletteColor.SelectColorPath)]
    static void Choose()
    {
        Free();
        var crayon = ((PalettePlayBase)LevelManager.CurBasePlay!).Object.GetBelow<SelectSpellLetterColorHint>()!;
        // The callbacks do nothing, so a choice leaves the level unchanged.
        UISelectPaletteColor.Open(["1", "2", "3", "4"], crayon.Place.Position, static _ => { }, static _ => null, static () => { });
    }

    [Sample("Activity/Championship/RankNormalLevel/UIGameWinPalette")]
    static void Win()
    {
        DataManager.userInfo.SetGoodsCount(138, 7);
        GameWinPalette.Open([new(Table.GoodsId.Coin, 5)]);
    }

    [Sample(UIModuleEnum.UIConfirmExitLevelTip)]
    static void Leave()
    {
        Free();
        LevelManager.CurBasePlay!.ExitLevel();
    }

    /// <summary>The brush is new, and free.</summary>
    [Sample(UIModuleEnum.UIGuide + "/Brush")]
    static void TeachBrush()
    {
        Paint(Pictures, level: 2, words: 1);
        GuideUI.Open(5008);
    }

    [Sample("UIEnterLevelTip/Palette")]
    static void ExplainFree() => Explain(15);

    [Sample("UIEnterLevelTip/PaletteOrder")]
    static void ExplainOrder() => Explain(16);

    [Sample("UIEnterLevelTip/PaletteMosaic")]
    static void ExplainMosaic() => Explain(17);

    static void Explain(int page) => UIEnterLevelTip.Open($"UIs/GameWord/{page}");

    static void Paint(int run, int level, int words)
    {
        DataManager.Instance.SetDefaultValue();
        // Has to follow the reset and precede the start of the game. With 52003 saved, a picture
        // that has a bar of any colour opens without the eraser's gift tip over it.
        foreach (var guide in (int[])[10020, 10021, 10022, 52003])
            DataManager.userInfo.SaveGuide(guide);

        var race = ActivityManager.Instance.BallActivityLogic;
        EventRehearsal.Begin(race, run: run);
        race.IsEnterLevelTip = true;
        StorageManager.User.ActivityLevel[race.ID] = level;
        LevelManager.InitGame(PlayType.PalettePlay, race.TypeID, race.ID);
        GameLoop.Current.Routines.After(0.3, () =>
        {
            // The next word is asked for on each pass, because the answer before it changes what
            // is wanted. The loop ends early when no word is left or the play is gone.
            for (var i = 0; i < words && LevelManager.CurBasePlay is ITeachesWords play && play.GetGuideSpellWord() is { } next; i++)
                LevelManager.CurBasePlay.CheckAnswer(next);
        }, (BaseUI)LevelManager.CurBasePlay!);
    }
}
