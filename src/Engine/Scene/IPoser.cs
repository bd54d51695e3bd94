namespace Nightward.Engine;

/// Moves scene objects, but only works out where to when somebody asks for the place of one of them.
interface IPoser
{
    void Pose();
}
