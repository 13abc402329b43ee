/*
 * Declares a button of a dropdown, which works with a list or without one, depending on whether
 * m_dropdown is set. The entries, the selected index and the subject that announces a choice are
 * kept here, and the colours follow from a dropdown type.
 */
#pragma once

#include "Scripts/Common/Widgets/Buttons/AbstractMorvekColorButton.h"
#include "Scripts/Common/Widgets/Dropdown/DropdownData.h"

namespace Morvek {

class DropdownScrollView;
class MorvekText;

// One button of a MorvekDropdown. Views: Controls/DropdownButton with a list, Controls/CategoryButton without.
class MorvekDropdownButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekDropdownButton, AbstractMorvekColorButton)
public:
    // Below every valid index, so it can't be taken for an entry.
    static constexpr int INITIAL_SELECT_INDEX_VALUE = -1;

    bool UseDropdown() const { return bool(m_dropdown); }
    void InitializeDropdown(std::vector<DropdownCategoryData> inEntries);
    const Observable<int>& SelectedObservable() const { return m_selectedSubject; } // the category's id

    void ShowDropdown();
    void HideDropdown();
    // Only stores the index; subscribers hear nothing of it.
    void SetSelectIndex(int inIndex) { m_selectIndex = inIndex; }
    // Nothing is chosen, and the list stands at its top.
    void ResetDropdown();

    void HiddenArrow();
    void SetActiveButton(bool inIsActive);
    void SetButtonName(const std::string& inTitle);

protected:
    const ColorSet* findColorData() const override;
    void onDestroy() override;

private:
    void choose(int inIndex);

    MorvekColorDropdownEnum m_dropdownTypeEnum = MorvekColorDropdownEnum::Furniture;
    OptionalRef<DropdownScrollView> m_dropdown;
    OptionalRef<GameObject> m_arrow;
    OptionalRef<MorvekText> m_buttoninTitleText;
    int m_selectIndex = INITIAL_SELECT_INDEX_VALUE;
    std::vector<DropdownCategoryData> m_dropdownCategoryDataList;
    // Private, while the getter hands out an Observable, so others can subscribe but not publish
    // through it.
    Subject<int> m_selectedSubject;
};

}
