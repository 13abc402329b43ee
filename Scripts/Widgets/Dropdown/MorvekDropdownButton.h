#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekColorButton.h"
#include "Scripts/Widgets/Dropdown/DropdownData.h"

namespace Morvek {

class DropdownScrollView;
class MorvekText;

// One button of a MorvekDropdown. Views: Controls/DropdownButton with a list, Controls/CategoryButton without.
class MorvekDropdownButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekDropdownButton, AbstractMorvekColorButton)
public:
    static constexpr int INITIAL_SELECT_INDEX_VALUE = -1;

    bool UseDropdown() const { return bool(m_dropdown); }
    void InitializeDropdown(std::vector<DropdownCategoryData> inEntries);
    const Observable<int>& SelectedObservable() const { return m_selectedSubject; } // the category's id

    void ShowDropdown();
    void HideDropdown();
    // The button is marked while something of its list is chosen.
    void SetSelectIndex(int inIndex);
    // Nothing is chosen, and the list stands at its top.
    void ResetDropdown();

    void HiddenArrow();
    void SetActiveButton(bool inIsActive);
    void SetButtonName(const std::string& inTitle);

protected:
    const ColorSet* findColorData() const override;
    void onDestroy() override;
    // A marked one still opens its list.
    Task<> startAnimation(CancellationToken inToken) override { return MorvekButton::startAnimation(inToken); }
    void playSound() override { MorvekButton::playSound(); }

private:
    void choose(int inIndex);

    MorvekColorDropdownEnum m_dropdownTypeEnum = MorvekColorDropdownEnum::Furniture;
    OptionalRef<DropdownScrollView> m_dropdown;
    OptionalRef<GameObject> m_arrow;
    OptionalRef<MorvekText> m_buttoninTitleText;
    bool m_isNamedAfterChoice = false; // in place of its own name
    std::string m_ownName;
    int m_selectIndex = INITIAL_SELECT_INDEX_VALUE;
    std::vector<DropdownCategoryData> m_dropdownCategoryDataList;
    Subject<int> m_selectedSubject;
};

}
