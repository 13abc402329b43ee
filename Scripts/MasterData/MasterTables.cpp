/*
 * Lists the game's master tables as two sequences of functions, one for the default set and one
 * for the event set. Nothing is loaded here: an entry is only the address of a table class's
 * static Table function, and whoever walks a list calls it to reach the table. Each table included
 * above stands in exactly one of the lists. A new table therefore needs its header included and an
 * entry in the list it belongs to; the compiler does not notice when the entry is left out.
 */
#include "Scripts/MasterData/MasterTables.h"

#include "Scripts/MasterData/MasterTable/Castle/AnniversaryEffectMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureShopMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/LetterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/OtomoStampMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/PushTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SoundVolumeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/CommonEventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiHandMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventPointRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventTreasureBoxesRoomMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/ResearchFieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/TanzakuMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FormationMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/PowerfulTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionEventTabMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneSheetMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneCategoryMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneDisplayInfoMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceSwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SpecialVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordCompositionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordEvolNormalMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordStyleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ItemDescriptionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/LimitedExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionRewardMasterTable.h"

namespace Morvek {

// Returns the same vector on each call, by const reference, so callers may keep the reference but
// cannot change the list. Some tables with "Event" in their names belong here and not in Event():
// CommonEvent, EventSceneDetail, EventFoxText, EventTreasureBoxesRoom and MissionEventTab. Go by
// the lists and not by the name when looking for a table.
const std::vector<MasterTables::Getter>& MasterTables::Default()
{
    // Built the first time the function is called, which C++ guarantees to happen once even if
    // several threads arrive together. Filling the vector calls none of the Table functions, so no
    // table is touched until an entry is invoked. An entry must have exactly the type of Getter,
    // taking nothing and returning MasterTable&; a Table function that returned its own class
    // would not convert. The sequence is the order a caller meets when it walks the list, so
    // moving a line moves that table's turn. A line entered twice would give its table two turns,
    // as a vector drops no duplicates.
    static const std::vector<Getter> s_tables {
        ArtifactMasterTable::Table,
        ArtifactLevelMasterTable::Table,
        ArtifactLevelParameterMasterTable::Table,
        AnniversaryEffectMasterTable::Table,
        AnniversaryVoiceMasterTable::Table,
        AnniversaryVoiceSwordMasterTable::Table,
        ConquestFieldMasterTable::Table,
        ConquestMasterTable::Table,
        ConquestRewardMasterTable::Table,
        ConquestConditionMasterTable::Table,
        ConsumableMasterTable::Table,
        CostumeItemMasterTable::Table,
        CommonEventMasterTable::Table,
        DutyTalkMasterTable::Table,
        EpisodeMasterTable::Table,
        EquipMasterTable::Table,
        ExchangeMasterTable::Table,
        ExchangeRequirementMasterTable::Table,
        FieldConditionMasterTable::Table,
        FieldFoxTextMasterTable::Table,
        FieldMasterTable::Table,
        ItemDescriptionMasterTable::Table,
        LayerMasterTable::Table,
        FieldSquareMasterTable::Table,
        FormationMasterTable::Table,
        FurnitureMasterTable::Table,
        FurnitureShopMasterTable::Table,
        LetterMasterTable::Table,
        LevelMasterTable::Table,
        MiniBannerMasterTable::Table,
        MissionMasterTable::Table,
        MissionConditionMasterTable::Table,
        MissionEventTabMasterTable::Table,
        MissionRewardMasterTable::Table,
        ParallelPastEpisodeMasterTable::Table,
        ParallelPastFieldMasterTable::Table,
        ParallelPastFieldSquareMasterTable::Table,
        ParallelPastLayerMasterTable::Table,
        ParallelPastSceneDetailMasterTable::Table,
        SceneMasterTable::Table,
        SceneDisplayInfoMasterTable::Table,
        SeasonExchangeMasterTable::Table,
        SeasonExchangeRequirementMasterTable::Table,
        SeasonMasterTable::Table,
        SoundVolumeMasterTable::Table,
        SpecialVoiceMasterTable::Table,
        SwordCompositionMasterTable::Table,
        SwordLevelMasterTable::Table,
        SwordLevelParameterMasterTable::Table,
        SwordFalroLevelMasterTable::Table,
        SwordFalroLevelRewardMasterTable::Table,
        SwordMasterTable::Table,
        SwordBgmMasterTable::Table,
        SwordStyleMasterTable::Table,
        SwordTypeMasterTable::Table,
        PowerfulTextMasterTable::Table,
        ResearchFieldConditionMasterTable::Table,
        TutorialFoxTextMasterTable::Table,
        VoiceMasterTable::Table,
        SwordEvolNormalMasterTable::Table,
        OtomoStampMasterTable::Table,
        TanzakuMasterTable::Table,
        LimitedExchangeMasterTable::Table,
        EventSceneDetailMasterTable::Table,
        EventFoxTextMasterTable::Table,
        StorySceneMasterTable::Table,
        SceneCategoryMasterTable::Table,
        EventTreasureBoxesRoomMasterTable::Table,
        PushTextMasterTable::Table,
        WalkChallengeMissionMasterTable::Table,
        WalkLevelRewardMasterTable::Table,
        WalkTitleMasterTable::Table,
        WalkWeeklyMissionContentsMasterTable::Table,
        WalkWeeklyMissionLevelMasterTable::Table,
        WalkWeeklyMissionRewardMasterTable::Table,
    };
    // The reference stays valid after the return because the vector is static.
    return s_tables;
}

// The tables of the event set, kept apart so that a caller can go through them without the default
// ones. The two lists share no entry, so walking both meets each table once. A caller that needs
// the whole game has to ask for both, since neither list contains the other.
const std::vector<MasterTables::Getter>& MasterTables::Event()
{
    // Built on the first call to this function, independently of the list in Default(). The
    // entries run from left to right and then down: EventField comes first, EventGimmickCard
    // second, and EventLayer fourth, at the start of the second line. Keep that in mind when
    // inserting a table, because the layout in columns hides the sequence.
    static const std::vector<Getter> s_tables {
        EventFieldMasterTable::Table,      EventGimmickCardMasterTable::Table, EventMasterTable::Table,
        EventLayerMasterTable::Table,      EventPointRewardMasterTable::Table, EventRewardMasterTable::Table,
        EventSceneSheetMasterTable::Table, EventSquareMasterTable::Table,      EventKoikoiHandMasterTable::Table,
        EventKoikoiCardMasterTable::Table,
    };
    return s_tables;
}

}
