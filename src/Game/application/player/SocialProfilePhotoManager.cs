using System.Numerics;
using Engine.Content;
using Engine.Hosting;

namespace Modules.Contexts.Application.Player;

/// <summary>The photo of a player who is signed in to a social network, kept on the device.</summary>
public static class SocialProfilePhotoManager
{
    public const string ProfilePhotoKey = "facebook_profile_photo";

    private static readonly Vector2 Size = new(2.1f);
    private static readonly Vector2 Pivot = new(0.49f, 0.5f);

    public static void SaveProfilePhoto(EncodedPicture photo) =>
        World.Current.Settings.SetText(ProfilePhotoKey, Convert.ToBase64String(photo.Bytes));

    public static void DeleteProfilePhoto() => World.Current.Settings.Delete(ProfilePhotoKey);

    /// <summary>None if there is none, or if what is stored is no picture.</summary>
    public static Sprite? LoadProfilePhoto()
    {
        string text = World.Current.Settings.GetText(ProfilePhotoKey);
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out int length)
            && EncodedPicture.Read(ProfilePhotoKey, bytes[..length]) is { } photo
                ? ConvertTextureToSprite(photo)
                : null;
    }

    /// <summary>Photos of every shape become equally large squares.</summary>
    public static Sprite ConvertTextureToSprite(EncodedPicture photo) =>
        new(photo.Name, photo, 0, 0, photo.Width, photo.Height) { Size = Size, Pivot = Pivot };
}
