using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Pictures from the author's machine.</summary>
public static class TextureUtil
{
    /// <summary>PNG or JPEG; none when the file is missing or no such picture.</summary>
    public static EncodedPicture? LoadPNG(string filePath, int longestSide = EncodedPicture.LongestSide) =>
        File.Exists(filePath) ? EncodedPicture.Read(filePath, File.ReadAllBytes(filePath), longestSide) : null;

    public static Sprite ConvertToSprite(EncodedPicture texture) => texture.ToSprite();
}

/// <summary>Shows a picture as large as its place allows.</summary>
public sealed class TextureViewer : Component
{
    private EncodedPicture? _texture;

    public required Image Image { get; init; }

    public required Vector2 Room { get; init; }

    public void LoadTextureByPath(EncodedPicture? texture)
    {
        _texture = texture;
        Image.Show(_texture is not null);
        if (_texture is null)
            return;
        Image.Sprite = TextureUtil.ConvertToSprite(_texture);
        Image.SpriteRenderer.Size = Image.Sprite.Size * Math.Min(Room.X / Image.Sprite.Size.X, Room.Y / Image.Sprite.Size.Y);
    }
}
