namespace Petalwheel.Core;

/// <summary>Fills a text of a screen from a language key, once, when it is created.</summary>
public sealed class UITextLanguage : Component
{
    public string langKey = "";
    public Text? text;

    public void Refresh() => text?.Value = LanguageTool.Get(langKey);

    protected override void OnCreated()
    {
        text ??= Get<Text>();
        Refresh();
    }
}
