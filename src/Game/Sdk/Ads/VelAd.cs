namespace Petalwheel.Sdk;

/// <summary>Kinds of ads, as the module writes them.</summary>
public static class VelAdType
{
    public const string INTERSTITIALAD = "0", BANNERAD = "1", REWARDEDAD = "4";
}

/// <summary>Where a banner stands, and how large it is.</summary>
public static class VELBanner
{
    public const string Position_TOP = "TOP", Position_BOTTOM = "BOTTOM";
    public const string Size_BANNER_50 = "BANNER_50", Size_BANNER_90 = "BANNER_90", Size_RECTANGLE_HEIGHT_250 = "BANNER_250";
}

public enum ConsentState { ConsentStateUnknow, ConsentStateSharePrivacy, ConsentStateNoSharePrivacy }

public sealed record VelError(string? code, string? message);

/// <summary>The ad that an event is about. What the module leaves out is missing here too.</summary>
public sealed record VelAd(string? positionId, string? adType, string? platformId, string? platformDesc, VelError? error = null)
{
    public static VelAd Read(string text)
    {
        var ad = JsonTree.Parse(text);
        var error = ad["error"];
        return new VelAd(ad["positionId"].TextOrNull, ad["adType"].TextOrNull, ad["platformId"].TextOrNull, ad["platformDesc"].TextOrNull,
            error.IsNone ? null : new VelError(error["code"].TextOrNull, error["message"].TextOrNull));
    }

    public override string ToString() => JsonBody.Write(this);
}

/// <summary>The player has seen an ad to its end.</summary>
public sealed record VelRewardItem(string? platform, string? velPosId, string? platformPosId, string? rewardType, string? rewardAmount)
{
    public static VelRewardItem Read(string text)
    {
        var item = JsonTree.Parse(text);
        return new VelRewardItem(item["platform"].TextOrNull, item["velPosId"].TextOrNull, item["platformPosId"].TextOrNull, item["rewardType"].TextOrNull, item["rewardAmount"].TextOrNull);
    }

    public override string ToString() => JsonBody.Write(this);
}
