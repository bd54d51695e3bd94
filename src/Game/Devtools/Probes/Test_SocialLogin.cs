using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks the place where a login by a social network is tried out. It does nothing.</summary>
public sealed class Test_SocialLogin : Component;
