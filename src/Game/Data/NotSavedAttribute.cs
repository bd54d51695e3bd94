namespace Nightward.Game;

/// <summary>On numbers of `Data_Manager` that no save file holds: they are counted anew, belong to one play, come from a chart, or are kept by the service.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class NotSavedAttribute : Attribute;
