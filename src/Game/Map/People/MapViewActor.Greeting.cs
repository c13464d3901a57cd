/*
 * Turns a tap into a greeting: a press with one finger sets isTouched, a drag clears it, and the
 * release greets only if it is still set.
 */
namespace Petalwheel.Map;

// Whoever is touched stops, waves, says something and goes on.
public sealed partial class MapViewActor : IPointerDown, IPointerUp, IBeginDrag
{
    const string Waving = "wave";
    const int Greetings = 3;
    const double GreetingSeconds = 3;

    [NotCopied] bool isTouched;
    [NotCopied] int greeting;

    void IPointerDown.OnPointerDown(Touch touch) => isTouched = Loop.Gestures.Touches <= 1;

    void IBeginDrag.OnBeginDrag(Touch touch) => isTouched = false;

    void IPointerUp.OnPointerUp(Touch touch)
    {
        if (isTouched && !CutsceneManager.isInMain && UIManager.Instance.UIStack.Count == 0)
            Greet();

        isTouched = false;
    }

    internal void Greet()
    {
        freeze();
        Play(Waving);
        // Goes 1, 2, 3 and back to 1, since 3 % 3 + 1 is 1.
        greeting = greeting % Greetings + 1;
        UIBubble.DestoryAllBubble();
        var words = $"Bubble_{actorId}0{greeting}";
        UIBubble.ShowBubble(words, head);
        CatVoice.Say($"{actorId}", LanguageTool.Get(words));
        // Kept in stay so that the next freeze can stop it before it cuts a newer greeting short.
        stay = Loop.Routines.After(GreetingSeconds, SetLive, this);
    }
}
