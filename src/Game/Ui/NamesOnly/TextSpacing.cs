namespace Petalwheel.Ui;

/// <summary>Moves the letters of the text on its object apart, or together.</summary>
public sealed class TextSpacing : Component
{
    public float _textSpacing = 1;

    public void SetSpaceing(int space)
    {
        _textSpacing = space;
        Apply();
    }

    protected override void OnCreated() => Apply();

    void Apply()
    {
        if (Object.Get<Text>() is { } text)
            text.LetterSpacing = _textSpacing;
    }
}
