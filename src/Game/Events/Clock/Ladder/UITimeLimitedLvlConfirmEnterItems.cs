using System.Globalization;

namespace Petalwheel.Events;

/// <summary>Something that a level gives when it is solved for the first time.</summary>
public sealed class UITimeLimitedLvlConfirmEnterAwardItem : Component
{
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Count")] Text txtCount = null!;
    [Bind("Got")] SceneObject objRewardGotMark = null!;
    [Bind("Look")] LookButton look = null!;

    public void SetData(Goods goods, bool isGot)
    {
        imgIcon.Sprite = goods.Picture;
        txtCount.Value = CommonUtil.Times(goods.Count);
        objRewardGotMark.Active = isGot;
        look.SetData(goods, isOwn: isGot);
    }
}

/// <summary>One of the fastest players of a level.</summary>
public sealed class UITimeLimitedLvlConfirmEnterRankItem : Component
{
    const int LongestName = 8;

    [Bind] Picture ground = null!;
    [Bind("Medal")] Picture imgRankMark = null!;
    [Bind("Head")] ProfileItem headInfo = null!;
    [Bind("Name")] Text txtName = null!;
    [Bind("Record")] Text txtRecord = null!;

    public Sprite? own, usual;

    /// <summary>For the first, the second and the third.</summary>
    public Sprite[] medals = [];

    public void SetData(TimeLimitedLevelRankDataPlayer row, int rank)
    {
        var isMine = row.PID == StorageManager.Account.Uid;
        ground.Sprite = isMine ? own : usual;
        imgRankMark.Sprite = medals[rank - 1];
        headInfo.InitData(isMine ? DataManager.userInfo.HeadIconID : row.HeadIcon);
        txtName.Value = isMine ? LanguageTool.Get("Acitvity_LimitLevel_List3") : Markup.Plain(Shorten(row.NickName is { Length: > 0 } name ? name : $"guest_{row.PID}"));
        txtRecord.Value = Seconds(row.RecordTime);
    }

    /// <summary>A time in seconds with one place after the point, and none where it is zero.</summary>
    public static string Seconds(int milliseconds) => string.Format(LanguageTool.Get("Clock_Seconds"),
        Math.Round(Math.Max(milliseconds, TimeLimitedLevelLogic.ShortestRecord) / 1000m, 1, MidpointRounding.AwayFromZero));

    static string Shorten(string name)
    {
        var signs = new StringInfo(name);
        return signs.LengthInTextElements > LongestName ? signs.SubstringByTextElements(0, LongestName - 1) + "..." : name;
    }
}
