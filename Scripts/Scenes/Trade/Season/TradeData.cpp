/*
 * Joins a reply of the server with the master tables into plain data for the seasonal page:
 * seasons, their offers, and what each offer takes. What the player owns is read once, while the
 * objects are built, so the figures on what can be paid don't follow later changes. The ids
 * gathered on the way tell the model which icons to load.
 */
#include "Scripts/Scenes/Trade/Season/TradeData.h"

#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"

namespace Morvek {

namespace {

// Empty if either date is missing or can't be read.
std::string expirationOf(const SeasonMaster& inSeason)
{
    const std::optional<DateTime> start = ParseDateTime(inSeason.StartAt), end = ParseDateTime(inSeason.ExchangeEndAt);
    if (!start || !end)
        return {};
    return LocalizeStringUtil::MakeExpirationString(*start, *end, LocalizeStringUtil::DateFormat::MMDD_DOW, true);
}

}

// IsEnough is worked out from UserAmount, which therefore has to stay declared before it.
TradeResourceData::TradeResourceData(int inItemId, int inCost)
    : Icon(inItemId, inCost, false), Cost(inCost), UserAmount(UserItemDataManager::GetItemNum(inItemId)),
      IsEnough(UserAmount >= inCost)
{
}

TradeItemData::TradeItemData(const SeasonExchangeMaster& inRow, bool inIsPossibleExchange)
    : ExchangeId(inRow.ExchangeId), ItemId(inRow.ItemId), ItemType(inRow.ItemType), ItemNum(inRow.ItemNum),
      Name(inRow.Name), Description(inRow.Description), IsPossibleExchange(inIsPossibleExchange)
{
    for (const auto* const need : SeasonExchangeRequirementMasterTable::GetDataList(inRow.RequirementId)) {
        const TradeResourceData& resource = Resources.emplace_back(need->ItemId, need->ItemNum);
        // A cost of 0 counts as 1, which avoids a division by zero.
        const int times = resource.UserAmount / std::max(resource.Cost, 1);
        // The scarcest resource decides: 10 owned at a cost of 3 and 5 at a cost of 2 give 3 and
        // 2, so 2 trades. The first one sets the value, since a minimum with the initial 0 would
        // stay 0.
        ChangeMaxAmount = Resources.size() == 1 ? times : std::min(ChangeMaxAmount, times);
    }
    // An offer without any requirement rows keeps 0 and counts as one that can't be paid.
    IsResourcesEnough = ChangeMaxAmount > 0;
}

SeasonData SeasonData::Translate(const Reply& inSeasons)
{
    SeasonData data;
    for (const auto& [seasonId, offers] : inSeasons) {
        const SeasonMaster* const row = SeasonMasterTable::GetData(seasonId);
        if (!row)
            continue;
        SeasonExchangeData season {row->SeasonId, expirationOf(*row), std::string(row->Name), {}};
        for (const auto& [exchangeId, entry] : offers) {
            const SeasonExchangeMaster* const offer = SeasonExchangeMasterTable::GetData(exchangeId);
            if (!offer)
                continue;
            // The reference holds only until the next emplace_back, which may move the list.
            const TradeItemData& item = season.ItemList.emplace_back(*offer, entry.is_possible_exchange);
            // An id is added again for each offer that uses it.
            data.AssetIdList.push_back(item.ItemId);
            for (const TradeResourceData& resource : item.Resources)
                data.AssetIdList.push_back(resource.Icon.Id);
        }
        // A season without a known offer is dropped, because TradeTab takes the first offer of
        // whatever season it shows.
        if (!season.ItemList.empty())
            data.SeasonList.push_back(std::move(season));
    }
    return data;
}

}
