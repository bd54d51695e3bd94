using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds attacks of zombies that are written but never come, since nothing names them.</summary>
static class AttackCheck
{
    const string Attacks = "assets/zombie", Kinds = "templates/Prefab/Chr";

    internal static void Run()
    {
        var kinds = Content.Names(Kinds, ".xml").Select(name => Content.Template($"{Kinds}/{name}")).OfType<SceneObject>()
            .Select(template => template.Get<UnitZombie>()).OfType<UnitZombie>().ToList();
        var attacks = kinds.SelectMany(kind => kind.AttackType).ToHashSet();
        foreach (string name in Content.Names(Attacks, ".xml"))
            if (Content.Asset<EnemyAttackType>($"{Attacks}/{name}") is { } attack && !attacks.Contains(attack))
                Log.Error(new ContentError($"{Attacks}/{name}.xml", 1, $"no zombie has this attack: name it in AttackType= of a file of {Kinds}").Message);

        var played = Content.Names(Attacks, ".xml").Select(name => Content.Asset<EnemyAttackType>($"{Attacks}/{name}")).Concat(attacks)
            .SelectMany(attack => new[] { attack?.Show_Main, attack?.Show_Sub }).ToHashSet();
        foreach (var table in kinds.Select(kind => kind.ShowConnect).OfType<Info_ShowConnect>().Distinct())
            foreach (var (name, show) in table.ConnectName.Zip(table.ShowFile))
                if (name.StartsWith("attack", StringComparison.Ordinal) && played.Add(show) && show.Line is { } line)
                    Log.Error(line.Error($"no attack plays \"{name}\": name it in Show_Main= of a file of {Attacks}").Message);
    }
}
