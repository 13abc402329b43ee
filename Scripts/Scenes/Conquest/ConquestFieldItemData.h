#pragma once

#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// One destination of the expeditions. The icons of its rewards must be loaded.
class ConquestFieldItemData final : public Counted {
public:
    using Sprites = std::vector<Ref<Sprite>>;

    struct Evaluation {
        std::string text; // each condition with what the party has, which is coloured where it is too little
        bool isMet = false;
    };

    ConquestFieldItemData(int inEpisodeId, int inFieldId, int inPosition);

    // The swords are without empty slots.
    Evaluation GetConditionSwordLongText(std::string_view inFontName,
                                         const std::vector<Shared<SwordBaseData>>& inSwords) const;

    int EpisodeId, FieldId;
    std::string FieldNumber; // the numeral of its place in the era
    std::string FieldName, FieldDescription, FieldCondition, FieldWorkTime;
    int FieldFatigue = 0;

    bool IsUnlocked = false, IsCleared = false, IsLimited = false;
    Sprites ItemNormalSpriteList, ItemHugeSpriteList, ItemSeasonSpriteList;
    Shared<PartyBaseData> OnConquestParty; // none while it is free

private:
    int m_level = 0; // of all swords together
    std::vector<ConditionData> m_swordConditions;
};

}
