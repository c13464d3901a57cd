// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

using System.Text;

namespace Petalwheel.Core;

/// <summary>
/// Players are told times by <see cref="SecondToTimeFormatActivity"/>, and prices by <see cref="GetProductSymbolPriceStr"/>. Digests are made by <see cref="AssetUtils"/>.
/// </summary>
public static partial class CommonUtil
{
    /// <summary>What stands before the first colon.</summary>
    public static string ParseId(string id) => id.Split(':')[0];

    /// <summary>"1H2M05S", without the parts that are 0.</summary>
    public static string TimeFormat(int secondTime)
    {
        var (hours, minutes, seconds) = (secondTime / 3600, secondTime % 3600 / 60, secondTime % 60);
        return (hours > 0 ? $"{hours}H" : "") + (minutes > 0 ? $"{minutes}M" : "") + (seconds > 0 ? $"{fillFormat(seconds)}S" : "");
    }

    public static string FormatTimeAsDay(int second) => second > m_DaySeconds ? $"{DaysUp(second)}day" : SecondToTimeFormat(second);

    public static string EncryptWithMD5(string source) => AssetUtils.EncryptWithMD5(source);

    public static byte[]? ToBytes(string? value) => string.IsNullOrEmpty(value) ? null : Encoding.UTF8.GetBytes(value);

    public static string ToBase64String(string? value) => Convert.ToBase64String(Encoding.UTF8.GetBytes(value ?? ""));

    public static string UnBase64String(string? value) => Encoding.UTF8.GetString(Convert.FromBase64String(value ?? ""));

    public static bool isAndroid() => true;

    public static void SetImgDark(Graphic img, bool gray) => img.Look = gray ? GameLoop.Current.Looks.Find("Unlit/TransparentColoredDark") : null;

    public static void showGameObject(SceneObject? tGO)
    {
        if (tGO.Exists())
            tGO.Active = true;
    }

    public static Color GetColorBg(string colorId) => Find(colorId) is { } pair ? Color.Parse(pair.Behind) : default;

    public static string GetColorId(Color color) => $"{Array.FindIndex(themeColours, pair => Color.Parse(pair.Colour) == color)}";

    /// <summary>Finds the furniture that the player has already, and what it costs together.</summary>
    public static int HandleOwnGift(List<Goods> goodList, ref List<Goods> ownSkinList)
    {
        ownSkinList.Clear();
        ownSkinList.AddRange(goodList.Where(goods => IsSkin(goods) && DataManager.userInfo.HasSkin(goods.Item)));
        return ownSkinList.Sum(goods => Table.MapSkin.Get(goods.Item)?.Price ?? 0);
    }

    /// <summary>No variant is locked by itself: its piece decides.</summary>
    public static bool IsUnlockSkin(int skinId) => false;

    public static int GetStoreIdByPlatform(int platform, int oriStoreId) => oriStoreId;
}
