#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The castle's three duties, each done by a pair of swords.
struct DutyConstants {
    static constexpr int DUTY_COMPLETE_SEC = 72000;
    static constexpr std::string_view RARITY_BG_PATH = "rarity_bg{0}";
    static constexpr std::string_view CHARA_KIWAME_PATH = "Chara_Kiwame";

    enum class SlotType { Horse1, Horse2, Field1, Field2, Bout1, Bout2 };
    enum class DutyType { Default, Horse, Field, Bout };
    // What a duty can raise.
    enum class StatusType { Mobility = 1, Leadership, Scout, Survival, Attack, Impulse };

    static constexpr DutyType DutyOf(SlotType inSlot)
    {
        const bool isSlot = inSlot >= SlotType::Horse1 && inSlot <= SlotType::Bout2;
        return isSlot ? DutyType(int(inSlot) / 2 + 1) : DutyType::Default;
    }
};

}
