namespace Petalwheel.Boot;

/// <summary>Settings that come with the build, one file for each class. They are there before anything else is loaded.</summary>
public abstract class ConfigBase<T> where T : ConfigBase<T>, new()
{
    public const string CONFIG_PATH = "Settings/";

    static readonly LoopLocal<T?> instance = new();

    /// <summary>Read from its file once; none while the file is missing.</summary>
    public static T Instance => (instance.Value ??= Load())!;

    static T? Load()
    {
        if (AssetHelper.FindText(CONFIG_PATH + typeof(T).Name) is not { } text)
            return null;

        var settings = new T();
        FieldCodec.Fill(settings, JsonTree.Parse(text));
        return settings;
    }
}
