using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A picture that grows with the levels of the group that it stands in.</summary>
public sealed class Skill_Tree : Component
{
    /// <summary>From the smallest on.</summary>
    public SceneObject[] go_MeshUi = null!;
    public int MeshUi_DivideValue = 5;

    Skill_View_Group sc_Skill_View_Grop => Object.GetAbove<Skill_View_Group>()!;

    public void Tree_Update() => Info.SceneObjectArray_Active(Math.Min(sc_Skill_View_Grop.TotalLv / MeshUi_DivideValue, go_MeshUi.Length - 1), go_MeshUi);
}
