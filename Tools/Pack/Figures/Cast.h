#pragma once

#include "Tools/Pack/Asset.h"
#include "Tools/Pack/Figures/Sketch.h"

namespace Pack {

// One row of the sword table, and who plays it.
struct Role {
    int id = 0;
    int baseId = 0;
    std::string_view form; // "Plain", "Tempered" or "Awakened"
    bool isEnemy = false;
    std::string character;
    std::filesystem::path file; // where he is described
    Sketch::Values values;      // what it says of him

    bool IsBase() const { return id == baseId; }
    // A value that must be there. Throws Mistake.
    const std::string& Value(std::string_view inName) const;
};

// Every form of every sword and enemy. A row whose BaseId no character has is a Mistake.
struct Cast {
    explicit Cast(const Workplace& inPlace);

    const Role& Find(int inId) const; // throws std::out_of_range for a row that names nobody

    Workplace place;
    const Pieces& pieces;
    std::map<int, Role> roles; // by their ids
};

// All pictures and templates that the game can ask of them, ready to be made.
void AddFigureAssets(const Cast& inCast, std::vector<Asset>& ioAssets);
// A clip for each row of the voice table. A sword that lacks a line which the game can ask for is a Mistake.
void AddVoiceAssets(const Cast& inCast, std::vector<Asset>& ioAssets);

// An asset at a path as the game spells it, "Morvek/...".
Asset AssetAt(std::string_view inPath, std::string_view inKind, const Role& inRole,
              std::function<std::filesystem::path(const Cache&)> inMake);

}
