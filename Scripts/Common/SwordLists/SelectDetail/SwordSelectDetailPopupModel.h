#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SwordBaseData;

enum class SwordSelectDetailPopupType { Dismantle, Composition, Union };

// What SwordSelectDetailPopup shows.
struct SwordSelectDetailPopupData {
    int SelectCount() const { return int(SwordList.size()); }

    int Max = 0;
    std::string Title;
    std::string Description;
    std::string Warning; // empty when nothing valuable is among the swords
    std::vector<Shared<SwordBaseData>> SwordList;
};

struct SwordSelectDetailPopupModel {
    static constexpr int WARNING_LEVEL = 2; // from which a sword counts as raised

    // Throws when the player owns no sword of one of these serial ids.
    static SwordSelectDetailPopupData CreateData(SwordSelectDetailPopupType inType, std::span<const int> inSerialIds,
                                                 int inMax);
};

}
