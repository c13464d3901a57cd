namespace Petalwheel.Wordplay;

// What new players are told, level by level.
public abstract partial class PalettePlayBase
{
    const int FirstGuide = 10020, GuidedLevels = 3;

    /// <summary>The first level of a run explains itself.</summary>
    void ShowEnterLevelTipOrGuide()
    {
        var race = ActivityManager.Instance.BallActivityLogic;
        if (race.IsEnterLevelTip || UIEnterLevelTip.Open(TipPath) is not { } tip)
        {
            Teach();
            return;
        }

        race.IsEnterLevelTip = true;
        tip.Callback = Teach;
    }

    /// <summary>New players meet the tools one by one, and each of them is free the first time.</summary>
    void InitSkill()
    {
        if (!CheckCanGuide(GuidedLevels))
            return;

        RandomWordColorHint.Object.Active = _level >= 2;
        selectSpellLetterColorHint.Object.Active = _level >= 3;
        if (!CheckCanGuide(_level))
            return;

        if (_level == 2)
            RandomWordColorHint.Give();
        else if (_level == 3)
            selectSpellLetterColorHint.Give();
    }

    void Teach()
    {
        if (CheckCanGuide(_level))
            GuideMananger.Tell(_level switch { 1 => "PaletteSpellWord", 2 => "PaletteTipTool", _ => "PaletteColorTool" });
    }

    static bool CheckCanGuide(int level) => level <= GuidedLevels && !DataManager.userInfo.AlreadyGuide.Contains(FirstGuide + level - 1);
}
