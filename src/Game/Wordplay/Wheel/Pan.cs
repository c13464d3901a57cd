using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.Wordplay;

/// <summary>The wheel: letters in a ring from which words are drawn. Letter i stands at place i.</summary>
public sealed class Pan : Component, IPointerDown, IDrag, IPointerUp, IPointerCancel
{
    const float SmallRing = 145, LargeRing = 155, ShuffleSeconds = 0.3f;
    const int MostInSmallRing = 5, Crowded = 7;
    const float LetterSize = 80, CrowdedLetterSize = 75, CrowdedMark = 0.9f;

    [Bind("Letters/Letter")] PanLetter panLetterClone = null!;
    [Bind("Line")] public LineDrawer lineDrawer = null!;
    [Bind("PanAreaBg")] public Picture deskBg = null!;
    [Bind("Letters")] SceneObject parent = null!;
    [Bind("Letters")] public GroupFade Letters = null!;

    readonly List<Vector3> letterPosList = [];
    bool isLaid;

    public Button? ShuffleBtn { get; set; }

    [NotCopied] public List<PanLetter> panLetterList { get; } = [];

    /// <summary>The letters that it was laid out with, in that order.</summary>
    [NotCopied] public string Word { get; private set; } = "";

    /// <summary>A press began on the wheel, and its line is not yet over.</summary>
    public bool m_bCanDrag => lineDrawer.IsTouched;

    /// <summary>Called at each press, and at each release with whether a word was submitted.</summary>
    public Action? m_PanPointerDownCallback { get; private set; }
    public Action<bool>? m_PanPointerUpCallback { get; private set; }

    /// <summary>Lays out the letters of a word, one a frame.</summary>
    public IEnumerator<Wait> InitPanLayout(string word, Action? clickDownCall = null, Action<bool>? clickUpCall = null, Action? initedFinishCall = null)
    {
        (Word, isLaid) = (word, false);
        ClearCache();
        for (var i = 0; i < word.Length; i++)
        {
            yield return Wait.Frame;
            AddLetter(char.ToUpperInvariant(word[i]), i, word.Length);
        }

        isLaid = true;
        yield return Wait.Frame;
        (m_PanPointerDownCallback, m_PanPointerUpCallback) = (clickDownCall, clickUpCall);
        initedFinishCall?.Invoke();
    }

    /// <summary>The first place is at the top, the others follow to the left.</summary>
    public static Vector3 CalcPanLetterPos(int index, int count)
    {
        var angle = float.DegreesToRadians(360f / count * index + 90);
        var radius = count is >= 3 and <= MostInSmallRing ? SmallRing : LargeRing;
        return new Vector3(MathF.Round(MathF.Cos(angle), 4), MathF.Round(MathF.Sin(angle), 4), 0) * radius;
    }

    /// <summary>Mixes the letters until they stand in another order. A word that is being drawn keeps its letters.</summary>
    public void ShufflePan()
    {
        if (!isLaid || panLetterList.Count < 2)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_shuffle);
        PanLetter[] former = [.. panLetterList];
        do
            Utils.Random.Shuffle(CollectionsMarshal.AsSpan(panLetterList));
        while (panLetterList.SequenceEqual(former));

        for (var i = 0; i < panLetterList.Count; i++)
            panLetterList[i].LocalMoveTo(letterPosList[i], ShuffleSeconds).With(Ease.Linear).Replacing();
    }

    public void ClearCache()
    {
        lineDrawer.ClearState();
        foreach (var letter in panLetterList)
            letter.Object.Destroy();

        panLetterList.Clear();
        letterPosList.Clear();
    }

    protected override void OnEnabled()
    {
        if (ShuffleBtn.Exists())
            ShuffleBtn.Clicked += ShufflePan;
    }

    protected override void OnDisabled()
    {
        if (ShuffleBtn.Exists())
            ShuffleBtn.Clicked -= ShufflePan;
    }

    void IPointerDown.OnPointerDown(Touch touch)
    {
        if (touch.Pointer == 0)
            lineDrawer.Press();

        m_PanPointerDownCallback?.Invoke();
    }

    void IDrag.OnDrag(Touch touch)
    {
        if (touch.Pointer == 0)
            lineDrawer.GoOn();
    }

    void IPointerUp.OnPointerUp(Touch touch)
    {
        if (touch.Pointer == 0)
            lineDrawer.Lift();
    }

    void IPointerCancel.OnPointerCancel(Touch touch) => lineDrawer.GiveUp();

    void AddLetter(char sign, int index, int count)
    {
        letterPosList.Add(CalcPanLetterPos(index, count));
        var letter = panLetterClone.Object.Copy(parent).Get<PanLetter>()!;
        letter.letterTxt.FontSize = count == Crowded ? CrowdedLetterSize : LetterSize;
        if (count == Crowded)
            letter.selectBg.Box.Size *= CrowdedMark;

        letter.Place.LocalPosition = letterPosList[index];
        letter.Object.Active = true;
        letter.Show(sign, index);
        LevelManager.SetSprite(letter.selectBg, LevelResName.PanLetterIcon);
        panLetterList.Add(letter);
    }
}
