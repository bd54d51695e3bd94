namespace Nightward.Game;

/// A public chat channel.
public sealed class ChattingChanner_Data
{
    public string uuid = "", alias = "", registrationDate = "", serverHostName = "";
    public int serverPort, joinedUserCount, maxUserCount;
}
