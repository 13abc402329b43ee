/*
 * Shows how many keys and plums the player owns on the top of the search, reading both from
 * UserItemDataManager.
 */
#include "Scripts/Events/Edo/Earlier/EdoQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"

namespace Morvek {

VIEW(EdoQuestTop, m_openCommonPurchaseButton, m_keyItemNumText, m_recoveryItemNumText)

std::string EdoQuestTop::orientationLink() const { return std::string(LinkParams::Events::Edo); }

void EdoQuestTop::Initialize(const Host& inHost)
{
    AbstractTegataQuestTop::Initialize(inHost);
    // Stored before showItems, so that the texts are filled from the number in this reply. Without
    // an open box the known number stays.
    if (const auto& boxes = inHost.Event.boxes; boxes && boxes->open)
        UserItemDataManager::SetItemNum(boxes->open->item_id, boxes->open->num);
    // The refresh is handed over as a callback, to be run again when amounts change.
    showItems([this] { updateItemAmount(); }, m_openCommonPurchaseButton);
}

void EdoQuestTop::updateItemAmount()
{
    m_keyItemNumText->SetText(std::to_string(UserItemDataManager::GetItemNum(EdoData::KeyItemId)));
    m_recoveryItemNumText->SetText(std::to_string(UserItemDataManager::GetItemNum(ItemData::ID_SALTED_PLUM)));
}

}
