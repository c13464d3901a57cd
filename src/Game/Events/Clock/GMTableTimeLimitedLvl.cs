namespace Petalwheel.Events;

/// <summary>A level on the ladder of timed levels.</summary>
public sealed class GMTableTimeLimitedLvl : GMRow<GMTableTimeLimitedLvl>
{
    public int Page { get; private set; }
    public string PageBg { get; private set; } = "";

    /// <summary>1 easy, 2 usual, 3 hard.</summary>
    public int Stage { get; private set; }

    /// <summary>A picture in the colours of its difficulty: "wall", "wheel" or another one of its screens.</summary>
    public Sprite? PictureOf(string part) =>
        Res.LoadResource<Sprite>(PathMapper.GetTLLPlayIcon($"{Stage switch { 3 => "hard", 2 => "normal", _ => "easy" }}-{part}"));

    public int LimitTime { get; private set; }

    /// <summary>Where it stands on its page.</summary>
    public Goods RectPos { get; private set; } = new(0, 0);
    public List<Goods> StageRewards { get; private set; } = [];
    public string GiftIcon { get; private set; } = "";
    public string GiftOpenIcon { get; private set; } = "";
    public string ExtraBigBoxTop { get; private set; } = "";
    public string ExtraBigBoxBot { get; private set; } = "";

    /// <summary>What its gift comes in.</summary>
    public BaseGiftAnimParams GiftBox => new ImgGiftAnimParams(ExtraBigBoxTop, ExtraBigBoxBot);
}
