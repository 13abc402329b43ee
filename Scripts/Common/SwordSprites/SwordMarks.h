#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Engine {
class SpriteAtlas;
}

namespace Morvek {

using SpriteList = std::vector<Ref<Sprite>>;

// Which marks a sword's state asks for. Thumbnails and cards have pictures of their own for them, in the same order.
struct SwordMarks {
    // In a DamageList, behind the four degrees of injury.
    static constexpr int ICON_STATE_CARE = 4;
    static constexpr int ICON_STATE_EXPEDITION = 5;
    static constexpr int ICON_STATE_LEAVE = 6;
    static constexpr int ICON_STATE_QUEST = 7;
    static constexpr int ICON_STATE_UNKNOWN = 8;
    static constexpr int ICON_STATE_NOT_SALLY = 9;
    static constexpr int PARTY_STATUS_NOT = -1; // of a sword that is in no party

    // In a FatigueList and a FatigueIconList.
    static constexpr int FATIGUE_INDEX_ORANGE = 0;
    static constexpr int FATIGUE_INDEX_RED = 1;
    static constexpr int FATIGUE_INDEX_BURNOUT = 2;
    static constexpr int FATIGUE_ICON_INDEX_ORANGE = 0;
    static constexpr int FATIGUE_ICON_INDEX_RED = 1;
    static constexpr int FATIGUE_ICON_INDEX_BURNOUT_BEFORE = 2;
    static constexpr int FATIGUE_ICON_INDEX_BURNOUT = 3;

    // One mark is shown: the sword's own status counts before that of its party, and that before an injury.
    using State = std::optional<int>;
    static State OfInjury(int inInjury); // SwordData::NONE to DEATH
    static State OfParty(int inPartyStatus);
    static State OfSword(SwordData::SwordStatusEnum inStatus);
    static State FirstOf(std::initializer_list<State> inStates);

    struct Tiredness {
        size_t area, icon;
    };
    static std::optional<Tiredness> OfFatigue(const SwordData::Fatigue& inFatigue); // none for a sword that is fit

    // Throws when the asset was no atlas.
    static SpriteList SpritesOf(const Ref<SpriteAtlas>& inAtlas, std::span<const char* const> inNames);
};

}
