/*
 * Turns rows of the master tables into the records that the room lists, the rows and the panels
 * show. A room is built from its own row alone; the shop or exchange part is attached afterwards
 * by whoever builds the list, so code must know which list an item came from before it reads
 * either. Texts and amounts are settled in the constructors and don't follow later changes.
 */
#include "Scripts/Scenes/Furniture/FurnitureItemData.h"

#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureShopMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"

namespace Morvek {

FurnitureShopData::FurnitureShopData(const FurnitureShopMaster& inRow)
    : ShopId(inRow.FurnitureShopId), Price(inRow.Price), OrderNum(inRow.OrderNum), Name(inRow.Name)
{
}

FurnitureExchangeData::FurnitureExchangeData(const SeasonMaster& inSeason, const SeasonExchangeMaster& inRow,
                                             bool inIsPossibleExchange)
    : SeasonId(inRow.SeasonId), ExchangeId(inRow.ExchangeId), OrderNum(inRow.OrderNum),
      IsPossibleExchange(inIsPossibleExchange), Name(inRow.Name)
{
    // If the end can't be parsed, Expiration stays empty and the row shows no date.
    if (const std::optional<DateTime> end = ParseDateTime(inSeason.ExchangeEndAt))
        Expiration = LocalizeStringUtil::MakeExpirationString(*end, LocalizeStringUtil::DateFormat::MMDD_DOW, true);
    for (const SeasonExchangeRequirementMaster* const need :
         SeasonExchangeRequirementMasterTable::GetDataList(inRow.RequirementId))
        SeasonItemList.emplace_back(need->ItemId, need->ItemNum, false);
}

bool FurnitureExchangeData::CanBePaid() const
{
    // One missing item is enough to refuse: with enough of the first need but not of the second,
    // the result is false. An offer without needs counts as payable.
    return std::ranges::all_of(SeasonItemList,
                               [](const ItemIconAmountData& item) { return item.BeforeAfterAmountData.IsEnough; });
}

FurnitureItemData::FurnitureItemData(const FurnitureMaster& inRow)
    : FurnitureId(inRow.FurnitureId), OrderNum(inRow.OrderNum), Name(inRow.Name), Instruction(inRow.Instruction),
      Category(FurnitureCategoryType(inRow.Category)),
      EffectTypeList {inRow.VoiceFlg, inRow.OperateFlg, inRow.SoundFlg, inRow.MotionFlg}
{
}

const std::string& FurnitureItemData::DisplayName() const
{
    // The result refers to a member of this item, so it must not be kept longer than the item.
    if (ShopData && !ShopData->Name.empty())
        return ShopData->Name;
    return ExchangeData && !ExchangeData->Name.empty() ? ExchangeData->Name : Name;
}

}
