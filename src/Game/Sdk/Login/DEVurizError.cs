namespace Petalwheel.Sdk;

/// <summary>Why the module could not do something, or why its answer could not be understood. Without a fault its code is 0.</summary>
public sealed record DEVurizError(int code, string desc)
{
    public const int DEVuriz_Error_CODE_2000 = 2000, DEVuriz_Error_CODE_2002 = 2002, DEVuriz_Error_CODE_2003 = 2003;
    public const int DEVuriz_Error_CODE_2005 = 2005, DEVuriz_Error_CODE_2007 = 2007;

    public static DEVurizError BadArgument { get; } = new(DEVuriz_Error_CODE_2005, "传递参数不合法");
    public static DEVurizError NoRecord { get; } = new(DEVuriz_Error_CODE_2007, "解析发送的bean为null");

    public override string ToString() => JsonBody.Write(this);

    internal static DEVurizError Read(JsonTree error) => new(error["code"].Int, error["desc"].Text);

    /// <summary>Reads the module's answer, and tells what is wrong with it. Who comes or is tied to a platform has other numbers than who leaves it.</summary>
    internal static DEVurizError? Find(string? text, string about, out JsonTree result)
    {
        result = default;
        var comes = about is "登录" or "绑定";
        var fault = string.IsNullOrEmpty(text) ? new DEVurizError(comes ? DEVuriz_Error_CODE_2000 : DEVuriz_Error_CODE_2003, $"发送{about}JSON出现异常")
            : JsonTree.TryParse(text, out result) && result.IsObject ? null
            : new DEVurizError(comes ? DEVuriz_Error_CODE_2002 : DEVuriz_Error_CODE_2005, $"解析发送的{about}信息出现异常");
        if (fault is not null)
            DEVurizLogger.LogError(fault.desc);

        return fault;
    }
}

/// <summary>What the door tells about itself, once it was started for developers.</summary>
public static class DEVurizLogger
{
    const string Header = "[DEVuriz]: ";

    static readonly LoopLocal<bool> debug = new();

    public static bool isDebug
    {
        get => debug.Value;
        set => debug.Value = value;
    }

    public static void Log(string message) => Write(Engine.Log.Info, message);

    public static void LogWarning(string message) => Write(Engine.Log.Warning, message);

    public static void LogError(string message) => Write(Engine.Log.Error, message);

    static void Write(Action<string> log, string message)
    {
        if (isDebug)
            log(Header + message);
    }
}
