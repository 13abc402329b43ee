/*
 * Builds the texts for the warriors on offer from the master table.
 */
#include "Scripts/Scenes/Register/RegisterSelectSwordData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

RegisterSelectSwordData::RegisterSelectSwordData()
{
    // Order is the list's size before the entry is added, so 85 gets 0 and 101 gets 4. Every id
    // needs a row in the table.
    for (const int id : FIRST_SWORD_ID_LIST) {
        const SwordMasterTable::Row& row = *SwordMasterTable::GetData(id);
        m_swordDetailDataList.push_back(
            {.SwordId = id,
             .Hurigana = std::string(row.Alias),
             .Name = std::string(row.Name),
             .CharacterVoice = Format(LocalizationKeys::SCENE::REGISTER::SELECT_SWORD_CHARACTER_VOICE, row.VoiceActor),
             .Order = int(m_swordDetailDataList.size())});
    }
}

}
