namespace Petalwheel.Tables;

/// <summary>
/// The column holds keys of texts. The content check follows this note, and the three below, in every table. An empty cell names nothing, nor does
/// a number that is not above 0.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextAttribute : Attribute;

/// <summary>The column holds the ids of rows of a table.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowAttribute(Type table) : Attribute
{
    public Type Table => table;
}

/// <summary>The column holds numbers of conditions.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ConditionAttribute : Attribute;

/// <summary>The column names pictures, with {0} for the cell in their paths.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PictureAttribute(params string[] paths) : Attribute
{
    public IReadOnlyList<string> Paths => paths;
}
