using System.Globalization;
using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

public enum EDirection { Horizontal, Vertical }

public enum ScrollDirection { None, Left, Right, Up, Down }

/// <summary>
/// A long list on a scroll area that has cells only for what can be seen. A screen gives it a callback that fills the
/// cell of an entry, by its number (from 1), then the count of entries whenever they change.
/// </summary>
public class UICircularScrollView : Component
{
    // Set in templates
    public SceneObject? m_PointingFirstArrow, m_PointingEndArrow;
    public EDirection m_Direction = EDirection.Vertical;
    public int m_Row = 1;
    public float m_Spacing, m_YOffset, contentOffset, cellLeftOffset, cellTopOffset;

    /// <summary>The cell to copy; the content's first child unless set.</summary>
    public SceneObject? m_CellGameObject;

    /// <summary>Whether every rebuild starts from empty instead of keeping cells.</summary>
    public bool m_IsClearList;
    public bool enableScrollDirectionDetection;

    /// <summary>Lists that overflow by less than this show no arrows.</summary>
    const float LeastOverflow = 10;

    struct CellInfo
    {
        public Vector2 pos;
        public SceneObject? obj;
    }

    static readonly List<string> names = [];

    CellInfo[] m_CellInfos = [];
    readonly Stack<SceneObject> poolsObj = new();
    Action<SceneObject, int>? m_FuncCallBackFunc;
    ScrollArea m_ScrollRect = null!;
    Box m_ContentRectTrans = null!;
    Vector2 cell, _lastContentPos;
    bool m_isInited;

    /// <summary>Entries of the last rebuild; -1 before the first.</summary>
    protected int m_MaxCount { get; private set; } = -1;

    public ScrollDirection CurrentScrollDirection { get; private set; }

    protected bool Vertical => m_Direction == EDirection.Vertical;
    protected Box Content => m_ContentRectTrans;
    protected Vector2 View => Box.Size;
    protected Vector2 Cell => cell;

    /// <summary>How much longer the content is than the view.</summary>
    protected float Overflow => Vertical ? m_ContentRectTrans.Height - View.Y : m_ContentRectTrans.Width - View.X;

    /// <summary>Sets what fills the cells. Sizes are measured the first time.</summary>
    public void Init(Action<SceneObject, int> fill)
    {
        m_FuncCallBackFunc = fill;
        if (m_isInited) return;
        m_isInited = true;
        m_ScrollRect = Object.Get<ScrollArea>() ?? throw new InvalidOperationException($"{Object.Path} needs a ScrollArea");
        var content = m_ScrollRect.Content ?? throw new InvalidOperationException($"the ScrollArea of {Object.Path} has no Content");
        m_CellGameObject ??= content.Children[0];
        cell = m_CellGameObject.Box.Size;
        CheckAnchor(m_CellGameObject.Box);
        m_CellGameObject.Box.Anchored = Vector2.Zero;
        SetPoolsObj(m_CellGameObject);
        m_ContentRectTrans = content.Box;
        CheckAnchor(m_ContentRectTrans);
        m_ContentRectTrans.Anchored = Vector2.Zero;
        m_ScrollRect.Moved.Clear();
        m_ScrollRect.Moved.Add(ScrollRectListener);
        _lastContentPos = m_ContentRectTrans.Anchored;
    }

    /// <summary>Sets what fills cells of a class, given the entry's place in the screen's own list, from 0.</summary>
    public void Init<TCell>(Action<TCell, int> fill) where TCell : Component =>
        Init((node, number) => fill(node.Get<TCell>()!, number - 1));

    /// <summary>Shows a number of entries; the list returns to its start when the number has changed.</summary>
    public virtual void ShowList(int count)
    {
        if (count != m_MaxCount) ResetContentRect();
        Rebuild(count);
        _lastContentPos = m_ContentRectTrans.Anchored;
    }

    public void ShowListKeepPosition(int count) => Rebuild(count);

    /// <summary>Fills all visible cells again.</summary>
    public void UpdateList()
    {
        foreach (var info in m_CellInfos)
            if (info.obj != null && !IsOutRange(info.pos)) Fill(info.obj);
    }

    /// <summary>Fills the cell of one entry (from 1) again, if it can be seen.</summary>
    public void UpdateCell(int index)
    {
        if (m_CellInfos[index - 1] is { obj: { } shown } info && !IsOutRange(info.pos)) Fill(shown);
    }

    /// <summary>The visible cell of an entry (from 1).</summary>
    public SceneObject? CellOf(int index) => index >= 1 && index <= m_CellInfos.Length ? m_CellInfos[index - 1].obj : null;

    /// <summary>Scrolls back to the start, and stops there.</summary>
    public void ResetContentRect()
    {
        MoveTo(0);
        _lastContentPos = m_ContentRectTrans.Anchored;
    }

    public virtual void ShowBottom()
    {
        float overflow = Overflow;
        if (overflow <= 0) return;
        MoveTo(overflow);
        UpdateCheck();
        OnDragListener();
    }

    /// <summary>Scrolls to the row of an entry (from 1), as far as the list goes.</summary>
    public void ScrollTo(int index)
    {
        int row = (index - 1) / m_Row;
        MoveTo(Math.Clamp(LengthOf(row) - LengthOf(0), 0, Math.Max(0, Overflow)));
        UpdateCheck();
        OnDragListener();
    }

    // Screens shown over a list can stop it from scrolling.
    public void AddEventScroll()
    {
        EventManager.AddListener(EventName.UIListStartScrollScrollView, StartScroll);
        EventManager.AddListener(EventName.UIListStopScrollScrollView, StopScroll);
    }

    public void RemoveEventScroll()
    {
        EventManager.RemoveListener(EventName.UIListStartScrollScrollView, StartScroll);
        EventManager.RemoveListener(EventName.UIListStopScrollScrollView, StopScroll);
    }

    public void StopScroll() => m_ScrollRect.Vertical = false;

    void StartScroll(object? _) => m_ScrollRect.Vertical = true;
    void StopScroll(object? _) => StopScroll();

    protected override void OnDestroyed() => m_FuncCallBackFunc = null;

    /// <summary>The content's length for a number of rows.</summary>
    protected virtual float LengthOf(int rows) =>
        (Vertical ? cell.Y + m_YOffset : cell.X + m_Spacing) * rows + contentOffset;

    /// <summary>Whether a rebuild refills the cells that stay.</summary>
    protected virtual bool RefillsKeptCells => true;

    /// <summary>Moves the content this far from its start and stops it there: a finger may have set the list in motion.</summary>
    protected void MoveTo(float way)
    {
        m_ScrollRect.Velocity = default;
        m_ContentRectTrans.Anchored = Vertical
            ? m_ContentRectTrans.Anchored with { Y = way } : m_ContentRectTrans.Anchored with { X = -way };
    }

    void Rebuild(int count)
    {
        float length = LengthOf((count + m_Row - 1) / m_Row);
        if (Vertical) m_ContentRectTrans.Height = Math.Max(length, View.Y);
        else m_ContentRectTrans.Width = Math.Max(length, View.X);

        int kept = m_IsClearList ? 0 : Math.Clamp(m_MaxCount, 0, count);
        for (int i = kept; i < m_CellInfos.Length; i++) GiveBack(ref m_CellInfos[i]);
        if (m_CellInfos.Length != count) Array.Resize(ref m_CellInfos, count);
        for (int i = 0; i < count; i++)
        {
            ref var info = ref m_CellInfos[i];
            info.pos = PositionOf(i);
            if (IsOutRange(info.pos)) GiveBack(ref info);
            else if (info.obj == null) Take(ref info, i);
            else
            {
                info.obj.Box.Anchored = info.pos;
                if (RefillsKeptCells) Fill(info.obj);
            }
        }
        m_MaxCount = count;
        OnDragListener();
    }

    protected void UpdateCheck()
    {
        for (int i = 0; i < m_CellInfos.Length; i++)
        {
            ref var info = ref m_CellInfos[i];
            if (IsOutRange(info.pos)) GiveBack(ref info);
            else if (info.obj == null) Take(ref info, i);
        }
    }

    void ScrollRectListener(Vector2 _)
    {
        UpdateCheck();
        OnDragListener();
        if (enableScrollDirectionDetection) DetectScrollDirection();
    }

    void DetectScrollDirection()
    {
        var way = m_ContentRectTrans.Anchored - _lastContentPos;
        _lastContentPos = m_ContentRectTrans.Anchored;
        CurrentScrollDirection = Vertical
            ? Towards(way.Y, ScrollDirection.Up, ScrollDirection.Down) : Towards(way.X, ScrollDirection.Right, ScrollDirection.Left);

        static ScrollDirection Towards(float way, ScrollDirection ahead, ScrollDirection back) =>
            way > 0 ? ahead
            : way < 0 ? back
            : ScrollDirection.None;
    }

    /// <summary>Shows an arrow on each side where there is more to see.</summary>
    protected void OnDragListener()
    {
        if (m_PointingFirstArrow == null && m_PointingEndArrow == null) return;
        bool any = Overflow >= LeastOverflow;
        float at = Vertical ? m_ScrollRect.Position.Y : 1 - m_ScrollRect.Position.X;
        if (m_PointingFirstArrow.Alive()) m_PointingFirstArrow.Active = any && at < 0.9f;
        if (m_PointingEndArrow.Alive()) m_PointingEndArrow.Active = any && at > 0.1f;
    }

    Vector2 PositionOf(int i)
    {
        int row = i / m_Row, column = i % m_Row;
        return Vertical
            ? new Vector2(cellLeftOffset + (cell.X + m_Spacing) * column, -(cellTopOffset + (cell.Y + m_YOffset) * row))
            : new Vector2(cellTopOffset + (cell.X + m_Spacing) * row, -(cellLeftOffset + (cell.Y + m_Spacing) * column));
    }

    bool IsOutRange(Vector2 pos)
    {
        var at = m_ContentRectTrans.Anchored + pos;
        return Vertical ? at.Y > cell.Y || at.Y < -View.Y : at.X < -cell.X || at.X > View.X;
    }

    void Take(ref CellInfo info, int index)
    {
        var taken = info.obj = GetPoolsObj();
        taken.Box.Anchored = info.pos;
        taken.Name = NameOf(index);
        Fill(taken);
    }

    void GiveBack(ref CellInfo info)
    {
        if (info.obj != null) SetPoolsObj(info.obj);
        info.obj = null;
    }

    SceneObject GetPoolsObj()
    {
        if (!poolsObj.TryPop(out var idle)) idle = m_CellGameObject!.Copy(m_ScrollRect.Content);
        idle.LocalScale = Vector3.One;
        idle.Active = true;
        return idle;
    }

    void SetPoolsObj(SceneObject idle)
    {
        poolsObj.Push(idle);
        idle.Active = false;
    }

    void Fill(SceneObject shown) => m_FuncCallBackFunc?.Invoke(shown, int.Parse(shown.Name, CultureInfo.InvariantCulture) + 1);

    /// <summary>Anchors a rectangle to the top left, where lists start. In vertical ones, it may stay stretched across.</summary>
    void CheckAnchor(Box box)
    {
        var size = box.Size;
        box.Pivot = new Vector2(0, 1);
        if (box.AnchorMin != box.AnchorMax && box.AnchorMax == Vector2.One && Vertical) box.AnchorMin = new Vector2(0, 1);
        else box.AnchorMin = box.AnchorMax = new Vector2(0, 1);
        box.Size = size;
    }

    /// <summary>Numbers as texts, made once: cells are renamed all the time.</summary>
    static string NameOf(int index)
    {
        lock (names)
        {
            while (names.Count <= index) names.Add(names.Count.ToString(CultureInfo.InvariantCulture));
            return names[index];
        }
    }
}
