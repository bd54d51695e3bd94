using Nightward.Engine;

namespace Nightward.Game;

/// The picture of an item in a frame of its grade's colour.
public sealed class ItemPicture : Component
{
    const float GlowAlpha = 0.45f, RockDegrees = 7, RocksPerTurn = 4;

    static readonly Color dim = new(0.36f, 0.42f, 0.58f);

    public SceneObject tm_ItemPos = null!;
    public Sprite img_Glow = null!;

    /// An empty record leaves the frame empty.
    public void Show(int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType];
        Show(type < 0 ? null : SpawnPfList.Instance.GetMeshUiPf(type, item[Info.ITEMINFO_ItemNum]), item[Info.ITEMINFO_Grade]);
    }

    public void Show(SceneObject? picture, int grade)
    {
        Place(picture, tm_ItemPos);
        var color = Bag_ItemBox.GradeColor(picture ? grade : 0);
        Get<Sprite>()!.Tint = picture ? color : color * dim;
        img_Glow.Tint = color.WithAlpha(picture && grade > 0 ? GlowAlpha : 0);
    }

    /// A copy of the picture becomes all that the holder shows.
    public static void Place(SceneObject? picture, SceneObject holder)
    {
        holder.DestroyChildren();
        Rock(holder, 0);
        if (picture) Info.TransformLocalReset(picture.Copy(holder));
    }

    /// Pictures are flat: where a model would have turned so far, they rock.
    public static void Rock(SceneObject holder, float degrees) =>
        holder.LocalRotation = Turn.Degrees(new(0, 0, RockDegrees * MathF.Sin(float.DegreesToRadians(degrees * RocksPerTurn))));
}
