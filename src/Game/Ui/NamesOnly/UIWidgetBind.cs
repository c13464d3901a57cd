namespace Petalwheel.Ui;

public enum BindUnitType { Component, GameObject }

/// <summary>A widget of a template and the word under which code asks for it.</summary>
[Record]
public sealed class BindUnit
{
    public string tag = "";
    public SceneObject? com;
    public BindUnitType type;
}

/// <summary>Finds widgets by words instead of by paths, where many templates share one class.</summary>
public sealed class UIWidgetBind : Component
{
    public List<BindUnit> units = [];

    /// <summary>The widget, or its object when that is asked for; none when there is no such word or no such widget. The first of equal words counts.</summary>
    public T? Get<T>(string key) where T : class
    {
        var thing = units.Find(unit => unit.tag == key)?.com;
        return thing as T ?? thing?.Get<T>();
    }
}
