#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// Finds what texts name among all assets: "Frame/Paper" is the nearest asset whose path ends so, without extension.
class References {
public:
    explicit References(std::vector<Asset>& inAssets);

    // None when there is no such asset. Two that are equally near are a mistake.
    Asset* Find(std::string_view inName, const Asset& inFrom) const;

private:
    std::unordered_map<std::string, std::vector<Asset*>> m_byLastName;
};

// Makes each asset that may name others, as the game would, and notes what it asks for. A text that the game could not
// read, or that names what isn't there, is a mistake.
void CheckAssets(std::vector<Asset>& ioAssets, const Cache& inCache);

}
