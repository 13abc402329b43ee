#pragma once

#include "Scripts/Common/Sorting/Popups/SortPopupToggles.h"

namespace Morvek {

// The toggles of any sort popup, in three groups of which some may be empty: types, filters or ranks, and orders.
class AbstractSortPopupView final : public Component {
    COMPONENT(AbstractSortPopupView, Component)
public:
    using Toggles = std::vector<Ref<AbstractSortPopupToggle>>;
    struct Change {
        int sortIndex;
        bool isOn;
    };

    // From now on the groups tell of their toggles.
    void Initialize();
    const Observable<Change>& OnTopLeftTogglesValueChangedObservable() const { return m_topLeftChanges; }
    const Observable<Change>& OnBottomLeftTogglesValueChangedObservable() const { return m_bottomLeftChanges; }
    const Observable<Change>& OnRightTogglesValueChangedObservable() const { return m_rightChanges; }

    // Turns on the toggles of these values and the others off, and tells nobody.
    void UpdateTopLeftToggles(const std::set<int>& inValues) { updateToggles(m_topLeftToggles, inValues); }
    void UpdateBottomLeftToggles(const std::set<int>& inValues) { updateToggles(m_bottomLeftToggles, inValues); }
    void UpdateRightToggles(const std::set<int>& inValues) { updateToggles(m_rightToggles, inValues); }
    // Locked ones can't be pressed, and keep their states.
    void LockTopLeftToggles(bool inIsLocked);

    const Toggles& TopLeftToggles() const { return m_topLeftToggles; }
    const Toggles& BottomLeftToggles() const { return m_bottomLeftToggles; }
    const Toggles& RightToggles() const { return m_rightToggles; }

private:
    void forwardChanges(const Toggles& inToggles, const Subject<Change>& inChanges);
    static void updateToggles(const Toggles& inToggles, const std::set<int>& inValues);

    Toggles m_topLeftToggles;
    Toggles m_bottomLeftToggles;
    Toggles m_rightToggles;
    Subject<Change> m_topLeftChanges;
    Subject<Change> m_bottomLeftChanges;
    Subject<Change> m_rightChanges;
};

}
