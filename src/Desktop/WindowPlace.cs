using System.Globalization;
using SDL;
using Starstack.Engine;
using static SDL.SDL3;

namespace Starstack.Desktop;

/// <summary>Where the player left the window. It opens there again, but always within a connected screen.</summary>
/// <param name="file">Keeps the place: x, y, width, height and the height of the title bar.</param>
public sealed unsafe class WindowPlace(string file)
{
    const SDL_WindowFlags NoPlaceOfItsOwn = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED
        | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    internal void Restore(SDL_Window* window)
    {
        if (Read() is not [var x, var y, var width, var height, var title]) return;
        SDL_Rect place = new() { x = x, y = y, w = width, h = height }, screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&place), &screen)) return;
        place = Within(screen, place, title);
        SDL_SetWindowSize(window, place.w, place.h);
        SDL_SetWindowPosition(window, place.x, place.y);
    }

    /// <summary>The nearest place where the whole window, with its title bar, fits on a screen.</summary>
    public static SDL_Rect Within(SDL_Rect screen, SDL_Rect place, int title)
    {
        int width = Math.Min(place.w, screen.w), height = Math.Min(place.h, screen.h - title);
        return new()
        {
            x = Math.Clamp(place.x, screen.x, screen.x + screen.w - width),
            y = Math.Clamp(place.y, screen.y + title, screen.y + screen.h - height),
            w = width, h = height,
        };
    }

    internal void Keep(SDL_Window* window)
    {
        if ((SDL_GetWindowFlags(window) & NoPlaceOfItsOwn) != 0) return;
        int x, y, width, height, title = 0;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        SDL_GetWindowBordersSize(window, &title, null, null, null);
        try
        {
            WholeFile.Write(file, string.Create(CultureInfo.InvariantCulture, $"{x} {y} {width} {height} {title}"));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Ignored: the next time, the window opens where it did this time.
        }
    }

    int[] Read()
    {
        try
        {
            return [.. File.ReadAllText(file).Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return [];
        }
    }
}
