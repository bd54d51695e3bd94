namespace Nightward.Game;

/// <summary>Neither the game nor its content uses it today. Its name and meaning are agreed with those who write content and tools, so it stays.
/// On a type, or on several fields at once, it speaks for those that are unused.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
sealed class AgreedAttribute : Attribute;
