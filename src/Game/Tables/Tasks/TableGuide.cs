namespace Petalwheel.Tables;

/// <summary>A step of a lesson: what it waits for, and what it shows then. The steps of a group follow each other in the table.</summary>
public sealed class TableGuide : TableRow<TableGuide, int>
{
    /// <summary>The step before, of the same group; 0 for the first.</summary>
    public int pre { get; private set; }

    /// <summary>The lesson. Once it is over it never comes again.</summary>
    public int Group { get; private set; }

    /// <summary>What it waits for: a screen (OpenUI), a scene (EnterScene), the end of a cutscene (CutsceneEnd) or of the step before (EndGuide), or a signal that the code raises (Custom).</summary>
    public string OPType { get; private set; } = "";

    /// <summary>1 blocks the player between this step and the next hint.</summary>
    public int LockOperate { get; private set; }

    /// <summary>The name of that screen, scene, cutscene or signal, or the number of the step before.</summary>
    public string arg { get; private set; } = "";

    /// <summary>
    /// "btn": a tap on the thing ends the step and does what it always does. "hole": the player uses the thing, and what comes of it leads on. "btn_multi": any button in it will do.
    /// "tip": only words, "tipbtn": words about a thing; both have a button to go on. "cut" plays a cutscene, "skip" shows nothing.
    /// </summary>
    public string GuideType { get; private set; } = "";
    [Condition] public int Condition { get; private set; }

    /// <summary>Whose story "story_btn" opens, a button that leads to one.</summary>
    public string CustomClickArg { get; private set; } = "";

    /// <summary>So many times as large as its thing is the hole at first.</summary>
    public int anim { get; private set; }

    /// <summary>All but the thing is dimmed.</summary>
    public bool IsShowMask { get; private set; }
    [Text] public string Tip { get; private set; } = "";

    /// <summary>Where the hand comes from: LeftDown, Left, Right, Up, or Close for no hand.</summary>
    public string Direct { get; private set; } = "";

    /// <summary>1 for a round hole.</summary>
    public int MaskType { get; private set; }

    /// <summary>The size of the hole, measured by its thing.</summary>
    public float MaskRate { get; private set; }

    /// <summary>"0:0.3" puts the words above the middle, by 0.3 of half the stage.</summary>
    public string TipPos { get; private set; } = "";

    /// <summary>"x:y" moves the hole away from its thing.</summary>
    public string OffsetPos { get; private set; } = "";

    /// <summary>Who says it; the cat where this is empty.</summary>
    public string Spine { get; private set; } = "";

    /// <summary>Their skin, their movement, and whether they look the other way.</summary>
    public string SpineAnim { get; private set; } = "";

    /// <summary>
    /// The path of the thing that is shown. Between | stand several, of which the one that is seen is meant; {level} is the screen of any level. Three numbers are a place in the villa.
    /// For "cut" it is the cutscene, and the number of its area if that is another one.
    /// </summary>
    public string args { get; private set; } = "";

    /// <summary>1 when the lesson counts as over from here on.</summary>
    public int IsSave { get; private set; }
}
