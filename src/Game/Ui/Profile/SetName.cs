namespace Petalwheel.Ui;

/// <summary>Fills a field with the player's name, or with an idea for one.</summary>
public sealed class SetName : Component
{
    [Bind("Name")] Input inputFied = null!;

    public string Name => inputFied.Value;

    /// <summary>Gives the field the keyboard, to mend what stands there.</summary>
    public void TypeOn() => Loop.Pointer.Select(inputFied.Object);

    /// <summary>The same for a name that the player takes with Enter, or replaces by typing.</summary>
    public void Offer()
    {
        TypeOn();
        inputFied.ChooseAll();
    }

    protected override void OnEnabled() => inputFied.Value = DataManager.userInfo.NickName is { Length: > 0 } name ? name : LanguageTool.GetRandomName();

    void RandomNameClick()
    {
        inputFied.Value = LanguageTool.GetRandomName();
        Offer();
    }
}
