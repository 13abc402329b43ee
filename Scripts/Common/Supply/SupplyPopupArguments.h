#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

class SwordPartyData;

// What the supply popup is opened for: one sword, or a whole party.
struct SupplyPopupArguments final : AbstractPopupArguments {
    enum class Tab { Fatigue, Konpeitou, Recovery };
    enum class StartSupplyType { FatigueAndKonpeitou, FatigueOnly, KonpeitouOnly, RecoveryOnly, FatigueAndRecovery };
    static constexpr PartyPlace EMPTY_PARTY {-1};
    static constexpr int EMPTY_SWORD = 0;

    Tab TabType = Tab::Fatigue;
    StartSupplyType StartType = StartSupplyType::FatigueAndKonpeitou;
    Morvek::SwordPartyData* SwordPartyData = nullptr;          // none: the player's own
    std::optional<OrderedMap<int, RSupplyItem>> SupplyItemDic; // by consumable id; none: the server is asked
    PartyPlace CurrentPartyId = EMPTY_PARTY;
    int CurrentSwordSerialId = EMPTY_SWORD;
};

}
