#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sorting/AbstractSortController.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"

namespace Engine {
class Button;
}

namespace Morvek {

class AbstractScrollviewItem;
class CheckBoxToggle;
class IconWarningMessage;
class SwordBaseData;

// A sword that may be chosen to be enhanced. View: Enhance/BaseRow.
class EnhanceScrollViewItem final : public ScrollviewSwordItem {
    COMPONENT(EnhanceScrollViewItem, ScrollviewSwordItem)

public:
    void ShowFor(EnhanceType inType); // after UpdateData
    const Ref<Button>& SelectButton() const { return m_selectButton; }

private:
    Ref<Button> m_selectButton;
};

// The top panel: all swords, or only those that can be enhanced now. Each type has its own order and check box.
// View: Enhance/BaseList.
class EnhanceScrollView final : public ScrollviewSwordSort {
    COMPONENT(EnhanceScrollView, ScrollviewSwordSort)

public:
    void InitializeScrollview() override;
    // The exclusions are the serial ids of swords that can't be materials.
    void UpdateScrollView(EnhanceType inType, std::vector<int> inExclusionList);
    void SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

    const Observable<SwordPtr>& OnSelectObservable() const { return m_onSelectSubject; }

private:
    // Spare swords of one form, which give the same.
    struct Material {
        SwordPtr first;
        int swords = 0;
        std::array<int, 4> gains {};
    };

    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    void sortData() override;

    const char* toggleKey() const;
    bool isMaterialCandidate(const SwordBaseData& inSword) const;
    std::vector<Material> findMaterials() const;
    bool canBeEnhancedNow(const SwordBaseData& inSword, const std::vector<Material>& inMaterials) const;

    Ref<CheckBoxToggle> m_toggle;
    Ref<IconWarningMessage> m_warningMessage;

    EnhanceType m_currEnhanceType = EnhanceType::Composition;
    std::vector<int> m_exclusionList;
    Shared<AbstractSortController> m_compositionSortController, m_unionSortController;
    Subject<SwordPtr> m_onSelectSubject;
};

}
