#pragma once

#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Castle/CollectionApi.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Morvek {

struct CollectionConstants {
    static constexpr int NOT_SELECT_INDEX = -1;
    static constexpr std::array INSTRUMENTS_ID_LIST {ItemData::ID_GAKKI_HUE, ItemData::ID_GAKKI_KOTO,
                                                     ItemData::ID_GAKKI_SYAMISEN, ItemData::ID_GAKKI_TAIKO,
                                                     ItemData::ID_GAKKI_SUZU};
};

// Something on offer for a sword. It is that sword's record, so that the lists of swords can sort and filter it.
class CollectionOffer : public SwordBaseData {
public:
    std::string Title;
    bool IsSale = false; // false once the player has it

protected:
    CollectionOffer(int inSwordId, int inOrderNum, std::string_view inTitle);
};

class CostumeShopData final : public CollectionOffer {
public:
    enum class SwordHavingType { None, Normal, Kiwame };

    explicit CostumeShopData(const ControllerCollection::RCostumeShopList& inOffer);

    bool HasSword() const { return m_swordHavingType > SwordHavingType::None; }
    bool HasKiwameSword() const { return m_swordHavingType > SwordHavingType::Normal; }

    const int CostumeShopId;
    const int Price;   // in koban,
    const int ItemNum; // or in tickets
    const bool IsKiwameSwordCostume;

private:
    SwordHavingType m_swordHavingType;
};

struct ExchangeMaster;

class SecretaryBgmData final : public CollectionOffer {
public:
    // What the server doesn't list counts as exchanged.
    SecretaryBgmData(const ExchangeMaster& inRow, const ControllerCollection::RBgmExchangeList* inOffer);

    const int ExchangeId;
    const bool IsBgmSwordHaving;
    std::vector<ItemIconAmountData> ExchangeItemList; // one for each instrument, also for those that it doesn't take
};

// The offers of both tabs and what the player can pay with, as the last reply told.
class CollectionData {
public:
    using Offers = std::vector<Shared<SwordBaseData>>;

    void UpdateData(const CollectionApi& inReply);
    void UpdateData(const CollectionBuycostumeApi& inReply);
    void UpdateData(const CollectionBuybgmApi& inReply);

    Offers CostumeShopDataList;
    Offers SecretaryBgmDataList;
    int Money = 0;
    int CostumeTicketNum = 0;
    bool HasKobanBox = false;
    std::map<int, int> InstrumentPossessionDic; // all five, by item id

private:
    void updateCostumes(const OrderedMap<int, ControllerCollection::RCostumeShopList>& inOffers, int inMoney,
                        const OrderedMap<int, RItem>& inItems);
    void updateSecretaryBgmData(const OrderedMap<int, ControllerCollection::RBgmExchangeList>& inOffers);
    void updateInstrumentPossession(const OrderedMap<int, RItem>& inItems);
};

}
