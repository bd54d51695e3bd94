using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The model of an item in a frame of its grade's colour.</summary>
public sealed class ItemPicture : Component
{
    const float GlowAlpha = 0.45f, AuraAlpha = 0.42f, FreeAlpha = 0.35f;

    public SceneObject tm_ItemPos = null!;
    /// <summary>Behind the thing, and around the frame of one that is better than normal.</summary>
    public Sprite img_Glow = null!, img_Aura = null!;
    /// <summary>In the place of the thing while there is none.</summary>
    public Sprite? img_Empty;

    /// <summary>An empty record leaves the frame empty.</summary>
    public void Show(int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType];
        Show(type < 0 ? null : SpawnPfList.Instance.GetItemModel(type, item[Info.ITEMINFO_ItemNum]), item[Info.ITEMINFO_Grade]);
    }

    public void Show(SceneObject? picture, int grade)
    {
        Place(picture, tm_ItemPos);
        if (img_Empty) img_Empty.Object.On = !picture;
        var color = Bag_ItemBox.GradeColor(picture ? grade : 0);
        Get<Sprite>()!.Tint = picture ? color : color.WithAlpha(FreeAlpha);
        img_Glow.Tint = color.WithAlpha(!picture ? 0 : grade > 0 ? GlowAlpha : GlowAlpha / 2);
        img_Aura.Tint = color.WithAlpha(picture && grade > 0 ? AuraAlpha : 0);
    }

    /// <summary>A copy of the picture becomes all that the holder shows.</summary>
    public static void Place(SceneObject? picture, SceneObject holder)
    {
        holder.DestroyChildren();
        Spin(holder, 0);
        if (picture) Info.TransformLocalReset(picture.Copy(holder));
    }

    public static void Spin(SceneObject holder, float degrees) => holder.LocalRotation = Turn.Degrees(new(0, degrees, 0));
}
