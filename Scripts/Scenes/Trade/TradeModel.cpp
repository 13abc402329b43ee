/*
 * Fetches what the trade screen shows, keeps it for the tabs, and carries out a seasonal trade.
 * CreateData has to come first; then the page names the current item, and only after that may the
 * popup and the purchase run, as both read it. Each of the two replies replaces the season data as
 * a whole, so references into it end there.
 */
#include "Scripts/Scenes/Trade/TradeModel.h"

#include "Scripts/Api/Repository/Trade/TradeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoModel.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

Task<> TradeModel::CreateData(CancellationToken inToken)
{
    const TradeTopApi reply = co_await TradeApiRepository::Top(inToken);
    Data.SeasonData = SeasonData::Translate(reply.season_exchange_list);
    Data.GuideNo = reply.guide ? reply.guide->guide_no : 0;
    if (reply.treasurebox)
        EventModel = Make<TradeEdoModel>(*reply.treasurebox);
}

void TradeModel::SetAssetLoad(std::vector<Asset>& ioAssetList) const
{
    // The size must be the one that TradeDetailView asks for when it fetches the sprite.
    for (const int id : Data.SeasonData.AssetIdList)
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, ItemType::CONSUMABLES, SizeCategory::L);
    if (EventModel)
        EventModel->SetAssetLoad(ioAssetList);
}

Task<bool> TradeModel::OpenConfirmPopup(int inExchangeNum, CancellationToken inToken) const
{
    namespace Terms = LocalizationKeys::SCENE::TRADE;
    // Throws if no item has been named yet.
    const TradeItemData& item = m_currentItemData.value();
    ExchangeConfirmPopupArguments::Costs costs;
    // The popup gets totals: a cost of 3 at 4 trades is listed as 12, and an offer that brings 2
    // is announced as 8.
    for (const TradeResourceData& resource : item.Resources)
        costs.emplace_back(resource.Icon.Id, resource.Cost * inExchangeNum, false);
    const std::string goods = Format(Terms::EXCHANGE_RESULT_DEDAIL_FORMAT, item.Name, item.ItemNum * inExchangeNum,
                                     CommonItemManager::GetUnitString(item.ItemType, item.ItemId));
    return ExchangeConfirmPopup::Ask(
        Make<ExchangeConfirmPopupArguments>(Terms::EXCHANGE_CONFIRM_TITLE,
                                            LocalizationKeys::COMMON::TEXT::CONFIRM_EXCHANGE, goods,
                                            Terms::EXCHANGE_AFTER_USER_AMOUNT, std::move(costs)),
        inToken);
}

Task<> TradeModel::BuySeason(int inSeasonId, int inExchangeNum, CancellationToken inToken)
{
    const TradeBuySeasonApi reply =
        co_await TradeApiRepository::BuySeason(inSeasonId, m_currentItemData->ExchangeId, inExchangeNum, inToken);
    // Only the seasons are replaced. The guide and the event stay as CreateData left them. The
    // current item also stays the old one until the page names another.
    Data.SeasonData = SeasonData::Translate(reply.season_exchange_list);
}

Task<> TradeModel::PlayTutorial(CancellationToken inToken)
{
    if (Data.GuideNo == 0)
        co_return;
    co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::TRADE, Data.GuideNo, inToken);
    // Cleared only once the popup has ended, so a cancelled explanation can still come at the next
    // choice of the tab, while a finished one isn't repeated unless CreateData brings a number
    // again.
    Data.GuideNo = 0;
}

}
