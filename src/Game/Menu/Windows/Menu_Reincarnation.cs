using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Begins the player's way anew: no equipment, skills, stages, stars and things.</summary>
[Agreed]
public sealed class Menu_Reincarnation : Component
{
    const int Done = 1;

    /// <summary>Covers the screen while it works.</summary>
    public SceneObject go_Loading = null!;
    /// <summary>Normal and rare stars that come with it.</summary>
    public Label[] Label_StarCount = null!;

    public void Open()
    {
        Object.On = true;
        go_Loading.On = false;
        var record = Data_Manager.Instance.Info_Reincarnation;
        record.AddCount_Star_Nor = record.AddCount_Star_Rare = 0;
        Label_StarCount[0].Text = Num.Text(record.AddCount_Star_Nor);
        Label_StarCount[1].Text = Num.Text(record.AddCount_Star_Rare);
    }

    public void Close() => Object.On = false;

    public void btn_Recarnation_Start() => go_Loading.On = true;

    public void Recarnation_State(int _state)
    {
        if (_state != Done) return;
        var data = Data_Manager.Instance;
        data.Equip_Init();
        data.Save_EquipInfo();
        data.Skill_Init();
        Skill_Manager.Instance.Save();
        data.StageMax_Init();
        data.Local_Save_StageMaxNum();
        data.Stage_Init();
        data.Local_Save_StageStar_All();
        data.Inventory_Init();
        for (int bag = 0; bag < Info.InvenTypeCount; bag++) data.Local_Save_Inventory(bag, false);
    }

    public void Recarnation_End(int _state)
    {
        if (_state == Done) Manager.Instance.btn_GoMenu();
    }
}
