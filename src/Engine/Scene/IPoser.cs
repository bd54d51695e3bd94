namespace Nightward.Engine;

/// <summary>Moves scene objects, but only works out where to when somebody asks for the place of one of them.</summary>
interface IPoser
{
    void Pose();
}
