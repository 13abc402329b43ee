#include "Scripts/MasterData/MasterTables.h"

#include "Scripts/MasterData/MasterTable/AnniversaryEffectMasterTable.h"
#include "Scripts/MasterData/MasterTable/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/AnniversaryVoiceSwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/ArtifactLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/CommonEventMasterTable.h"
#include "Scripts/MasterData/MasterTable/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/ConquestMasterTable.h"
#include "Scripts/MasterData/MasterTable/ConquestRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventGimmickCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventKoikoiCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventKoikoiHandMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventPointRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventSceneSheetMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventTreasureBoxesRoomMasterTable.h"
#include "Scripts/MasterData/MasterTable/ExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/ExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/FormationMasterTable.h"
#include "Scripts/MasterData/MasterTable/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/FurnitureShopMasterTable.h"
#include "Scripts/MasterData/MasterTable/ItemDescriptionMasterTable.h"
#include "Scripts/MasterData/MasterTable/LayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/LetterMasterTable.h"
#include "Scripts/MasterData/MasterTable/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/LimitedExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/MiniBannerMasterTable.h"
#include "Scripts/MasterData/MasterTable/MissionConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/MissionEventTabMasterTable.h"
#include "Scripts/MasterData/MasterTable/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/MissionRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/OtomoStampMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastFieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/PowerfulTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/PushTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/ResearchFieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/SceneCategoryMasterTable.h"
#include "Scripts/MasterData/MasterTable/SceneDisplayInfoMasterTable.h"
#include "Scripts/MasterData/MasterTable/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/SeasonMasterTable.h"
#include "Scripts/MasterData/MasterTable/SoundVolumeMasterTable.h"
#include "Scripts/MasterData/MasterTable/SpecialVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordCompositionMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordEvolNormalMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordFalroLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordStyleMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordTypeMasterTable.h"
#include "Scripts/MasterData/MasterTable/TanzakuMasterTable.h"
#include "Scripts/MasterData/MasterTable/TutorialFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/VoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkChallengeMissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkTitleMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkWeeklyMissionLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/WalkWeeklyMissionRewardMasterTable.h"

namespace Morvek {

const std::vector<MasterTables::Getter>& MasterTables::Default()
{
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
    return s_tables;
}

const std::vector<MasterTables::Getter>& MasterTables::Event()
{
    static const std::vector<Getter> s_tables {
        EventFieldMasterTable::Table,      EventGimmickCardMasterTable::Table, EventMasterTable::Table,
        EventLayerMasterTable::Table,      EventPointRewardMasterTable::Table, EventRewardMasterTable::Table,
        EventSceneSheetMasterTable::Table, EventSquareMasterTable::Table,      EventKoikoiHandMasterTable::Table,
        EventKoikoiCardMasterTable::Table,
    };
    return s_tables;
}

}
