using System.Diagnostics.CodeAnalysis;

namespace Nightward.Engine;

/// <summary>A part of a scene object that does something. Authored fields are public; those that must be filled are declared `= null!`.</summary>
public abstract class Component
{
    internal readonly StepSet Steps;
    internal int StepIndex = -1, FixedIndex = -1, LateIndex = -1, AnimationIndex = -1;
    internal bool IsCreated, IsShown, IsStarted, StartOwed;

    protected Component() => Steps = StepSet.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;

    /// <summary>Off means no steps; values and sequences are kept.</summary>
    public bool Enabled { get; set; } = true;

    internal string Where => $"{GetType().Name} on \"{(Object is null ? "?" : Object.Path)}\"";

    /// <summary>Once, before the component is first shown.</summary>
    public virtual void Created() { }
    /// <summary>Each time the object becomes active.</summary>
    public virtual void Shown() { }
    /// <summary>Each time the object stops being active.</summary>
    public virtual void Hidden() { }
    /// <summary>Once, before the first step of any kind.</summary>
    public virtual void Started() { }
    public virtual void Step() { }
    public virtual void FixedStep() { }
    public virtual void LateStep() { }
    public virtual void Destroyed() { }

    /// <summary>Runs the routine at once up to its first wait. On a hidden object nothing runs and the handle counts as ended.</summary>
    public Sequence Run(IEnumerator<Wait> routine) => this && Object.Active ? Course.Run(this, routine) : default;

    /// <summary>A sequence that only waits, in scaled seconds, and then calls the operation with this component and the detail.
    /// With a static operation it leaves no garbage: for what every hit does.</summary>
    public Sequence Run(float seconds, Action<Component, int> operation, int detail = 0) =>
        this && Object.Active ? Course.Run(this, seconds, operation, detail) : default;

    /// <summary>Stopping an absent, ended or stopped sequence does nothing.</summary>
    public void Stop(Sequence? sequence) => sequence?.End();

    /// <summary>Stops every sequence that this component started.</summary>
    public void StopAll() => Object.EndSequences(this);

    /// <summary>Calls the operation after scaled seconds, also when the object is hidden meanwhile, not when it is destroyed.</summary>
    public void Later(float seconds, Action action) => Sequences.CallLater(this, action, seconds);

    [Living] public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>False for none and for a destroyed one: test with `if (x)`, never with `?.` or `is null`; the build refuses those.</summary>
    public static implicit operator bool([NotNullWhen(true)] Component? c) => c is not null && c.Object is not null && !c.Object.IsDestroyed;
}
