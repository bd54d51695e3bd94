namespace Nightward.Game;

/// A story event key.
public sealed partial class EventKey_Check
{
    public int EventKeyNum;

    public int Get_Int() => throw new NotImplementedException();
    public bool Get_Bool() => Get_Int() != 0;
    public void Set(bool state) => Set(state ? 1 : 0);
    public void Set(int n) => throw new NotImplementedException();
}
