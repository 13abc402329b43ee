/*
 * Turns the server's replies about costumes and music into the lists and counts that the
 * collection shows. Each UpdateData takes the parts that its reply carries and leaves the rest as
 * they were. Costumes are listed straight from the reply, while music is listed from the master
 * table and matched with the reply's offers. The stock of instruments is shared by both sides and
 * is refreshed by every kind of reply.
 */
#include "Scripts/Scenes/Collection/CollectionData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeRequirementMasterTable.h"

namespace Morvek {

namespace {

int countOf(const OrderedMap<int, RItem>& inItems, int inItemId)
{
    const RItem* const item = inItems.Find(inItemId);
    // An item that isn't in the reply counts as none owned.
    return item ? item->num : 0;
}

}

CollectionOffer::CollectionOffer(int inSwordId, int inOrderNum, std::string_view inTitle) : Title(inTitle)
{
    resetData();
    SwordId = inSwordId;
    setFromMaster();
    setNewArrival(inOrderNum);
}

CostumeShopData::CostumeShopData(const ControllerCollection::RCostumeShopList& inOffer)
    : CollectionOffer(CostumeItemMasterTable::GetSwordId(inOffer.costume_shop_id), inOffer.order_num, inOffer.name),
      CostumeShopId(inOffer.costume_shop_id), Price(inOffer.price), ItemNum(inOffer.item_num),
      IsKiwameSwordCostume(inOffer.evol_costume_flg > 0), m_swordHavingType(SwordHavingType(inOffer.sword_having_type))
{
    IsSale = inOffer.is_sale;
}

// The offer may be null, for a row that the reply doesn't mention: the music then isn't on sale,
// and IsBgmSwordHaving is true.
SecretaryBgmData::SecretaryBgmData(const ExchangeMaster& inRow, const ControllerCollection::RBgmExchangeList* inOffer)
    : CollectionOffer(inRow.ItemId, inRow.OrderNum, inRow.Name), ExchangeId(inRow.ExchangeId),
      IsBgmSwordHaving(!inOffer || inOffer->is_bgm_sword_having)
{
    IsSale = inOffer && inOffer->is_sale;
    const auto needs = ExchangeRequirementMasterTable::GetData(ExchangeId);
    // Every instrument gets an entry, in the order of the constant list, with 0 for one that isn't
    // needed. A price of 5 of the second instrument alone therefore gives 0, 5, 0 and so on.
    for (const int instrument : CollectionConstants::INSTRUMENTS_ID_LIST) {
        const auto need = Find(needs, instrument, &ExchangeRequirementMaster::ItemId);
        ExchangeItemList.emplace_back(instrument, need ? (*need)->ItemNum : 0, false);
    }
}

void CollectionData::UpdateData(const CollectionApi& inReply)
{
    updateCostumes(inReply.costume_shop_list, inReply.money, inReply.item);
    updateSecretaryBgmData(inReply.bgm_exchange_list);
}

void CollectionData::UpdateData(const CollectionBuycostumeApi& inReply)
{
    // The music list stays as it is, though the instrument counts change with the items.
    updateCostumes(inReply.costume_shop_list, inReply.money, inReply.item);
}

void CollectionData::UpdateData(const CollectionBuybgmApi& inReply)
{
    // Money, tickets and the costume list keep their last values, because only music and
    // instruments are taken from this reply.
    updateSecretaryBgmData(inReply.bgm_exchange_list);
    updateInstrumentPossession(inReply.item);
}

void CollectionData::updateCostumes(const OrderedMap<int, ControllerCollection::RCostumeShopList>& inOffers,
                                    int inMoney, const OrderedMap<int, RItem>& inItems)
{
    // The list is built from new objects, so a CostumeShopData kept from before is not brought up
    // to date.
    CostumeShopDataList.clear();
    for (const auto& [id, offer] : inOffers)
        CostumeShopDataList.push_back(Make<CostumeShopData>(offer));
    Money = inMoney;
    CostumeTicketNum = countOf(inItems, ItemData::ID_COSTUME_TICKET);
    // One box of any kind is enough.
    HasKobanBox = std::ranges::any_of(ItemData::KOBAN_BOXES, [&](int box) { return countOf(inItems, box) > 0; });
    updateInstrumentPossession(inItems);
}

void CollectionData::updateSecretaryBgmData(const OrderedMap<int, ControllerCollection::RBgmExchangeList>& inOffers)
{
    SecretaryBgmDataList.clear();
    // No offers at all means an empty list. Without this return every row of the master table
    // would be shown as music without an offer.
    if (inOffers.Count() == 0)
        return;
    // The pointers lead into inOffers and are used only within this call; SecretaryBgmData copies
    // what it needs and doesn't keep them.
    std::map<int, const ControllerCollection::RBgmExchangeList*> byExchangeId;
    for (const auto& [key, offer] : inOffers)
        byExchangeId.emplace(offer.exchange_id, &offer);
    // The master table gives the order and decides what is listed. For a row without an offer the
    // lookup yields null, which the constructor allows for.
    for (const ExchangeMaster* row : ExchangeMasterTable::GetOrderByDataList())
        SecretaryBgmDataList.push_back(Make<SecretaryBgmData>(*row, byExchangeId[row->ExchangeId]));
}

void CollectionData::updateInstrumentPossession(const OrderedMap<int, RItem>& inItems)
{
    // Goes through the whole constant list, so an instrument that has vanished from the reply
    // falls back to 0 and doesn't keep its old count.
    for (const int instrument : CollectionConstants::INSTRUMENTS_ID_LIST)
        InstrumentPossessionDic[instrument] = countOf(inItems, instrument);
}

}
