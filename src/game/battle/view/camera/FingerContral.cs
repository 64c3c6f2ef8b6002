using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Lets the player move the battle camera on whose object it stands: one finger drags the board, which stays under it and
/// glides on when it was flung; two fingers or the wheel zoom.
/// </summary>
public sealed class FingerContral : Component
{
    private const float ZoomPerNotch = 0.93f;
    private const float Fling = 0.05f; // seconds: a finger that rested longer before it was lifted lays the board down
    private const float GlideSeconds = 0.5f;

    /// <summary>Off while a dialog drags a unit or the tutorial points at something.</summary>
    public static bool mEnable = true;

    /// <summary>Holds the board until another touch begins.</summary>
    public static bool mResetOffSet;

    public float touchScaleVertical = 1, touchScaleHorizontal = 1;
    public float mMinCameraSize = 42, mMaxCamerSize = 62; // the field of view's limits, in degrees
    public float mStartDisVertical, mStartDisHorizontal;

    private float m_cameraSize, m_smoothTime, m_sinceStep;
    private Vector2 m_oldPosition1, m_oldPosition2, m_last;
    private Vector3 m_speed; // of the drag over the ground, per second
    private bool m_smooth, m_isHeld, m_isDragged;
    private int m_finger;
    private WorldCamera m_camera = null!;
    private MianCamera m_mc = null!;

    public float TouchScaleVertical { get => touchScaleVertical; set => touchScaleVertical = CameraRules.panScale(touchScaleVertical, value, 0.5f); }
    public float TouchScaleHorizontal { get => touchScaleHorizontal; set => touchScaleHorizontal = CameraRules.panScale(touchScaleHorizontal, value, 1); }

    public static void setEnable(bool enable) => mEnable = enable;
    public static void setResetOffSet(bool reset) => mResetOffSet = reset;

    /// <summary>Something of the interface lies below the pointer or a finger.</summary>
    public bool IsTouchedUI()
    {
        if (Touches.Now.Count == 0) return Touches.OverInterface(Touches.Pointer);
        foreach (Touch touch in Touches.Now)
            if (Touches.OverInterface(touch.Place)) return true;
        return false;
    }

    public float getTargetDisVertical() => CameraRules.halfDepth(ConstantData.Camera_RotateX, Node.Position.Y, m_camera.FieldOfView);
    public float getTargetDisHorizontal() => CameraRules.halfWidth(Node.Position.Y, m_camera.FieldOfView, aspect);

    protected override void Start()
    {
        (mEnable, mResetOffSet) = (true, false);
        m_mc = Get<MianCamera>()!;
        m_camera = m_mc.selfCamera!;
        float usual = m_camera.FieldOfView, wide = usual + 10;
        (mMinCameraSize, mMaxCamerSize) = (wide - 15, wide + 15);
        m_camera.FieldOfView = wide;
        (mStartDisVertical, mStartDisHorizontal) = (getTargetDisVertical(), getTargetDisHorizontal());
        m_camera.FieldOfView = m_cameraSize = usual;
    }

    protected override void Update()
    {
        if (!mEnable || GameShow.mCurrent is { touchEnabled: false }) return;
        IReadOnlyList<Touch> touches = Touches.Now;
        if (touches is [{ Phase: TouchPhase.Began }, ..]) (m_isHeld, m_isDragged, m_smooth) = (!IsTouchedUI(), false, false);
        if (touches.Count == 0 && !m_smooth && Touches.Wheel == 0) return;
        if (IsTouchedUI())
        {
            m_smooth = false; // or the board would slide on when the pointer leaves
            return;
        }
        if (touches.Count > 0)
        {
            if (touches[0].Phase == TouchPhase.Began)
            {
                mResetOffSet = false;
                m_speed = default;
                m_oldPosition1 = m_last = touches[0].Place;
            }
            if (touches.Count > 1 || touches[0].Finger != m_finger) (m_finger, m_last) = (touches[0].Finger, touches[0].Place);
            else if (touches[0].Phase == TouchPhase.Moved && m_isHeld) pan(touches[0].Place);
            if (touches.Count == 2) pinch(touches[0], touches[1]);
        }
        else if (m_smooth) glide();
        if (Touches.Wheel != 0) turnWheel(Touches.Wheel);
    }

    /// <summary>The point of the ground that was below the finger stays there. What is still a tap moves nothing.</summary>
    private void pan(Vector2 place)
    {
        m_sinceStep += Stage.Delta;
        m_isDragged |= Vector2.Distance(place, m_oldPosition1) >= BoardLogic.DragDistance;
        if (place == m_last || mResetOffSet || !m_isDragged) return;
        m_mc.stopMoving();
        Vector2 way = m_camera.GroundBelow(m_last) - m_camera.GroundBelow(place);
        Vector3 step = new(way.X, 0, way.Y), speed = step / MathF.Max(m_sinceStep, 0.001f);
        m_speed = m_speed == default || m_sinceStep > Fling ? speed : Vector3.Lerp(m_speed, speed, 0.4f); // single steps are uneven
        slide(step);
        (m_smooth, m_smoothTime, m_sinceStep, m_last) = (true, 0, 0, place);
    }

    private void glide()
    {
        if (m_smoothTime == 0 && m_sinceStep > Fling) m_smooth = false;
        m_smoothTime += Stage.Delta;
        if (m_smoothTime >= GlideSeconds) m_smooth = false;
        if (m_smooth && !mResetOffSet) slide(m_speed * (Stage.Delta * (1 - m_smoothTime / GlideSeconds)));
    }

    private void slide(Vector3 step)
    {
        Node.Position += step;
        m_mc.revisesPos();
    }

    private void pinch(Touch one, Touch two)
    {
        (m_smooth, m_isDragged) = (false, true);
        if (one.Phase == TouchPhase.Began || two.Phase == TouchPhase.Began)
            (m_oldPosition1, m_oldPosition2, m_cameraSize) = (one.Place, two.Place, m_camera.FieldOfView);
        float apart = Vector2.Distance(one.Place, two.Place);
        if (apart > 0) zoomTo(Vector2.Distance(m_oldPosition1, m_oldPosition2) / apart * m_cameraSize);
    }

    /// <summary>What lies below the pointer stays there.</summary>
    private void turnWheel(float notches)
    {
        Vector2 before = m_camera.GroundBelow(Touches.Pointer);
        zoomTo(m_camera.FieldOfView * MathF.Pow(ZoomPerNotch, notches));
        Vector2 way = before - m_camera.GroundBelow(Touches.Pointer);
        Node.Position += new Vector3(way.X, 0, way.Y);
        m_mc.revisesPos();
    }

    private void zoomTo(float degrees)
    {
        m_mc.stopMoving();
        m_camera.FieldOfView = Math.Clamp(degrees, mMinCameraSize, mMaxCamerSize);
        TouchScaleVertical = mStartDisVertical / getTargetDisVertical();
        TouchScaleHorizontal = mStartDisHorizontal / getTargetDisHorizontal();
        m_mc.revisesPos();
    }

    private float aspect => Stage.CanvasSize.X / Stage.CanvasSize.Y;
}
