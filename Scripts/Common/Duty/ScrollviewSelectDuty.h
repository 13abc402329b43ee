#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/Player/Slots/DutyConstants.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Sprite;
class SpriteAtlas;
class Toggle;
}

namespace Morvek {

class AbstractScrollviewItem;
class ScrollviewSelectDutyItem;
class SwordBaseData;

// The list from which the sword of one duty slot is picked. It leaves out every form of the swords that have a slot,
// and marks those that have something special to say to the slot's partner.
class ScrollviewSelectDuty final : public ScrollviewSwordSort {
    COMPONENT(ScrollviewSelectDuty, ScrollviewSwordSort)

public:
    using SerialIds = std::array<int, 6>; // by slot; 0 is an empty one

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    void SpecialDutyIconAssetLoad(std::vector<Asset>& ioAssetList); // again when new swords have come
    void InitializeScrollview() override;

    void SetSelectSwordData(DutyConstants::SlotType inSlot, const SerialIds& inAssignment);
    void SetParameterHightlight();
    const Observable<int>& OnPressSelectButtonObservable() const { return m_onPressSelectButtonSubject; } // serial ids

private:
    struct SelectSwordData {
        DutyConstants::DutyType DutyType = DutyConstants::DutyType::Default;
        SwordPtr Partner; // none while its slot is empty
        SerialIds AllSwordIdList {};
        DutyTalkMasterTable::Rows DutyTalkMasterList; // in which the partner takes part

        bool IsSpecialDuty(const SwordBaseData& inSword) const;
    };

    void awake() override;
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    void sortData() override;
    void showPartner(ScrollviewSelectDutyItem& ioRow);

    Ref<Toggle> m_specialDutyToggle;
    std::vector<Ref<ScrollviewSelectDutyItem>> m_itemList;
    Subject<int> m_onPressSelectButtonSubject;
    std::map<int, Ref<Sprite>> m_specialDutySwordIconDic; // by sword id
    Ref<SpriteAtlas> m_portraitIconAtlas;                 // the grounds of the rarities, and the mark of a trained form
    SelectSwordData m_selectSwordData;
};

}
