namespace Nightward.Service.Tests;

/// <summary>Writes down what happens in a chat channel.</summary>
sealed class Listener : IChatEvents
{
    public readonly List<string> Lines = [];

    public void OnSessionList(IReadOnlyList<ChatSession> sessions) => Lines.Add("list " + string.Join(',', sessions.Select(s => s.Nickname)));
    public void OnSessionJoined(string error, ChatSession session) => Lines.Add("joined " + error + session.Nickname);
    public void OnSessionLeft(string error, ChatSession session) => Lines.Add("left " + (error == "" ? "" : "by a fault ") + session.Nickname);
    public void OnMessage(ChatSession sender, string text) => Lines.Add($"{sender.Nickname}: {text}");
    public void OnException(Exception exception) => Lines.Add(exception.Message);

    public static ServiceResult Join(IGameService game)
    {
        var channel = game.GetChatChannels().Rows()[0];
        return game.JoinChat(channel.GetProperty("serverHostName").GetString()!,
            channel.GetProperty("serverPort").GetUInt16(), channel.GetProperty("uuid").GetString()!);
    }

    /// <summary>Polls until this line has come.</summary>
    public void Await(IGameService game, string line) => Home.Until(() =>
    {
        game.PollChat(this);
        return Lines.Contains(line);
    });
}
