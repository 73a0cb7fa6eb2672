using System.Collections;
using System.Numerics;

namespace Starstack.Game;

/// <summary>A list that slides to its end and lets new entries grow there.</summary>
public sealed class UICircularScrollViewAnim : UICircularScrollView
{
    /// <summary>How far the list slides beyond its end, to show that it is the end.</summary>
    const float Beyond = 16;

    public float m_AnimationDuration = 0.3f;

    bool m_IsAnimating;
    int m_PreviousItemCount = -1;

    protected override bool RefillsKeptCells => false;

    protected override float LengthOf(int rows) => Vertical
        ? contentOffset + cellTopOffset + Cell.Y * rows + m_YOffset * (rows - 1) : base.LengthOf(rows);

    public override void ShowList(int count)
    {
        m_PreviousItemCount = m_MaxCount;
        base.ShowList(count);
    }

    public override void ShowBottom()
    {
        float end = Overflow;
        if (!Vertical || !Object.Shown || m_PreviousItemCount <= 0 || m_PreviousItemCount >= m_MaxCount)
        {
            base.ShowBottom();
            return;
        }
        float start = 0, target = 0;
        if (end > 0)
        {
            (start, target) = (end - (cellTopOffset + Cell.Y + m_YOffset), end + Beyond);
            MoveTo(start);
            UpdateCheck();
        }
        if (!m_IsAnimating) Run(Slide(start, target, m_PreviousItemCount));
    }

    /// <summary>Ends the slide and shows its result at once.</summary>
    protected override void OnHidden()
    {
        if (!m_IsAnimating) return;
        m_IsAnimating = false;
        base.ShowBottom();
        Grow(0, Vector3.One);
    }

    IEnumerator Slide(float start, float target, int firstNew)
    {
        m_IsAnimating = true;
        for (double elapsed = 0; elapsed < m_AnimationDuration; elapsed += Object.Stage.Clock.Delta)
        {
            float t = (float)(elapsed / m_AnimationDuration), share = t * t * (3 - 2 * t);
            MoveTo(start + (target - start) * share);
            Grow(firstNew, Vector3.One * share);
            yield return null;
        }
        MoveTo(target);
        UpdateCheck();
        Grow(firstNew, Vector3.One);
        OnDragListener();
        m_IsAnimating = false;
    }

    void Grow(int firstNew, Vector3 scale)
    {
        for (int i = firstNew; i < m_MaxCount; i++)
            if (CellOf(i + 1) is { } cell) cell.LocalScale = scale;
    }
}
