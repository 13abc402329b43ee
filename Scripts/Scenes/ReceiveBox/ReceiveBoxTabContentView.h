#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Sorting/SortPresentController.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ReceiveBoxScrollView;
class ScrollviewSortAscDesc;

// One tab of the gift box: its list, and the order and filters that its requests send.
class ReceiveBoxTabContentView final : public Component {
    COMPONENT(ReceiveBoxTabContentView, Component)
public:
    ReceiveBoxScrollView& ScrollView() const { return *m_receiveBoxScrollView; }
    const Ref<Button>& ReceiveAllButton() const { return m_receiveAllButton; } // none in the history
    const SortAndAscDesc& SortAndAscDescData() const { return m_sortAndAscDescData; }
    // The player has turned the order, or confirmed the sort popup.
    const Observable<Unit>& OnSortChangedObservable() const { return m_onSortChangedSubject; }

private:
    void awake() override;
    void updateAscDesc();
    Task<> createSortPopup(CancellationToken inToken);

    Ref<Button> m_scrollSortButton;
    Ref<ScrollviewSortAscDesc> m_scrollAscDesc;
    Ref<ReceiveBoxScrollView> m_receiveBoxScrollView;
    OptionalRef<Button> m_receiveAllButton;

    Shared<SortPresentController> m_sortPresentController;
    SortAndAscDesc m_sortAndAscDescData;
    Subject<> m_onSortChangedSubject;
};

}
