/*
 * Writes the key and lantern counters of the map's panel from the survey's data. They don't follow
 * that data by themselves: refresh brings them up to date, and QuestMapKumamoto calls
 * UpdateCounters after a step and at a change of board.
 */
#include "Scripts/Events/Kumamoto/KumamotoMapUi.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Popups/CommonPopupManager.h"

namespace Morvek {

VIEW(KumamotoMapUi, m_keyPossessionNumGO, m_lanternCountGO, m_keyPossessionNumText, m_lanternCountText)

void KumamotoMapUi::refresh()
{
    AbstractResearchMapUi::refresh();
    UpdateCounters();
}

void KumamotoMapUi::UpdateCounters()
{
    const auto& castle = dynamic_cast<const KumamotoData&>(research());
    const TermKey& heldOfAll = LocalizationKeys::EVENT::COMMON::ITEM_COUNT;
    m_keyPossessionNumText->SetText(Format(heldOfAll, castle.KeyPossessionNum, KumamotoData::KEY_POSSESSION_MAX));
    m_keyPossessionNumGO->SetActive(castle.IsActiveKeyPossessionNumUI());
    // LanternStatus is one more than the lanterns held, so 3 is shown as 2. At status 0 this would
    // write -1, but the counter is hidden then.
    m_lanternCountText->SetText(Format(heldOfAll, castle.LanternStatus - 1, KumamotoData::LANTERN_POSSESSION_MAX));
    m_lanternCountGO->SetActive(castle.IsPlayingDarkRoad());
}

Task<> KumamotoMapUi::OpenKeyDeficiencyPopup(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::EVENT::KUMAMOTO;
    return CommonPopupManager::Instance()->Tell(
        Terms::KEY_DEFICIENCY_TITLE, Terms::KEY_DEFICIENCY_TEXT.Text() + "\n" + Terms::KEY_DEFICIENCY_ALERT.Text(),
        std::move(inToken));
}

}
