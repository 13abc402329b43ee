#pragma once

#include "Scripts/Common/Recipes/UseItemInfo.h"

namespace Morvek {

class Asset;

// The request items that a screen offers, of which the player may add one to the work. A row for each.
class BillUse final : public Component {
    COMPONENT(BillUse, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inBillIds);
    void Initialize(); // once those are loaded

    // Both read anew how many the player has.
    void ResetAmount(int inUseAmount);
    void UpdateNum(); // and none is chosen any more

    int GetUseBillIndex() const; // -1 for none
    int GetUseBillId() const;    // 0 for none
    // With the picture of the chosen one, or none.
    const Observable<Ref<Sprite>>& SelectCheckBillImageObservable() const { return m_selectCheckBillImageSubject; }

private:
    struct BillUseData {
        int SelfBillId = 0;
        Ref<Sprite> Thumbnail;
        Ref<UseItemInfo> Row;
    };

    void onChecked(const UseItemInfo& inRow, bool inIsOn);

    Ref<UseItemInfo> m_billUseInfoTemplate;
    std::vector<BillUseData> m_bills;
    int m_useAmount = 1;
    Subject<Ref<Sprite>> m_selectCheckBillImageSubject;
};

}
