using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>Asks content/ for what a row of the consumables' table can only name.</summary>
static class ConsumableCheck
{
    internal const string Catalogue = "templates/Catalogue";
    const string Tree = "windows/Skills", Prices = "charts/Data_New.csv", Texts = "charts/ItemInfo.csv";

    internal static void Read()
    {
        // a catalogue with a mistake has told it already
        if (Content.Template(Catalogue)?.Get<SpawnPfList>() is not { } things) return;
        string tree = string.Concat(Directory.EnumerateFiles(Content.PathOf(Tree)).Select(File.ReadAllText));
        var prices = Sheet.Read(Content.PathOf(Prices));
        foreach (var item in Consumable.All)
        {
            int number = (int)item.Item;
            Want(number < things.go_Model_Etc.Length, $"{Catalogue}/Items.xml", $"model: go_Model_Etc@{number}");
            Want(things.go_MeshUi_Etc.Count(other => Image(other) == Image(things.go_MeshUi_Etc.ElementAtOrDefault(number))) == 1,
                $"{Catalogue}/Pictures.xml", $"picture of its own: go_MeshUi_Etc@{number}");
            Want(item.Picture < things.go_MeshUi_Skill.Length, $"{Catalogue}/Pictures.xml", $"picture in the skill tree: go_MeshUi_Skill@{item.Picture}");
            Want(tree.Contains($"SkillType=\"{item.Skill}\""), $"{Tree}/Common.xml", $"button in the skill tree: SkillType=\"{item.Skill}\"");
            Want(prices.ElementAtOrDefault(item.Row - Chart.FirstRow)?.Cells.ContainsKey("Value_2") == true, $"{Prices}:{item.Row}", "price in stars: Value_2");
            foreach (int text in new[] { item.Name, item.About })
                Want(AuthoredTexts.Lacks(Text_Localization.TYPE.Item, text) is null, $"{Texts}:{text}", "text");

            void Want(bool isThere, string place, string what)
            {
                if (!isThere) Log.Error($"content/{place}: the consumable {item} has no {what}");
            }
        }
    }

    static string? Image(SceneObject? picture) => picture ? picture.Get<Sprite>()!.Image : null;
}
