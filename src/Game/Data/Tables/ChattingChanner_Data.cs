namespace Nightward.Game;

/// <summary>A public chat channel.</summary>
public sealed class ChattingChanner_Data
{
    public string uuid = "", alias = "", registrationDate = "", serverHostName = "";
    public int serverPort, joinedUserCount, maxUserCount;
}
