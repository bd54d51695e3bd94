namespace Nightward.Engine.Sounds;

/// <summary>One note of a section, times in beats. Odds: how often it is played at all.</summary>
readonly record struct Note(float Start, float Length, int Pitch, float Loud, float Odds);
