namespace Nightward.Engine.Tests;

/// <summary>Writes down which of its callbacks ran, and runs what a test hangs into them.</summary>
sealed class Probe : Component
{
    public string Mark = "";
    public Action? OnStep, OnFixed, OnHidden, OnCreated, OnShown;
    public static readonly List<string> Said = [];

    void Say(string what) => Said.Add(Mark + what);

    public override void Created() { Say("created"); OnCreated?.Invoke(); }
    public override void Shown() { Say("shown"); OnShown?.Invoke(); }
    public override void Hidden() { Say("hidden"); OnHidden?.Invoke(); }
    public override void Started() => Say("started");
    public override void Step() { Say("step"); OnStep?.Invoke(); }
    public override void FixedStep() { Say("fixed"); OnFixed?.Invoke(); }
    public override void LateStep() => Say("late");
}
