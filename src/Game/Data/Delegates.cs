namespace Nightward.Game;

// What windows, ads, purchases and the server link call back with.
public delegate void Delegate_Void();
public delegate void Delegate_Void_SetBool(bool _state);
public delegate void Delegate_Void_SetInt(int _value);
public delegate void Delegate_void_SetObj<T>(T _obj);
public delegate void Delegate_Void_SetInt2(int _value0, int _value1);
public delegate void Delegate_Void_SetInt3(int _value0, int _value1, int _value2);
