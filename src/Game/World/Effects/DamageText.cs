using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A damage number. It has a look for each kind of hit, and again one for each when the damage was doubled.</summary>
public sealed class DamageText : Component
{
    const int Looks = 4;

    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];

    public void Show(IconList.TYPE _type, string _damage, bool _X2)
    {
        int look = _type switch
        {
            IconList.TYPE.Damage_Shadow => 1,
            IconList.TYPE.Damage_WeakPoint => 2,
            IconList.TYPE.Damage_WeakPoint_Shadow => 3,
            _ => 0
        };
        if (_X2) look += Looks;
        for (int i = 0; i < go_Type.Length; i++) go_Type[i].On = i == look;
        Label_Damage[look].Text = _damage;
    }
}
