/*
 * Maps each event to the name of its banner and gets the sprites through
 * PurchaseItemResourceManager. CreateData has to come first, because LoadBanner and GetBanner take
 * the event names from the map that it fills. The special shop's banner has a fixed name and needs
 * no entry.
 */
#include "Scripts/Scenes/Shop/ShopBannerModel.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

namespace {

constexpr int EVENT_TYPE_WITH_SEASONS = 4;

std::string fileNameOf(const EventMaster& inEvent)
{
    // Most types share one name per type; this one has a name per season too, and the season is
    // read from the event's settings.
    if (inEvent.Type != EVENT_TYPE_WITH_SEASONS)
        return Format(PurchaseConstants::BANNER_EVENT_FILE_NAME_FORMAT, inEvent.Type);
    return Format(PurchaseConstants::BANNER_SEASON_EVENT_FILE_NAME_FORMAT, inEvent.Type,
                  JsonColumn::Read<EventMasterTable::SettingsColumnRentaisen>(inEvent.Settings).season_type);
}

// Lets GetBanner return a task in the case without a banner as well, without being a coroutine
// itself.
Task<Ref<Sprite>> noBanner() { co_return Ref<Sprite>(); }

}

void ShopBannerModel::CreateData(const std::vector<int>& inEventIds)
{
    m_eventBanners.clear();
    for (const int eventId : inEventIds) {
        // An event that isn't in the master table gets no entry, so GetBanner later gives a null
        // sprite for it.
        if (const EventMaster* const event = EventMasterTable::GetData(eventId))
            m_eventBanners[eventId] = fileNameOf(*event);
    }
}

Task<> ShopBannerModel::LoadBanner(CancellationToken inToken) const
{
    std::vector<std::string> names {PurchaseConstants::BANNER_SPECIAL_FILE_NAME};
    for (const auto& [eventId, name] : m_eventBanners)
        names.push_back(name);
    return PurchaseItemResourceManager::LoadBanner(std::move(names), std::move(inToken));
}

Task<Ref<Sprite>> ShopBannerModel::GetBanner(ShopType inType, int inEventId, CancellationToken inToken) const
{
    if (inType == ShopType::Special)
        return PurchaseItemResourceManager::GetBanner(PurchaseConstants::BANNER_SPECIAL_FILE_NAME, std::move(inToken));
    const auto name = Find(m_eventBanners, inEventId);
    return name ? PurchaseItemResourceManager::GetBanner(*name, std::move(inToken)) : noBanner();
}

}
