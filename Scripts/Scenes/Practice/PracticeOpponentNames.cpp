/*
 * Writes an opponent's castle, name, level and secretary into four labels.
 */
#include "Scripts/Scenes/Practice/PracticeOpponentNames.h"

#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/PracticeApi.h"

namespace Morvek {

VIEW(PracticeOpponentNames, m_castleNameText, m_dorvanNameText, m_dorvanLevelText, m_nameText)

void PracticeOpponentNames::Show(const RPracticeSummary& inOpponent)
{
    m_castleNameText->SetText(inOpponent.castle_name);
    m_dorvanNameText->SetText(inOpponent.name);
    m_dorvanLevelText->SetText(std::to_string(inOpponent.level));
    const SwordMaster* const secretary = SwordMasterTable::GetData(inOpponent.secretary);
    // The summary holds only the secretary's id; one without a master row empties the label, so no
    // earlier name stays.
    m_nameText->SetText(secretary ? secretary->Name : "");
}

}
