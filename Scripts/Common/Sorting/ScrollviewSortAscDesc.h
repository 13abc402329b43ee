#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The button beside a list that shows its direction. Its owner answers the clicks, and sorts.
// View: UI/Sort/OrderButton.
class ScrollviewSortAscDesc final : public Component {
    COMPONENT(ScrollviewSortAscDesc, Component)
public:
    enum class SortOrderEnum { Ascending, Descending }; // runs opposite to SortingOrderEnum

    const Ref<Button>& AscDescButton() const { return m_ascDescButton; }
    void SetSortOrder(SortOrderEnum inSortOrder);
    void UpdateSortOrder(); // to the other direction

    SortOrderEnum CurrentSortOrder = SortOrderEnum::Descending; // setting it leaves the marks alone

private:
    void awake() override { SetSortOrder(CurrentSortOrder); }

    Ref<GameObject> m_ascendingGO;
    Ref<GameObject> m_descendingGO;
    Ref<Button> m_ascDescButton;
};

}
