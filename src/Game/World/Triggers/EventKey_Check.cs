namespace Nightward.Game;

/// <summary>One story event key.</summary>
public sealed class EventKey_Check
{
    public int EventKeyNum;

    public int Get_Int() => Manager.Instance.GetEventKey(EventKeyNum);
    public bool Get_Bool() => Get_Int() != 0;
    public void Set(bool state) => Set(state ? 1 : 0);
    public void Set(int n) => Manager.Instance.SetEventKey(EventKeyNum, n);
}
