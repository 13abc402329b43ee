#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sorting/SortEnums.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class AbstractScrollviewItem;
class CheckBoxToggle;
class SwordBaseData;

// A sword that may be used up. View: Enhance/MaterialRow.
class EnhanceMaterialItem final : public ScrollviewSwordItem {
    COMPONENT(EnhanceMaterialItem, ScrollviewSwordItem)

public:
    void ShowChoice(bool inIsSelected, bool inCanBeSelected); // after UpdateData
    const Ref<Button>& SelectButton() const { return m_selectButton; }
    const Ref<Button>& SelectedFrameButton() const { return m_selectedFrameButton; }

private:
    void showGains();

    Ref<Button> m_selectButton, m_selectedFrameButton;
    Ref<GameObject> m_selectedFrameGO;
    OptionalRef<Text> m_attackText, m_leadershipText, m_mobilityText, m_impulseText; // only for composition
};

// The materials for one base sword, and which of them are chosen. A subclass says what a material is good for.
// View: Enhance/MaterialList.
class AbstractEnhanceSwordScrollView : public ScrollviewSwordSort {
    COMPONENT(AbstractEnhanceSwordScrollView, ScrollviewSwordSort)

public:
    // At home, in no party, neither the secretary nor among the excluded serial ids. It may be locked.
    static bool IsSpare(const SwordBaseData& inSword, const std::vector<int>& inExclusionList);

    void InitializeScrollview() override;
    void ResetScrollView(SwordPtr inBaseSword, std::vector<int> inExclusionList); // with nothing chosen
    void ClearMaterial() { m_materialList.clear(); }

    void OnSelectAll(); // anew, in the order of the list, as long as each adds something
    void OnCancelAll();

    const SwordBaseList& MaterialList() const { return m_materialList; } // in the order of choice
    bool HasAnySelect() const;                                           // one of the list is unlocked
    bool IsEmpty() const { return m_swordSortedList.empty(); }
    // The list or the choice has changed.
    const Observable<Unit>& OnChangedObservable() const { return m_onChangedSubject; }

protected:
    virtual const char* toggleKey() const = 0;
    virtual bool onFilter(const SwordBaseData& inMaterial) const = 0; // it is of use by itself
    virtual bool canAdd(const SwordBaseData& inMaterial) const = 0;   // and still after those that are chosen

    SwordPtr m_curCompositionSword;
    SwordBaseList m_materialList;

private:
    DisplayOrderEnum startDisplayOrder() const override { return DisplayOrderEnum::GetDate; }
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    void sortData() override;

    bool isMaterial(const SwordBaseData& inSword) const;
    bool isSelected(const SwordBaseData& inSword) const;
    bool canSelect(const SwordBaseData& inSword) const;
    void onSelect(SwordPtr inSword);
    void onSelectFrame(SwordPtr inSword);
    void showChoice();

    Ref<CheckBoxToggle> m_toggle; // hides locked swords
    std::vector<int> m_exclusionList;
    Subject<> m_onChangedSubject;
};

}
