/*
 * Shows one DebugOption and turns on only the controls that fit it. Input from the controls goes
 * through Change, which acts on the option and then calls refreshAll, so that other rows can
 * follow. While a row is being filled its option is null, so events raised by setting the controls
 * are not taken for input and write nothing back.
 */
namespace Petalwheel.DevTools;

/// <summary>An option with whatever changes it: a switch, a number with plus and minus, a text, a choice, or a button that does it.</summary>
public sealed class DebugOptionRow : ListCell
{
    public const float Height = 92;

    const float TextWidth = 266, NumberWidth = 150;

    [Bind("Label")] Text label = null!;
    [Bind("Name")] Text member = null!;
    [Bind("Value")] Text value = null!;
    [Bind("Switch")] Toggle onOff = null!;
    [Bind("Field")] Input field = null!;
    [Bind("Choice")] DropDown choice = null!;
    [Bind("Less")] SceneObject less = null!;
    [Bind("More")] SceneObject more = null!;
    [Bind("Run")] SceneObject run = null!;

    DebugOption? option;
    Action? refreshAll;

    /// <summary>Who has only looked changes nothing: some options do a lot also with the value that they have.</summary>
    bool isTyped;

    protected override void OnCreated()
    {
        onOff.Changed += isOn => Change(() => option!.Write(isOn));
        // Filling the field does not count as typing, since option is null at that time.
        field.Changed += _ => isTyped = option is not null;
        field.Ended += Take;
        choice.Changed += index => Change(() => option!.Write(option.Choices[index]));
    }

    /// <param name="changed">One option may change what others show.</param>
    public void Show(DebugOption shown, Action changed)
    {
        (option, refreshAll) = (null, changed);
        (label.Value, member.Value) = (shown.Label, shown.Label == shown.Name ? "" : shown.Name);
        var choices = shown.Choices;
        run.Active = shown.IsAction;
        value.Object.Active = shown.IsReadOnly;
        onOff.Object.Active = shown is { IsSwitch: true, IsReadOnly: false };
        choice.Object.Active = choices.Length > 0 && !shown.IsReadOnly;
        // The text field is for what is left: options that can be written and are neither a switch
        // nor a choice, numbers included.
        field.Object.Active = !(shown.IsAction || shown.IsReadOnly || shown.IsSwitch || choices.Length > 0);
        field.Object.Box.Width = shown.IsNumber ? NumberWidth : TextWidth;
        less.Active = more.Active = shown is { IsNumber: true, IsReadOnly: false };
        choice.Options = [.. choices];
        // Set only after the choices are in place, and before the refresh, which does nothing
        // without an option.
        option = shown;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        if (option is not { IsAction: false } shown)
            return;

        var text = shown.Text;
        option = null;
        (value.Value, field.Value, onOff.IsOn) = (text, text, text == bool.TrueString);
        // A text that is not among the choices gives -1, which becomes 0, as it does for options
        // without choices.
        choice.Value = Math.Max(0, choice.Options.IndexOf(text));
        option = shown;
    }

    void Take(string text)
    {
        if (!isTyped)
            return;

        // Cleared before the write, so that another end of editing without new typing writes
        // nothing.
        isTyped = false;
        Change(() => option!.Write(text));
    }

    void Subtract() => Change(() => option!.Step(-1));

    void Add() => Change(() => option!.Step(1));

    void Run() => Change(() => option!.Run());

    void Change(Action change)
    {
        if (option is null)
            return;

        change();
        refreshAll?.Invoke();
    }
}
