namespace Nightward.Engine.Sounds;

/// One note of a section, times in beats.
/// Odds: how often it is played at all.
readonly record struct Note(float Start, float Length, int Pitch, float Loud, float Odds);
