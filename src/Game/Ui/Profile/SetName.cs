namespace Petalwheel.Ui;

/// <summary>Fills a field with the player's name, or with an idea for one.</summary>
public sealed class SetName : Component
{
    [Bind("Name")] Input inputFied = null!;

    public string Name => inputFied.Value;

    /// <summary>Gives the field the keyboard, as a tap on it does.</summary>
    public void TypeOn() => Loop.Pointer.Select(inputFied.Object);

    protected override void OnEnabled()
    {
        if (DataManager.userInfo.NickName is { Length: > 0 } name)
            inputFied.Value = name;
        else
            RandomNameClick();
    }

    void RandomNameClick() => inputFied.Value = LanguageTool.GetRandomName();
}
