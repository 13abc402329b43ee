/*
 * Turns a sword's injury, party status, own status and fatigue into indexes into the picture lists
 * of thumbnails and cards. OfInjury, OfParty and OfSword give an optional index, and FirstOf takes
 * the first one that is set, so the caller's order of arguments is the order of precedence.
 * OfFatigue gives a pair of indexes, and SpritesOf fetches pictures in the order of the names it
 * gets, which has to match those indexes.
 */
#include "Scripts/Common/SwordSprites/SwordMarks.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

SwordMarks::State SwordMarks::OfInjury(int inInjury)
{
    // Degrees count from 1 and the list from 0: degree 4 gives index 3, the last before
    // ICON_STATE_CARE at 4.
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
    // An index of 0 is a mark like the others, so the test is has_value and not the number.
    const auto first = FindIf(inStates, [](State state) { return state.has_value(); });
    return first ? *first : std::nullopt;
}

std::optional<SwordMarks::Tiredness> SwordMarks::OfFatigue(const SwordData::Fatigue& inFatigue)
{
    const int fatigue = SwordData::GetFatigueRecover(inFatigue);
    if (fatigue < 0 || fatigue > SwordData::FATIGUE_ORANGE) // below 0 it isn't known
        return {};
    const SwordData::FatigueType type = SwordData::GetFatigueType(inFatigue);
    // Burnout has to be asked before the value, or a burnt-out sword would be shown as merely red.
    if (type == SwordData::FatigueType::Burnout)
        return Tiredness {FATIGUE_INDEX_BURNOUT, FATIGUE_ICON_INDEX_BURNOUT};
    // Shares the red area with plain red fatigue; only the icon differs.
    if (type == SwordData::FatigueType::BurnoutBefore)
        return Tiredness {FATIGUE_INDEX_RED, FATIGUE_ICON_INDEX_BURNOUT_BEFORE};
    // By the value: a record that says nothing of burnout has the type Normal however tired it is.
    if (fatigue <= SwordData::FATIGUE_RED)
        return Tiredness {FATIGUE_INDEX_RED, FATIGUE_ICON_INDEX_RED};
    return Tiredness {FATIGUE_INDEX_ORANGE, FATIGUE_ICON_INDEX_ORANGE};
}

SpriteList SwordMarks::SpritesOf(const Ref<SpriteAtlas>& inAtlas, std::span<const char* const> inNames)
{
    SpriteList sprites;
    for (const char* const name : inNames)
        sprites.push_back(inAtlas->Find(name));
    return sprites;
}

}
