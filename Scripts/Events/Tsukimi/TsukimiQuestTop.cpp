/*
 * Adds to the common event top how many of the event's items were collected, and out of how many.
 */
#include "Scripts/Events/Tsukimi/TsukimiQuestTop.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(TsukimiQuestTop, m_itemAmountText)

std::string TsukimiQuestTop::orientationLink() const { return std::string(LinkParams::Events::Tsukimi); }

void TsukimiQuestTop::Initialize(const Host& inHost)
{
    AbstractNowFieldQuestTop::Initialize(inHost);
    const auto& collected = inHost.Event.collection_item;
    // Only the first entry is shown. For an empty collection a default record is used, as there is
    // no first entry to read.
    const auto item = collected.IsEmpty() ? SallyApi::REvent::RCollectionItem() : collected.First().second;
    m_itemAmountText->SetText(Format(LocalizationKeys::EVENT::COMMON::ITEM_COUNT, item.num, item.max));
}

}
