/*
 * Runs iterators as step sequences spread over frames, each tied to a component. Routines.Start
 * takes the first step at once; afterwards Update moves on those whose wait has passed, and
 * EndFrame, called later in the same frame, those that wait for its end. Step copies what the
 * iterator yields into the routine, where both read it. Stopping only clears Running, and the end
 * of Update drops such routines from the list.
 */
namespace Sandtable.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    /// <summary>
    /// Frame has to stay first: Wait.Frame is the default value, so its kind is zero.
    /// </summary>
    internal enum Kind { Frame, FrameEnd, Seconds, Until }

    internal Kind What { get; private init; }
    internal float Length { get; private init; }
    internal Func<bool>? Condition { get; private init; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Until all updates of this frame have run.</summary>
    public static Wait FrameEnd => new() { What = Kind.FrameEnd };

    /// <summary>Scaled seconds; none still means the next frame.</summary>
    public static Wait Seconds(float seconds) => new() { What = Kind.Seconds, Length = seconds };

    public static Wait Until(Func<bool> condition) => new() { What = Kind.Until, Condition = condition };
    public static Wait For(Tween tween) => Until(() => !tween.Running);
    public static Wait For(Routine routine) => Until(() => !routine.Running);
}

/// <summary>Steps that run over several frames for a component.</summary>
public sealed class Routine
{
    internal Routine(Component owner, IEnumerator<Wait> steps) => (Owner, Steps) = (owner, steps);

    internal Component Owner { get; }
    internal IEnumerator<Wait> Steps { get; }
    internal Wait Waiting;
    internal float Left;
    /// <summary>
    /// The stage frame of the latest step. Update skips a routine that has already stepped in this
    /// frame, such as one started by a component's update.
    /// </summary>
    internal long Frame;

    public bool Running { get; internal set; } = true;

    public void Stop() => Running = false;
}

internal sealed class Routines(Stage stage)
{
    private readonly List<Routine> _all = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        Routine routine = new(owner, steps);
        Step(routine);
        if (routine.Running) _all.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        // Only marks them, so a running routine may call this while Update walks the list.
        foreach (Routine routine in _all)
            if (routine.Owner == owner) routine.Running = false;
    }

    public void Update(float delta)
    {
        // The count is fixed beforehand: routines started by a step are appended behind it and
        // wait for the next frame.
        for (int i = 0, count = _all.Count; i < count; i++)
        {
            Routine routine = _all[i];
            if (!Lives(routine) || routine.Frame == stage.Frame) continue;
            switch (routine.Waiting.What)
            {
                case Wait.Kind.FrameEnd: continue;
                // A wait of 0.1 with frames of 0.04 leaves 0.06, 0.02, then -0.02, and steps in
                // the third. The surplus is dropped.
                case Wait.Kind.Seconds when (routine.Left -= delta) > 0: continue;
                case Wait.Kind.Until when !Holds(routine): continue;
            }
            Step(routine);
        }
        _all.RemoveAll(routine => !routine.Running);
    }

    /// <summary>
    /// Does not compare frames, so a routine that began to wait in this frame goes on in it.
    /// </summary>
    public void EndFrame()
    {
        for (int i = 0, count = _all.Count; i < count; i++)
            if (_all[i].Waiting.What == Wait.Kind.FrameEnd && Lives(_all[i])) Step(_all[i]);
    }

    private static bool Lives(Routine routine)
    {
        if (!routine.Owner.IsAlive()) routine.Running = false;
        return routine.Running;
    }

    private static bool Holds(Routine routine)
    {
        try { return routine.Waiting.Condition!(); }
        catch (Exception problem)
        {
            // A condition that throws ends its routine, or it would throw again in each frame.
            Log.Error(problem);
            routine.Running = false;
            return false;
        }
    }

    private void Step(Routine routine)
    {
        try
        {
            if (!routine.Steps.MoveNext())
            {
                routine.Running = false;
                return;
            }
            routine.Waiting = routine.Steps.Current;
            routine.Left = routine.Waiting.Length;
            routine.Frame = stage.Frame;
        }
        catch (Exception problem)
        {
            Log.Error(problem);
            routine.Running = false;
        }
    }
}
