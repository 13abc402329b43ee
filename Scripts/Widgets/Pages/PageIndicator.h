/*
 * Declares the dots that stand for the pages of a view: a single dot that paints its state, and
 * the row that owns one for each page. The row stores whether a page is invalid or active, and
 * pushes that into the dot after each change.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class RectTransform;
}

namespace Morvek {

class PageIndicatorDot final : public Component {
    COMPONENT(PageIndicatorDot, Component)
public:
    enum class State { Off, On, Invalid };

    State DotState() const { return m_dotState; }
    void SetDotState(State inState);
    const Observable<Unit>& OnClickedObservable() const;

protected:
    void start() override;

private:
    Color m_onColor;
    Color m_offColor;
    Color m_invalidColor;
    Color m_hoverColor;
    Ref<Button> m_button;
    // Kept apart from the button's colours, so that start() can paint it again.
    State m_dotState = State::Off;
};

// A dot for each page; that of the current one shines. Dots can be touched with a pointer, but are too small for a
// finger.
class PageIndicator final : public Component {
    COMPONENT(PageIndicator, Component)
public:
    void SetPageCount(int inCount);
    int PageCount() const { return int(m_pageList.size()); }
    int ValidPageCount() const;
    void SetPageInvalid(int inIndex, bool inIsInvalid);
    bool GetPageInvalid(int inIndex) const { return m_pageList.at(size_t(inIndex)).IsInvalid; }
    void SwitchActivePage(int inIndex);
    // Counts valid pages only.
    void SwitchActivePageByValidPageIndex(int inIndex);
    // Sends the position among all pages, invalid ones included, so it fits SwitchActivePage and
    // not the variant that counts valid pages.
    const Observable<int>& OnSelectedObservable() const { return m_onSelectedSubject; }

protected:
    void awake() override;

private:
    // The two flags are independent; Show() decides which one is seen.
    struct Page {
        bool IsInvalid = false;
        bool IsActive = false;
        Ref<PageIndicatorDot> Dot;
        void Show() const;
    };
    void addPage();

    // Hidden in awake() and copied for each page.
    Ref<PageIndicatorDot> m_dotPrefab;
    Ref<RectTransform> m_dotRootRT;
    std::vector<Page> m_pageList;
    Subject<int> m_onSelectedSubject;
};

}
