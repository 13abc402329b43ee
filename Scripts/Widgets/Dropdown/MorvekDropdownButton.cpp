/*
 * Holds the entries and the chosen index of one button and serves both to its scroll view. The
 * list asks for an item's data whenever it refreshes it, so replaced entries show without new
 * subscriptions. A tap on an item runs through choose, which closes the list, marks the button and
 * sends the category's id. A tap on the mask only closes the list.
 */
#include "Scripts/Widgets/Dropdown/MorvekDropdownButton.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Dropdown/DropdownScrollView.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MorvekDropdownButton, m_dropdownTypeEnum, m_dropdown, m_arrow, m_buttoninTitleText, m_isNamedAfterChoice)

namespace {

// Half a turn about z lets one arrow picture serve for open and closed.
constexpr Vec3 ARROW_UP_ANGLE {0, 0, 180};
constexpr Vec3 ARROW_DOWN_ANGLE {0, 0, 0};

}

void MorvekDropdownButton::InitializeDropdown(std::vector<DropdownCategoryData> inEntries)
{
    using Item = Ref<DropdownScrollViewItem>;
    m_dropdownCategoryDataList = std::move(inEntries);
    // The handlers below read the members, so a later call has only to replace the entries.
    // Subscribing again would answer each tap twice, and the title might by then be a choice's
    // name instead of its own.
    if (m_dropdown->IsInitialized())
        return;
    m_ownName = m_buttoninTitleText ? m_buttoninTitleText->GetText() : "";
    // Subscribed before the scroll view is initialized, so that no item made there is missed. The
    // index is read at the tap, not here.
    answer(m_dropdown->OnItemObjInstantiatedObservable(), [this](const Item& item) {
        answer(item->OnPressButtonObservable(), [this, item] { choose(item->ItemIndex()); });
    });
    answer(m_dropdown->OnItemObjRefreshObservable(), [this](const Item& item) {
        item->UpdateData(m_dropdownCategoryDataList.at(size_t(item->ItemIndex())), item->ItemIndex() == m_selectIndex);
    });
    answer(m_dropdown->OnMaskButtonObservable(), [this] { HideDropdown(); });
    m_dropdown->InitializeScrollview();
}

void MorvekDropdownButton::choose(int inIndex)
{
    HideDropdown();
    SetSelectIndex(inIndex);
    // Sends the id, not the index: with the ids 10, 20 and 30, index 2 sends 30. It comes last, so
    // that listeners find the list closed and the button marked.
    m_selectedSubject.Send(m_dropdownCategoryDataList.at(size_t(inIndex)).CategoryId);
}

void MorvekDropdownButton::ShowDropdown()
{
    m_arrow->GetTransform().SetLocalAngles(ARROW_UP_ANGLE);
    m_dropdown->Show(int(m_dropdownCategoryDataList.size()));
}

void MorvekDropdownButton::HideDropdown()
{
    m_arrow->GetTransform().SetLocalAngles(ARROW_DOWN_ANGLE);
    m_dropdown->Hide();
}

void MorvekDropdownButton::SetSelectIndex(int inIndex)
{
    m_selectIndex = inIndex;
    // The index -1 stands for no choice and must not reach the list's at(), which would throw.
    const bool isChosen = inIndex != INITIAL_SELECT_INDEX_VALUE;
    SetSelectedStatus(isChosen);
    if (m_isNamedAfterChoice)
        SetButtonName(isChosen ? m_dropdownCategoryDataList.at(size_t(inIndex)).Name : m_ownName);
}

void MorvekDropdownButton::ResetDropdown()
{
    SetSelectIndex(INITIAL_SELECT_INDEX_VALUE);
    // MorvekDropdown also resets buttons that have no list.
    if (m_dropdown)
        m_dropdown->ResetPosition();
}

void MorvekDropdownButton::HiddenArrow()
{
    if (m_arrow)
        m_arrow->SetActive(false);
}

void MorvekDropdownButton::SetActiveButton(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void MorvekDropdownButton::SetButtonName(const std::string& inTitle) { m_buttoninTitleText->SetText(inTitle); }

void MorvekDropdownButton::onDestroy()
{
    if (m_dropdown)
        m_dropdown->DestroyWithMask();
}

const AbstractMorvekColorButton::ColorSet* MorvekDropdownButton::findColorData() const
{
    const Ref<MorvekColor> palette = ColorManager::Instance()->MorvekColor;
    if (!palette)
        return nullptr;
    const auto& list = palette->DropdownColorList();
    return Find(list, m_dropdownTypeEnum, &MorvekColor::DropdownColorData::DropdownType);
}

}
