namespace Nightward.Service;

/// <summary>A gift of the operators, to one account or, without one, to all.</summary>
sealed record Post(string Key, string? To, DateTime? Sent, int Days, string Content, int Item, int Count)
{
    public DateTime Expires => Sent!.Value.AddDays(Days);
}
