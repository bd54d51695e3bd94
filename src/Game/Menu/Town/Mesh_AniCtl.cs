using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays the named clips of a thing by their numbers, and can spin it.</summary>
public sealed class Mesh_AniCtl : Component
{
    const float FadeSeconds = 0.1f;

    public ClipPlayer? sc_Animation;
    [Agreed] public int EDIT_TestAni;
    [Agreed] public float EDIT_TestAniTime;
    /// <summary>Degrees a second about its own axes.</summary>
    public Vector3 Speed_Rotation = new(0, 0, 2);
    public List<string> PlayNmae_Array = [];
    [NotAuthored] public int PlayNum;
    public bool bRot;

    public void Play(int _n)
    {
        PlayNum = _n;
        if (_n >= 0 && _n < PlayNmae_Array.Count)
        {
            if (sc_Animation) sc_Animation.CrossFade(PlayNmae_Array[_n], FadeSeconds);
        }
        else Log.Error("PlayNmae_Array.Length ERROR");
    }

    [Agreed] public int GetPlayNum() => PlayNum;

    /// <summary>A thing that stops spinning stands upright.</summary>
    public void SetRotation_Active(bool _state)
    {
        bRot = _state;
        if (!_state) Object.Rotation = Quaternion.Identity;
    }

    public void Active(bool _state) => Object.On = _state;

    public override void Step()
    {
        if (bRot) Object.TurnBy(Speed_Rotation.X * Clock.Delta, Speed_Rotation.Y * Clock.Delta, Speed_Rotation.Z * Clock.Delta);
    }
}
