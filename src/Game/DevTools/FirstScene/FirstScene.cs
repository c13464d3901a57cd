/*
 * Runs a small word puzzle on one page. Preview shows the joined letters in a pill; Try hands a
 * finished word to the board and answers with sound, sparkles and a puppet, or with a shake. Once
 * the board has no closed word left, Praise shows the closing panel, and Restart closes the cells
 * for another round. The samples open the page from its asset, one with a first word tried, the
 * other with the sound list open.
 */
using System.Numerics;

namespace Petalwheel.DevTools;

/// <summary>The gallery's first page: a little of everything that levels and screens are made of.</summary>
public sealed class FirstScene : Component
{
    const float PillMargin = 76, WrongShake = 14, Pop = 0.3f;

    [Bind("Board")] TrialBoard board = null!;
    [Bind("Spelt")] SceneObject pill = null!;
    [Bind("Spelt/Word")] Text spelt = null!;
    [Bind("Found/Text")] Text count = null!;
    [Bind("Linnet")] Puppet linnet = null!;
    [Bind("Sparkles")] Emitter sparkles = null!;
    [Bind("Done")] SceneObject done = null!;
    [Bind("Sounds")] SoundList sounds = null!;

    [Sample(Gallery.First)]
    static void Open() => Make().Try("PETAL");

    [Sample("Gallery/Sounds")]
    static void OpenList() => Make().OpenSounds();

    static FirstScene Make() => GameLoop.Current.Assets.Copy(Gallery.First, UIManager.Instance.CommonLayer)!.Get<FirstScene>()!;

    protected override void OnStarted()
    {
        SoundPlay.Init();
        SoundPlay.PlayMusic(Table.Sound.BGM_play1);
    }

    /// <summary>Shows the letters that are joined, and keeps them while a word is judged.</summary>
    void Preview(string word)
    {
        // TrialWheel raises an empty word as it clears, just before it raises the spelt one.
        // Returning here leaves the pill up until Try has judged.
        if (word == "")
            return;

        pill.Active = true;
        spelt.Value = word;
        pill.Box.Width = spelt.PreferredWidth + PillMargin;
    }

    void Try(string word)
    {
        // Lay also refuses a word that is open already, so repeating a found word shakes the pill
        // like a wrong one.
        if (!board.Lay(word))
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_wrong);
            pill.ShakePosition(new Vector3(WrongShake, 0, 0) / Visuals.PictureUnits, Pop).Then(() => pill.Active = false);
            return;
        }

        count.Set($"{board.FoundCount}/{board.WordCount}");
        SoundPlay.PlaySFX(Table.Sound.sfx_match);
        sparkles.Play();
        linnet.Play(0, "laughing");
        linnet.Then(0, "calm", loop: true);
        pill.Active = false;
        // Reached only when Lay has opened something, so a filled board is praised once: after
        // that its words are refused as open.
        if (board.FoundCount == board.WordCount)
            Loop.Routines.After(1, Praise, this);
    }

    void Praise()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_level_win);
        done.Active = true;
        done.ScaleTo(1, Pop).From(new(new Vector3(0.6f))).With(Ease.OutBack);
    }

    void Restart()
    {
        done.Active = false;
        board.Close();
        count.Set($"0/{board.WordCount}");
    }

    void OpenSounds()
    {
        sounds.Object.Active = true;
        sounds.ScaleTo(1, Pop).From(new(new Vector3(0.6f))).With(Ease.OutBack);
    }

    void CloseSounds() => sounds.Object.Active = false;
}
