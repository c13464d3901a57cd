namespace Petalwheel.Story;

/// <summary>Comma's voice. What he means stands in the box; how he means it can be heard.</summary>
static class CatVoice
{
    const string Role = "7", Figure = "Cast/comma";

    /// <summary>Chirps if it is he who says this.</summary>
    /// <param name="speaker">The character, or the figure that is seen.</param>
    public static void Say(string speaker, string words)
    {
        if (speaker is Role or Figure)
            SoundPlay.PlaySFX(SoundOf(words));
    }

    /// <summary>His first sign tells how he feels about it.</summary>
    static string SoundOf(string words) => words.FirstOrDefault(static sign => ".?!。？！".Contains(sign)) switch
    {
        '?' or '？' => Table.Sound.sfx_comma_ask,
        '!' or '！' => Table.Sound.sfx_comma_call,
        _ => Table.Sound.sfx_comma_say,
    };
}
