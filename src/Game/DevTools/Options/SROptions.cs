namespace Petalwheel.DevTools;

/// <summary>
/// What testers can see and change while the game runs. The panel lists every public property as an option and every public method as a button,
/// so a new one needs nothing but its attributes.
/// </summary>
public sealed partial class SROptions
{
    const string Arguments = "Args", Login = "Login", Map = "Map", ServerClock = "ServerTime", Account = "Account", Test = "Test", Events = "活动相关",
        PastEvents = "旧活动", LocalEvents = "本地活动", Sheets = "GM", Counters = "计数器", PiggyBank = "存钱罐", Layers = "用户分层相关", Films = "广告相关", Reminders = "推送相关", Boards = "排行榜活动",
        Chances = "概率", Tools = "Tools";

    static readonly LoopLocal<SROptions> current = new(static () => new SROptions());

    public static SROptions Current => current.Value;

    static UserInfo Player => DataManager.userInfo;

    /// <summary>Its name on the panel.</summary>
    [AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
    public sealed class DisplayNameAttribute(string name) : Attribute
    {
        public string Name => name;
    }

    /// <summary>What one press of plus or minus changes.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    public sealed class IncrementAttribute(double increment) : Attribute
    {
        public double Increment => increment;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class NumberRangeAttribute(double min, double max) : Attribute
    {
        public double Min => min;
        public double Max => max;
    }
}
