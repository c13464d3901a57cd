/*
 * Moves a bar's fill and the picture on its end together: init measures the bar once and
 * setProgress works from that width, so init must run first, and again after a resize.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A bar that fills, with a small picture that rides on its end.</summary>
public sealed class ProgressBar : Component
{
    const float InnerHalf = 31;

    public Picture m_ProgressBar = null!;
    public Box m_InnerImageRectTrans = null!;

    [NotCopied] Vector2 progressBarRectTrans, innerImageStartPos;

    [NotCopied] public float progressVal { get; private set; }

    public void init()
    {
        progressBarRectTrans = m_ProgressBar.Box.Size;
        innerImageStartPos = m_InnerImageRectTrans.AnchoredPosition;
        progressVal = 0;
    }

    public void setProgress(float pProgressVal)
    {
        progressVal = pProgressVal;
        m_ProgressBar.Amount = pProgressVal;
        // A width of 400 at 0.5 gives 200 - 31 = 169.
        m_InnerImageRectTrans.AnchoredPosition = new Vector2(progressBarRectTrans.X * pProgressVal - InnerHalf, innerImageStartPos.Y);
    }
}
