namespace Petalwheel.Player;

/// <summary>
/// Writes down for developers what goes to the server and comes back, without what would open a player's account to a reader, and without
/// the save.
/// </summary>
static class HttpLog
{
    static readonly HashSet<string> secrets = [Header.Session, "sign", "devId", "deviceid", "device", "thirdtoken", "gia_session", "sessionID", "playdata"];

    public static void Sent(HttpPacket packet, WebCall call)
    {
        if (!GameConfig.CanLog)
            return;

        DebugUtil.Log("[HttpTool] SendMessage : method:" + packet.body.method);
        DebugUtil.Log("[HttpTool] Url:  " + call.Address);
        DebugUtil.Log("[HttpTool] Body:  " + Cleaned(call.BodyText));
        DebugUtil.Log("[HttpTool] Header:  " + string.Join(", ", call.Headers.Where(header => !secrets.Contains(header.Key)).Select(header => $"{header.Key}: {header.Value}")));
    }

    public static void Received(HttpPacket packet, string text)
    {
        if (GameConfig.CanLog)
            DebugUtil.Log($"[HttpTool] Result of [{packet.body.method}]:{Cleaned(text)}");
    }

    public static string Cleaned(string text) =>
        JsonTree.TryParse(text, out var tree) && tree.IsObject ? Cleaned(tree) : $"({text.Length} characters that are no JSON)";

    static string Cleaned(JsonTree tree) => tree.IsObject
        ? $"{{{string.Join(',', tree.Members.Where(static member => !secrets.Contains(member.Key)).Select(static member => $"\"{member.Key}\":{Cleaned(member.Value)}"))}}}"
        : tree.ToString();
}
