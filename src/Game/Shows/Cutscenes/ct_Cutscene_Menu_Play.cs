using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays one of its shows when it is shown.</summary>
[Agreed]
public sealed class ct_Cutscene_Menu_Play : Component
{
    public Menu_MeshStageNum.TYPE Type = Menu_MeshStageNum.TYPE.Cutscene;
    public Info_ShowInfo[] Info_Show_Stage = [], Info_Show_Menu = [];
    /// <summary>Which one; below 0 plays nothing.</summary>
    public int PlayNum;
    public ShowPlay sc_ShowPlay = null!;
    public SceneObject? tm_Target;

    public override void Shown() => Play();

    public void Play()
    {
        var shows = Type switch
        {
            Menu_MeshStageNum.TYPE.Stage => Info_Show_Stage,
            Menu_MeshStageNum.TYPE.Cutscene => Info_Show_Menu,
            _ => []
        };
        if (PlayNum < 0 || PlayNum >= shows.Length) return;
        sc_ShowPlay.ShowStop(false);
        sc_ShowPlay.OnShowPlay(shows[PlayNum], tm_Target ? tm_Target : null);
    }

    public Info_ShowInfo GetShow() => Info_Show_Menu[PlayNum];
}
