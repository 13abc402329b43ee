#pragma once

#include "Tools/Pack/Asset.h"
#include "Tools/Pack/BundleRules.h"

namespace Pack {

// One file that the game downloads.
struct Bundle {
    BundleRules::Bundle rule;
    std::vector<const Asset*> assets;
    std::string hash; // of the file, as the manifest tells it
    uintmax_t size = 0;
};

// Puts the assets into bundles and writes those that have changed; deletes those that are no more.
std::vector<Bundle> WriteBundles(const std::vector<Asset>& inAssets, const BundleRules& inRules,
                                 const Workplace& inPlace);

// What is built into the program: Resources/ and the first scenes, with all that they name.
void WriteResources(const std::vector<Asset>& inAssets, const Workplace& inPlace);

// The developers' scenes in Debug/, with all that they name and the program lacks: a file that no server hands out.
void WriteDebugTools(const std::vector<Asset>& inAssets, const Workplace& inPlace);
// The catalogue of the bundles, and the short text that tells whether it has changed.
void WriteManifest(const std::vector<Bundle>& inBundles, const std::vector<Asset>& inAssets, const Workplace& inPlace);

}
