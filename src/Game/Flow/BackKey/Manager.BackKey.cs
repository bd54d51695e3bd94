using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The back key closes the window that was shown last: each window's closing lies on a stack while it is shown.</summary>
public sealed partial class Manager
{
    public List<Delegate_Void> Android_Back = [];
    public bool Android_Back_Active = true;

    public void SetAndroid_Back(Delegate_Void _event) => Android_Back.Add(_event);

    public void Del_Android_Back(Delegate_Void _event) => Android_Back.Remove(_event);

    public void Android_Back_Init() => Android_Back.Clear();

    public void SetAndroid_Back_Active(bool _state) => Android_Back_Active = _state;

    public bool GetAndoid_Back() => Android_Back.Count > 0;

    /// <summary>The action stays on the stack until its window is hidden. One release of the key closes one window.</summary>
    public void OnAndroid_Back()
    {
        if (!Android_Back_Active || Android_Back.Count == 0) return;
        Input.CloseBack();
        Android_Back[^1]();
    }
}
