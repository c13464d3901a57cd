using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Shows the word that is being drawn, a text for each letter, and what became of it.</summary>
public sealed class AnswerPreview : Component
{
    const float InvalidSeconds = 0.1f, RightSeconds = 0.3f, Swelling = 0.15f, ShakeTurn = 20;

    [Bind("Content")] SceneObject content = null!;

    /// <summary>The bar that the letters lie on.</summary>
    [Bind("Content/Bar")] public Picture previewBg = null!;

    /// <summary>Grows with the word where there is one.</summary>
    [Bind("UpstepBg")] Picture? upstepBgIcon = null;

    /// <summary>One for each letter, from the left.</summary>
    [NotCopied] public Text[] txtArrays { get; private set; } = [];

    [NotCopied] public string answer { get; private set; } = "";

    public void SetAnswer(string a)
    {
        answer = a;
        previewBg.Object.Active = true;
        content.Active = a != "";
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
        Loop.Tweens.Chain().Append(this.ScaleTo(1.3f, Swelling)).Append(this.ScaleTo(1, Swelling)).Then(Clear);
    }

    /// <summary>The letters of the wheel shake their heads.</summary>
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

        Clear();
    }

    protected override void OnCreated()
    {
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
