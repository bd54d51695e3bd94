using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The small shop that opens over a window when something is short there.</summary>
public sealed class Store_Mini : Component
{
    const float BarX = 130, OpenSeconds = 0.5f;

    public Store_MiniBar[] sc_MiniBar = null!;
    /// <summary>While something is short, and when nothing is any more.</summary>
    public SceneObject[] go_Title = null!;

    [NotAuthored] public Delegate_Void_SetInt? Event_Close;

    Sequence? opening;

    /// <summary>Offers one or two kinds of item, as many as the player needs in all; a second type below
    /// 0 stands for none. The event gets 1 when the player closes it.</summary>
    public void Show(int _itemType0, int _needCount0, int _itemType1, int _needCount1, Delegate_Void_SetInt _event)
    {
        Event_Close = _event;
        bool two = _itemType1 >= 0;
        sc_MiniBar[0].Show(_itemType0, _needCount0);
        sc_MiniBar[0].Object.LocalPosition = new(two ? -BarX : 0, 0, 0);
        sc_MiniBar[1].Object.On = two;
        if (two)
        {
            sc_MiniBar[1].Show(_itemType1, _needCount1);
            sc_MiniBar[1].Object.LocalPosition = new(BarX, 0, 0);
        }
        Stop(opening);
        opening = Manager.Instance.Run(IE_Open());
    }

    /// <summary>It doesn't come when its window has gone in the meantime.</summary>
    IEnumerator<Wait> IE_Open()
    {
        for (float waited = 0; waited < OpenSeconds; waited += Clock.RealDelta)
        {
            yield return Wait.Frame;
            if (!this || !Object.Parent!.Active) yield break;
        }
        Object.On = true;
    }

    public override void Shown() => Step();

    public override void Step()
    {
        bool lacks = sc_MiniBar[0].IsShort || sc_MiniBar[1].Object.On && sc_MiniBar[1].IsShort;
        Info.SceneObjectArray_Active(lacks ? 0 : 1, go_Title);
    }

    /// <summary>It goes with its window.</summary>
    public override void Hidden() => Object.On = false;

    public void btn_Close()
    {
        Event_Close?.Invoke(1);
        Active(false);
    }

    /// <summary>Without telling anybody.</summary>
    public void Active(bool _state)
    {
        Stop(opening);
        Object.On = _state;
    }
}
