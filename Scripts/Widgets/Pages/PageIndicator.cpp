/*
 * Keeps a row of dots in step with the pages of a view and reports which dot was clicked.
 * PageIndicator holds the flags of each page and Page::Show turns them into a dot's state, which
 * the dot turns into button colours. A click changes nothing here: it is only sent on, and the
 * owner answers with one of the SwitchActivePage methods.
 */
#include "Scripts/Widgets/Pages/PageIndicator.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(PageIndicatorDot, m_onColor, m_offColor, m_invalidColor, m_hoverColor, m_button)
VIEW(PageIndicator, m_dotPrefab, m_dotRootRT)

const Observable<Unit>& PageIndicatorDot::OnClickedObservable() const { return m_button->Clicked(); }

void PageIndicatorDot::start()
{
    m_button->SetTransition(Transition::Tint);
    m_button->Target()->SetCatchingTouches(!DeviceData::IsPlatformMobile());
    // Paints the state that may have been set before start().
    SetDotState(m_dotState);
}

void PageIndicatorDot::SetDotState(State inState)
{
    m_dotState = inState;
    const bool isValid = inState != State::Invalid;
    ColorBlock colors = m_button->Colors();
    // Selected looks like normal, so a dot that was clicked still shows its own state.
    colors.normal = colors.selected = inState == State::On ? m_onColor : isValid ? m_offColor : m_invalidColor;
    colors.highlighted = colors.pressed = isValid ? m_hoverColor : m_invalidColor;
    colors.disabled = m_invalidColor;
    m_button->SetColors(colors);
    m_button->SetInteractable(isValid);
}

void PageIndicator::Page::Show() const
{
    using State = PageIndicatorDot::State;
    // Invalid outweighs active, but IsActive is kept and shows again once the page is valid.
    Dot->SetDotState(IsInvalid ? State::Invalid : IsActive ? State::On : State::Off);
}

void PageIndicator::awake() { m_dotPrefab->GetGameObject().SetActive(false); }

// Pages come and go only at the end, so the rest keep their flags and their index. A negative
// count means none.
void PageIndicator::SetPageCount(int inCount)
{
    const size_t count = size_t(std::max(inCount, 0));
    while (m_pageList.size() < count)
        addPage();
    while (m_pageList.size() > count) {
        Destroy(&m_pageList.back().Dot->GetGameObject());
        m_pageList.pop_back();
    }
}

void PageIndicator::addPage()
{
    const int index = PageCount();
    Page page {.Dot = &ObjectUtil::InstantiatePrefabToObject(*m_dotPrefab, m_dotRootRT->GetGameObject())};
    page.Dot->GetGameObject().SetActive(true);
    // The index is fixed when the dot is made, which holds because no page is removed from the
    // middle.
    answer(page.Dot->OnClickedObservable(), [this, index] { m_onSelectedSubject.Send(index); });
    page.Show();
    m_pageList.push_back(page);
}

int PageIndicator::ValidPageCount() const
{
    return int(std::ranges::count_if(m_pageList, [](const Page& page) { return !page.IsInvalid; }));
}

void PageIndicator::SetPageInvalid(int inIndex, bool inIsInvalid)
{
    // An index outside the list, negative ones included, throws.
    Page& page = m_pageList.at(size_t(inIndex));
    page.IsInvalid = inIsInvalid;
    page.Show();
}

void PageIndicator::SwitchActivePage(int inIndex)
{
    for (int i = 0; i < PageCount(); ++i) {
        m_pageList[size_t(i)].IsActive = i == inIndex;
        m_pageList[size_t(i)].Show();
    }
}

// If page 1 of four is invalid, index 1 lights page 2: page 0 counts as 0, page 1 is passed over,
// and page 2 counts as 1.
void PageIndicator::SwitchActivePageByValidPageIndex(int inIndex)
{
    int valid = 0;
    for (Page& page : m_pageList) {
        page.IsActive = !page.IsInvalid && valid == inIndex;
        valid += page.IsInvalid ? 0 : 1;
        page.Show();
    }
}

}
