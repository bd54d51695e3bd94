namespace Nightward.Service;

/// <summary>Takes what happened in the chat channel since the last poll. An empty error means that all went well.</summary>
public interface IChatEvents
{
    void OnSessionList(IReadOnlyList<ChatSession> sessions);

    void OnSessionJoined(string error, ChatSession session);

    void OnSessionLeft(string error, ChatSession session);

    void OnMessage(ChatSession sender, string text);

    void OnException(Exception exception);
}
