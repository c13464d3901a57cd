/*
 * Plays the first gallery scene by dragging over the wheel's letters, and follows the count of
 * found words up to the praise and back to zero. Open must come before Spell, because it sets the
 * root under which the letters are found.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Tests;

public sealed class FirstSceneTests : IDisposable
{
    readonly TestGame game = new();

    [Fact]
    public void A_finger_spells_every_word_on_the_wheel()
    {
        Open();

        Spell("PETAL");
        Spell("TALE");
        // Two words are spelled but only one counts; the three that follow bring the total to
        // four.
        Assert.Equal("1/4", game.TextOf("Found"));

        Spell("PLATE");
        Spell("EAT");
        Spell("LEAP");
        Assert.Equal("4/4", game.TextOf("Found"));

        game.RunUntil(() => game.Shows("Done"), "praise");
        game.Run(0.5);
        game.Press("Done/Button");
        Assert.Equal("0/4", game.TextOf("Found"));
    }

    public void Dispose() => game.Dispose();

    void Open()
    {
        game.Root = game.Screens.CommonLayer;
        Gallery.Open(Gallery.First);
        game.Root = game.Find("First");
        game.Run(0.2);
    }

    void Spell(string word) => game.Drag([.. word.Select(letter => game.Find($"Wheel/{letter}").Box.StageCenter)]);
}
