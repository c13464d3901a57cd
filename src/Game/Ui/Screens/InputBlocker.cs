namespace Petalwheel.Ui;

/// <summary>Counts who wants the player's input blocked. Some give a key, and only that key takes their block off again.</summary>
sealed class InputBlocker(string name)
{
    readonly List<string> keys = [];
    InputHold? hold;

    public int Count => keys.Count;

    public void Change(bool isBlocked, string key)
    {
        if (isBlocked)
            keys.Add(key);
        else if (!keys.Remove(key) && key == "" && keys.Count > 0)
            keys.RemoveAt(keys.Count - 1);
    }

    public void Clear() => keys.Clear();

    /// <summary>Blocks touches, gestures and Escape while it is on.</summary>
    public void Hold(InputBlocks blocks, bool isOn)
    {
        if (!isOn)
        {
            hold?.Release();
            hold = null;
        }
        else
        {
            hold ??= blocks.Hold($"{name} {string.Join(' ', keys.Distinct())}".Trim());
        }
    }
}
