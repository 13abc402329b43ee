#include "Scripts/Common/SwordSprites/SwordMarks.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Common/PlayerState/Swords/PartyStatusType.h"

namespace Morvek {

SwordMarks::State SwordMarks::OfInjury(int inInjury)
{
    return inInjury > SwordData::NONE ? State(inInjury - 1) : std::nullopt;
}

SwordMarks::State SwordMarks::OfParty(int inPartyStatus)
{
    switch (PartyStatusType(inPartyStatus)) {
    case PartyStatusType::InConquest:
        return ICON_STATE_EXPEDITION;
    case PartyStatusType::InQuest:
        return ICON_STATE_QUEST;
    default:
        return {};
    }
}

SwordMarks::State SwordMarks::OfSword(SwordData::SwordStatusEnum inStatus)
{
    using enum SwordData::SwordStatusEnum;
    switch (inStatus) {
    case Repair:
        return ICON_STATE_CARE;
    case Leave:
        return ICON_STATE_LEAVE;
    case Unknown:
        return ICON_STATE_UNKNOWN;
    case NotSally:
        return ICON_STATE_NOT_SALLY;
    default:
        return {};
    }
}

SwordMarks::State SwordMarks::FirstOf(std::initializer_list<State> inStates)
{
    const auto first = std::ranges::find_if(inStates, [](State state) { return state.has_value(); });
    return first == inStates.end() ? std::nullopt : *first;
}

std::optional<SwordMarks::Tiredness> SwordMarks::OfFatigue(SwordData::FatigueType inType)
{
    using enum SwordData::FatigueType;
    switch (inType) {
    case Orange:
        return Tiredness {FATIGUE_INDEX_ORANGE, FATIGUE_ICON_INDEX_ORANGE};
    case Red:
        return Tiredness {FATIGUE_INDEX_RED, FATIGUE_ICON_INDEX_RED};
    case BurnoutBefore:
        return Tiredness {FATIGUE_INDEX_RED, FATIGUE_ICON_INDEX_BURNOUT_BEFORE};
    case Burnout:
        return Tiredness {FATIGUE_INDEX_BURNOUT, FATIGUE_ICON_INDEX_BURNOUT};
    default:
        return {};
    }
}

SpriteList SwordMarks::SpritesOf(const Ref<SpriteAtlas>& inAtlas, std::span<const char* const> inNames)
{
    SpriteList sprites;
    for (const char* const name : inNames)
        sprites.push_back(inAtlas->Find(name));
    return sprites;
}

}
