using System.Text;
using SDL;
using static SDL.SDL3;

namespace Nightward.Engine.Tests;

/// <summary>A gamepad that nobody holds: the system's library takes it for a real one of its maker and model.</summary>
sealed unsafe class VirtualPad : IDisposable
{
    readonly SDL_JoystickID id;
    readonly SDL_Joystick* stick;

    internal VirtualPad(ushort maker, ushort model)
    {
        fixed (byte* name = Encoding.UTF8.GetBytes("pad\0"))
        {
            var description = new SDL_VirtualJoystickDesc
            {
                version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
                naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT, nbuttons = 15,
                vendor_id = maker, product_id = model, name = name
            };
            id = SDL_AttachVirtualJoystick(&description);
        }
        stick = SDL_OpenJoystick(id);
        Assert.True(stick != null, SDL_GetError());
    }

    internal void Turn(SDL_GamepadButton button, bool down)
    {
        SDL_SetJoystickVirtualButton(stick, (int)button, down);
        SDL_UpdateJoysticks();
    }

    /// <summary>-1 to 1; a trigger rests at -1.</summary>
    internal void Lean(SDL_GamepadAxis axis, float to)
    {
        SDL_SetJoystickVirtualAxis(stick, (int)axis, (short)(to * short.MaxValue));
        SDL_UpdateJoysticks();
    }

    /// <summary>Pulls its plug.</summary>
    public void Dispose() => SDL_DetachVirtualJoystick(id);
}
