/*
 * Sorts the goods of a shop reply into tabs and decides which tab the screen opens on. An event
 * has no fixed tab: its place in m_eventIdList, counted from Event1, is its tab, and tabOfEvent
 * and GetEventIdFormShopType translate between the two. The constructor fills that list while it
 * sorts, and the other methods only read.
 */
#include "Scripts/Scenes/Shop/ShopData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"

namespace Morvek {

ShopData::ShopData(const ShopListApi& inReply) : m_goodsSpriteList(GoodsSpriteData::ListOf(inReply.goods))
{
    for (const auto& [shopId, row] : inReply.shop) {
        const GoodsData goods(row, inReply.goods, inReply.equipment);
        // Such goods are stored twice, under the special shop and under their event.
        const bool isInBoth = row.category == ShopConstants::SHOP_TYPE_SPECIAL_AND_EVENT;
        if (row.category == ShopConstants::SHOP_TYPE_NORMAL)
            m_shopGoodsDic[ShopType::Normal].push_back(goods);
        if (row.category == ShopConstants::SHOP_TYPE_SPECIAL_ONLY || isInBoth)
            m_shopGoodsDic[ShopType::Special].push_back(goods);
        if ((row.category == ShopConstants::SHOP_TYPE_EVENT_ONLY || isInBoth) && row.event_id != 0) {
            // The id must be in the list before tabOfEvent looks for it, or the goods would go
            // under Max. With the event ids 7, 9, 7 in turn, the goods go to Event1, Event2 and
            // Event1.
            AddOnce(m_eventIdList, row.event_id);
            m_shopGoodsDic[tabOfEvent(row.event_id)].push_back(goods);
        }
    }
}

ShopType ShopData::tabOfEvent(int inEventId) const
{
    const auto found = std::ranges::find(m_eventIdList, inEventId);
    return found == m_eventIdList.end() ? ShopType::Max
                                        : ShopType(int(ShopType::Event1) + int(found - m_eventIdList.begin()));
}

int ShopData::GetEventIdFormShopType(ShopType inType) const
{
    // Negative for a tab that comes before Event1, hence the check at both ends.
    const int index = int(inType) - int(ShopType::Event1);
    return index >= 0 && index < int(m_eventIdList.size()) ? m_eventIdList[size_t(index)] : 0;
}

std::vector<GoodsData> ShopData::GetGoodsList(ShopType inType, NormalShopCategoryType inCategory) const
{
    const auto tab = Find(m_shopGoodsDic, inType);
    if (!tab)
        return {};
    // A copy, so that filtering by one category leaves the stored goods whole for the next.
    std::vector<GoodsData> list = *tab;
    if (inType == ShopType::Normal && inCategory != NormalShopCategoryType::All)
        std::erase_if(list, [&](const GoodsData& goods) { return goods.NormalShopCategory != inCategory; });
    return GoodsData::Ordered(std::move(list));
}

ShopArgumentsData ShopData::CreateArguments(const ShopSceneArguments* inArguments) const
{
    using enum NormalShopCategoryType;
    if (!inArguments || inArguments->ShopType == ShopCategoryType::Special)
        return {};
    if (inArguments->ShopType == ShopCategoryType::Normal) {
        const NormalShopCategoryType asked = inArguments->NormalShopCategoryType;
        // A category that can't be opened falls back to All but stays in the normal shop; Walk
        // falls back on WebGL even in Japanese.
        const bool opensOnIt =
            MorvekLocalizeUtils::IsJapaneseLanguage() && !(asked == Walk && DeviceData::IsPlatformWebGL());
        return {ShopType::Normal, opensOnIt ? asked : All, inArguments->IsFromWalk};
    }
    // An event id takes precedence over the tab that was asked for.
    const ShopType tab = inArguments->EventId != 0 ? tabOfEvent(inArguments->EventId) : inArguments->EventShopType;
    // tabOfEvent gives Max for an unknown event, and a tab may have no event behind it; both lead
    // to the defaults.
    if (tab >= ShopType::Max || GetEventIdFormShopType(tab) == 0)
        return {};
    return {tab, All, inArguments->IsFromWalk};
}

}
