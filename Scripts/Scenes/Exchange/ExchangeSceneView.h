#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneModel.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class ItemIconAmount;
class MorvekHeader;
class MorvekTab;
class VisibleAnimator;

// All of the exchange screen but its panels: the header, the tabs, and the price of what is selected.
class ExchangeSceneView final : public Component {
    COMPONENT(ExchangeSceneView, Component)
public:
    void InitializeHeader();
    void ShowTabs(const ExchangeSceneModel& inModel); // those that have goods, with the title and the closing date
    void SetLeftTabVisible(bool inIsVisible);         // begins to fold them away, or out again
    void ShowPrice(const ExchangeSceneModel& inModel);

    const Observable<int>& OnLeftTabButtonPressedObservable() const;
    const Observable<int>& OnContentTabButtonPressedObservable() const;
    const Observable<Unit>& OnExchangeButtonClickObservable() const;

private:
    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_leftTab, m_contentTab;
    Ref<VisibleAnimator> m_leftTabAnimator;
    Ref<ItemIconAmount> m_possessionItemAmount;
    Ref<Text> m_spendNumText;
    Ref<GameObject> m_spendHyphenTextGO;
    Ref<Button> m_exchangeButton;
    Ref<Text> m_limitedDateTimeText;
};

}
