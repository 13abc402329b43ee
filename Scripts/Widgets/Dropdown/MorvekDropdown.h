#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Widgets/Dropdown/DropdownData.h"

namespace Morvek {

class MorvekDropdownButton;

// A row of buttons, each of which opens a list of categories or stands for one. One category of them all is chosen.
//     Row  Filter  gap=8
//       + MorvekDropdown  dropDownButtonArray=[All Kinds]
//       Controls/CategoryButton  All
//       Controls/DropdownButton  Kinds
class MorvekDropdown final : public Component {
    COMPONENT(MorvekDropdown, Component)
public:
    struct Selection {
        int DropdownIndex;
        int CategoryId;
    };

    // One element for each button, in their order. A later call replaces what they offer.
    void Initialize(const std::vector<DropdownData>& inDropdownDataList);
    const Observable<Selection>& SelectedCategoryObservable() const { return m_selectedCategorySubject; }

    int DropDownButtonCount() const { return int(m_dropDownButtonArray.size()); }
    void SetActiveDropdown(int inDropdownId, bool inIsActive);
    // Neither is told to those who listen.
    void SetSelectCategory(int inDropdownId, int inCategoryIndex);
    void ResetSelectCategory();

private:
    MorvekDropdownButton& button(int inDropdownId) const;
    void initializeButton(int inDropdownId, const std::vector<DropdownCategoryData>& inEntries);
    void select(int inDropdownId, int inCategoryId);
    void resetOthers(int inDropdownId);

    std::vector<Ref<MorvekDropdownButton>> m_dropDownButtonArray;
    std::vector<Subscription> m_subscriptions; // to the buttons
    Subject<Selection> m_selectedCategorySubject;
};

}
