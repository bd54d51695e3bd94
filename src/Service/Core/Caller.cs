namespace Nightward.Service;

/// <summary>Who may ask for an operation. A server limits logins and sign-ups more tightly than the rest.</summary>
public enum Caller { Player, Anybody, Login, SignUp }
