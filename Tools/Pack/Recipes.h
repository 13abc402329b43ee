#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// How one kind of text becomes an asset.
struct Recipe {
    std::string_view sourceExtension; // empty: everything else
    std::string_view assetExtension;  // empty: that of the source
    std::string_view kind;            // empty: as the source's extension says
    void (*make)(Asset& ioAsset, const Cache& inCache);

    // "swr_bgm_001.abc" becomes "swr_bgm_001.wav"; "hit.mp3.abc" becomes "hit.mp3". So do recordings (".ogg").
    std::string AssetPath(const std::filesystem::path& inSource) const;
    std::string Kind(const std::filesystem::path& inSource) const;
    void Make(Asset& ioAsset, const Cache& inCache) const { make(ioAsset, inCache); }
};

const Recipe& RecipeFor(const std::filesystem::path& inSource);

// The text of a drawing, with the parts that it names put in.
std::string ReadDrawing(const std::filesystem::path& inSvg);

// The list of drawings in a ".movie" file, whose paths begin in that folder, as an MP4 file. It comes out of the dark
// and goes back into it in so many seconds, or begins and ends at once.
std::filesystem::path MakeMovie(const std::filesystem::path& inFile, const std::filesystem::path& inContent,
                                const Cache& inCache, double inSecondsOfDark = 0);

// What stands there for a path without its ending: an SVG text, or a painting (PNG) in its place.
std::filesystem::path DrawingAt(const std::filesystem::path& inPath);

// The drawing as a PNG file, and what its first element says of it for the game.
struct Drawing {
    std::filesystem::path png;
    std::string settings;

    double Scale() const; // pixels for each unit of its text
};
Drawing Draw(const std::filesystem::path& inFile, const Cache& inCache);

}
