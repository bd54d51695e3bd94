namespace Nightward.Game;

/// <summary>An operation of the server link that waits to be run again.</summary>
public sealed class BackEnd_Try
{
    public BackEnd_Manager.TRY_TYPE Type = BackEnd_Manager.TRY_TYPE.None;
    public string FileName = "", Data = "";
    public Delegate_Void_SetInt? Event_Return;

    /// <summary>In real time.</summary>
    public double NotBefore;
}
