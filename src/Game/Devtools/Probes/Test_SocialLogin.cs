using Nightward.Engine;

namespace Nightward.Game;

/// Marks the place where a login by a social network is tried out. It does nothing.
public sealed class Test_SocialLogin : Component;
