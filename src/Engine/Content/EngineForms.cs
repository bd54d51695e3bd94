using Nightward.Engine.Sounds;

namespace Nightward.Engine;

/// <summary>Reads now the forms of content that are else read when they are first seen or heard.</summary>
public static class EngineForms
{
    /// <summary>False for a file of another form. A mistake is logged or thrown as ContentError.</summary>
    public static bool Read(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        switch (Path.GetExtension(file))
        {
            case ".effect": EffectRecipe.Find(name); return true;
            case ".sound": Recipes.Effect(name); return true;
            case ".music": Recipes.Music(name); return true;
            case ".keys": InputAction.Load(); return true;
            case ".list": Stuff.Load(); return true;
            case ".mesh":
                foreach (string mesh in Meshes.Names) Meshes.Find(mesh);
                return true;
            case ".svg":
                foreach (string picture in Artworks.Names) Artworks.Find(picture);
                return true;
            default: return false;
        }
    }
}
