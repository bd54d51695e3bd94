using System.Runtime;

namespace Nightward.Engine.Tests;

public sealed class ForerunnerTests
{
    static bool wasRun;

    [Fact]
    public void Code_is_compiled_ahead_and_none_of_it_runs()
    {
        Forerunner.Start(typeof(Late).Assembly).Join();
        Assert.False(wasRun);
        Component late = new Late();
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        late.Step();
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
    }

    sealed class Late : Component
    {
        static Late() => wasRun = true;

        public override void Step() => wasRun = false;
    }
}
