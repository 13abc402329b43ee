/*
 * Turns the record part of the reply into the numbers and unit texts of the totals page. What the
 * player has comes from the reply, and how much there is comes from the master tables. Each unit
 * is resolved together with a count, so that its wording can fit the number. The sums use totals
 * of entries that were set before them, so the order in the constructor matters.
 */
#include "Scripts/Scenes/Organization/Record/OrganizationRecordData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"

namespace Morvek {

namespace {

using namespace LocalizationKeys::COMMON::TEXT;

std::string unitFor(TermKey inUnit, int inCount)
{
    return LocalizeStringUtil::ParseTags(std::string(inUnit), {inCount});
}

// The losses are not passed in but follow from the other two: 20 tries with 15 wins get units
// worded for 20, 15 and 5.
RecordData recordOf(int inTotal, int inWin, TermKey inTotalUnit, TermKey inWinUnit, TermKey inLoseUnit)
{
    return {inTotal, inWin, unitFor(inTotalUnit, inTotal), unitFor(inWinUnit, inWin),
            unitFor(inLoseUnit, inTotal - inWin)};
}

// These differ in which number the unit's plural follows.
PossessionData byPossession(int inPossession, size_t inTotal, TermKey inUnit)
{
    return {inPossession, int(inTotal), unitFor(inUnit, inPossession)};
}
// For 1 of 10 the unit is worded for 10 here, and for 1 in byPossession.
PossessionData byTotal(int inPossession, size_t inTotal, TermKey inUnit)
{
    return {inPossession, int(inTotal), unitFor(inUnit, int(inTotal))};
}

}

OrganizationRecordData::OrganizationRecordData(const OrganizationIndexApi::RRecord& inRecord)
{
    // The summary, furniture, costume, bgm and memory parts must all be present in the record, as
    // they are used without a check.
    const auto& summary = *inRecord.summary;
    Sortie = recordOf(summary.battle, summary.battle_win, UNIT_BATTLE, UNIT_WIN, UNIT_LOSE);
    Practice = recordOf(summary.practice, summary.practice_win, UNIT_BATTLE, UNIT_WIN, UNIT_LOSE);
    Conquest = recordOf(summary.conquest, summary.conquest_success, UNIT_TIMES, UNIT_SUCCESS, UNIT_FAILURE);

    const auto& furniture = *inRecord.furniture;
    Garden = byTotal(furniture.garden, FurnitureMasterTable::GetEverydayFurnitureList().size(), UNIT_VIEW);
    Seasons = byTotal(furniture.season, FurnitureMasterTable::GetSeasonsFurnitureList().size(), UNIT_VIEW);
    Scenic = byTotal(furniture.scenic, FurnitureMasterTable::GetViewFurnitureList().size(), UNIT_VIEW);
    Others = byTotal(furniture.other, FurnitureMasterTable::GetOthersFurnitureList().size(), UNIT_VIEW);
    // Needs the four entries above for its total. Owning 2, 1, 0 and 4 out of 10, 5, 5 and 20
    // makes 7 of 40.
    AllFurniture = byPossession(furniture.garden + furniture.season + furniture.scenic + furniture.other,
                                size_t(Garden.Total + Seasons.Total + Scenic.Total + Others.Total), UNIT_VIEW);

    // Both costume rows count the same casual costumes. They differ in the total: all costume
    // items here, and below those whose costume id is COSTUME_ID_YUKATA.
    AllCostume = byPossession(inRecord.costume->casual, CostumeItemMasterTable::GetAllData().size(), UNIT_WEARING);
    Yukata = byPossession(inRecord.costume->casual,
                          CostumeItemMasterTable::GetDataByCostumeId(COSTUME_ID_YUKATA).size(), UNIT_WEARING);

    // The secretary's music is the one count read from the bgm part, so the sum and its single
    // kind are the same entry.
    AllBgm = Secretary = byPossession(inRecord.bgm->secretary, SwordBgmMasterTable::GetAllSwordId().size(), UNIT_SONG);

    const auto& memory = *inRecord.memory;
    // The names cross over here: memory.scene goes into AllRecollection, while AllScene below is
    // made of events and stories.
    AllRecollection = byPossession(memory.scene, SceneMasterTable::GetSortedSceneMasterList().size(), UNIT_TALK);
    Event = byTotal(memory.event, size_t(EventSceneDetailMasterTable::GetAllSceneCount()), UNIT_TALK);
    Story = byTotal(memory.story, StorySceneMasterTable::GetSortedAllSceneMasterList().size(), UNIT_TALK);
    // Has to follow Event and Story, whose totals it adds up.
    AllScene = byTotal(memory.event + memory.story, size_t(Event.Total + Story.Total), UNIT_TALK);
}

}
