using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The skills with their icons and text numbers, for authors to look up.</summary>
[Agreed]
public sealed class info_SkillInfo : DataAsset
{
    public List<int> SkillNum = [];
    public List<SceneObject> SkilIcon_PF = [];
    public List<int> Text_NameNum = [];
    public List<string> SkillName = [];
    public List<int> Text_ExplainNum = [];
    public List<string> SkillExplain = [];
}
