namespace Nightward.Game;

/// <summary>One message of the chat.</summary>
public sealed class BackEnd_ChatItem
{
    public string Nickname, Contents;
    public uint SessionId;

    public BackEnd_ChatItem(string _nickname, string _contents) : this(_nickname, 0, _contents) { }

    public BackEnd_ChatItem(string _nickname, uint _sessionId, string _contents)
    {
        Nickname = _nickname;
        SessionId = _sessionId;
        Contents = _contents;
    }
}
