#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

// One asset on its way from a text in Content/ to a bundle.
struct Asset {
    static constexpr std::string_view ROOT = "Assets/Morvek/"; // where all paths of the game begin

    std::filesystem::path source;       // the file, or the folder of an atlas
    Engine::AssetFile file;             // everything but its bytes
    std::filesystem::path made;         // where its bytes lie
    std::string digest;                 // of these
    std::vector<std::string> localized; // what it shows in each language: paths with "##", as it names them
    // For an asset without a file of its own, in place of the source's recipe: returns where its bytes lie.
    std::function<std::filesystem::path(const Cache&)> make;
    bool isChecked = true; // not what differs from a checked text only in its numbers

    std::string_view PathBelowRoot() const { return std::string_view(file.path).substr(ROOT.size()); }
};

// Finds what there is to pack, sorted by the assets' paths. Nothing is made yet.
std::vector<Asset> FindAssets(const Workplace& inPlace);

// Makes the bytes of each asset, or finds them in the cache.
void MakeAssets(std::vector<Asset>& ioAssets, const Cache& inCache);

}
