using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Shows the word that is being drawn, a text for each letter, and what became of it.</summary>
public sealed class AnswerPreview : Component
{
    const float InvalidSeconds = 0.1f, RightSeconds = 0.3f, Swelling = 0.15f, ShakeTurn = 20, ShakeWidth = 12;
    const double OneShake = 0.05, WrongFades = 0.15;
    const int Shakes = 7;

    /// <summary>What the bar becomes under a wrong word.</summary>
    public Sprite? Wrong;

    [Bind("Content")] GroupFade content = null!;

    /// <summary>The bar that the letters lie on.</summary>
    [Bind("Content/Bar")] public Picture previewBg = null!;

    /// <summary>Grows with the word where there is one.</summary>
    [Bind("UpstepBg")] Picture? upstepBgIcon = null;

    /// <summary>What the bar is until a word is wrong.</summary>
    [NotCopied] public Sprite? Usual { get; set; }

    /// <summary>One for each letter, from the left.</summary>
    [NotCopied] public Text[] txtArrays { get; private set; } = [];

    [NotCopied] public string answer { get; private set; } = "";

    public void SetAnswer(string a)
    {
        answer = a;
        Loop.Tweens.SettleBelow(content.Object);
        (previewBg.Sprite, content.Alpha, content.Object.Active) = (Usual, 1, a != "");
        previewBg.Object.Active = true;
        for (var i = 0; i < txtArrays.Length; i++)
        {
            txtArrays[i].Object.Active = i < a.Length;
            if (i < a.Length)
                txtArrays[i].Set($"{a[i]}");
        }

        UpdateSpecialBgIcon(a != "", a.Length / (float)txtArrays.Length);
    }

    public void Clear() => SetAnswer("");

    /// <summary>Too short to be judged.</summary>
    public void InvalidAnimation() => ClearAfter(InvalidSeconds);

    public void RightAnimation() => ClearAfter(RightSeconds);

    /// <summary>It was found before.</summary>
    public void ExistAnimation()
    {
        Place.LocalScale = Vector3.One;
        Loop.Tweens.Chain().Append(this.ScaleTo(1.3f, Swelling)).Append(this.ScaleTo(1, Swelling));
        ClearAfter(2 * Swelling);
    }

    /// <summary>The word shakes its head, and the letters of the wheel do too.</summary>
    public void WrongAnimation(List<PanLetter>? selectLetterList)
    {
        foreach (var letter in selectLetterList ?? [])
        {
            var text = letter.letterTxt;
            Loop.Tweens.Chain()
                .Append(text.TurnTo(new Vector3(0, 0, -ShakeTurn), 0.05))
                .Append(text.TurnTo(new Vector3(0, 0, ShakeTurn), 0.1).ThereAndBack(3))
                .Then(() => text.Place.LocalTurn = Vector3.Zero);
        }

        previewBg.Sprite = Wrong;
        content.Box.AnchoredPosition = new Vector2(-ShakeWidth, 0);
        content.AnchorXTo(ShakeWidth, OneShake).ThereAndBack(Shakes).Then(() => content.Box.AnchoredPosition = default);
        content.FadeTo(0, WrongFades).After(OneShake * Shakes).Then(Clear);
    }

    protected override void OnCreated()
    {
        Usual = previewBg.Sprite;
        txtArrays = [.. previewBg.Object.GetAllBelow<Text>()];
        Clear();
    }

    /// <summary>Unless the next word has begun by then.</summary>
    void ClearAfter(float seconds)
    {
        var shown = answer;
        if (shown != "")
            CommonUtil.DelayCall(seconds, () => ClearIfStill(shown));
    }

    void ClearIfStill(string shown)
    {
        if (ReferenceEquals(answer, shown))
            Clear();
    }

    void UpdateSpecialBgIcon(bool isShow, float imgWidthRate)
    {
        const float full = 420;
        if (!upstepBgIcon.Exists())
            return;

        upstepBgIcon.Object.Active = isShow;
        upstepBgIcon.Box.Width = imgWidthRate * full;
    }
}
