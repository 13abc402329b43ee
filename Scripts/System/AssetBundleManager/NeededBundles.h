#pragma once

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

// The beginnings of the names of all bundles that must be there before the game starts. In a pattern "##" stands for
// the current language and "{0}" for a value.
class NeededBundles {
public:
    using Patterns = std::span<const std::string_view>;

    explicit NeededBundles(Patterns inPatterns) { Add(inPatterns, {}); }

    void Add(Patterns inPatterns, std::string_view inValue);
    // For every sword that a player can have, the patterns that the test lets through.
    void AddSwords(Patterns inPatterns, bool (*inIsNeeded)(const SwordMaster& inSword, std::string_view inPattern));
    const std::vector<std::string>& Prefixes() const { return m_prefixes; }

    // What this build leaves out: the bundles of other platforms and those of other languages.
    static std::vector<std::string> Excluded(Patterns inOtherPlatforms);

private:
    std::vector<std::string> m_prefixes;
};

}
