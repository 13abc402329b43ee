/*
 * Sorts the squares of a map by category, finds the image names of formations and answers
 * questions about the running event. ReplaceCategoryId reduces special squares to basic ones, and
 * the test for bosses builds on it. The event questions start from EventMasterTable's quest type.
 * GetEventTypeByEventId also asks IsEvent, while the plain type checks don't, so the two can
 * differ outside an event sortie.
 */
#include "Scripts/Player/Sortie/BattleData.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

namespace EventTerms = LocalizationKeys::EVENT::COMMON;
const std::map<int, TermKey> BattleData::SquareCategoryNameDict {
    {TILE_HP_RESTORATION, EventTerms::RESEARCH_TILE_HP_RESTORATION},
    {TILE_EXP_UP, EventTerms::RESEARCH_TILE_EXP_UP},
    {TILE_INTERRUPT, EventTerms::RESEARCH_TILE_INTERRUPT},
};

// No result is itself replaced, so a second call changes nothing: 12 becomes 3, and 3 stays 3.
// TILE_CARD has the same number as TILE_SPECIAL, so it becomes TILE_ENEMY as well.
int BattleData::ReplaceCategoryId(int inCategory)
{
    switch (inCategory) {
    case TILE_SPECIAL:
    case TILE_LANTERN:
    case TILE_PARALLEL_PAST_BOSS:
        return TILE_ENEMY;
    case TILE_MIDDLE_BOSS:
    case TILE_MIDDLE_BOSS_NOT_SAVE:
    case TILE_CATEGORY_TAG_ENEMY:
    case TILE_ENEMY_TRIGGER_BOSS:
    case TILE_MINE_ALL_RESEARCHED_BOSS:
    case TILE_CANNON:
        return TILE_BOSS;
    case TILE_RESEARCHED:
    case TILE_PARALLEL_PAST_NOTHING:
        return TILE_NOTHING;
    case TILE_BATTLE_FLAG:
    case TILE_ADVANCE:
        return TILE_RANDOM;
    case TILE_DARK_GOAL:
    case TILE_NEXT_STAGE:
        return TILE_CHANGE_MAP;
    case TILE_DARK_GATE:
        return TILE_SHORTCUT;
    case TILE_YAGURA_BOSS:
        return TILE_TRAP;
    // Basic squares and unknown numbers come back unchanged.
    default:
        return inCategory;
    }
}

bool BattleData::CheckIconViewCategory(int inCategory)
{
    // Tests the number as given. A TILE_BATTLE_FLAG, 25, isn't in the list, though
    // ReplaceCategoryId would turn it into TILE_RANDOM, which is.
    constexpr std::array CATEGORIES {
        TILE_ITEM, TILE_RANDOM, TILE_HP_RESTORATION, TILE_EXP_UP, TILE_ACTION_RESTORATION, TILE_INTERRUPT, TILE_TRAP};
    return Contains(CATEGORIES, inCategory);
}

bool BattleData::CheckVoicePlayCategory(int inCategory) { return inCategory == TILE_ITEM || inCategory == TILE_RANDOM; }

bool BattleData::IsBossOrMiddleBossSquare(int inCategory)
{
    // A cannon is replaced by TILE_BOSS too, so it must be ruled out before that. 12 gives true,
    // 26 false, and 23 false since it becomes TILE_TRAP.
    return inCategory != TILE_CANNON && ReplaceCategoryId(inCategory) == TILE_BOSS;
}

std::string_view BattleData::GetFormationNameImageFileName(FormationIdEnum inFormation)
{
    // Indexed by the number of the formation, so the order must follow FormationIdEnum, with the
    // empty name for UNKNOWN at 0.
    static constexpr std::array<std::string_view, 7> NAMES {"",
                                                            "FormationGyorin",
                                                            "FormationKakuyoku",
                                                            "FormationHou",
                                                            "FormationOutai",
                                                            "FormationGankou",
                                                            "FormationGyakou"};
    // As size_t a negative number becomes huge, so this one comparison turns away both -1 and 7.
    return size_t(inFormation) < NAMES.size() ? NAMES[size_t(inFormation)] : "";
}

bool BattleData::GetRandomlyHalf() { return Random::Value() > 0.5f; }

int BattleData::GetEventTypeByEventId()
{
    return IsEvent() ? EventMasterTable::GetEventQuestType() : EventConst::NONE_TYPE;
}

bool BattleData::IsEventByType(int inType) { return EventMasterTable::GetEventQuestType() == inType; }

bool BattleData::IsEventByTypeArray(std::initializer_list<int> inTypes)
{
    return Contains(inTypes, EventMasterTable::GetEventQuestType());
}

bool BattleData::IsResearchEventByType()
{
    return EventConst::GetIsResearchEvent(EventMasterTable::GetEventQuestType());
}

bool BattleData::IsDefensiveBattle()
{
    const int type = EventMasterTable::GetEventQuestType();
    // A raid counts only while the sortie belongs to the event. The other defensive types count by
    // the quest type alone, whatever IsEvent says.
    return EventConst::IsDefensiveBattleEvent(type) && (IsEvent() || type != EventConst::RAID_TYPE);
}

std::string BattleData::getCodeName()
{
    const std::string name = EventConst::GetEventCodeName(GetEventTypeByEventId());
    // An empty name gets no dash, so the result can be put before a note either way.
    return name.empty() ? name : name + " - ";
}

}
