#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"

namespace Engine {
class Button;
}

namespace Morvek {

// Leads to the shop by itself: to its special goods, unless it is told otherwise. View: Controls/ShopButton.
class MorvekShopButton final : public Component {
    COMPONENT(MorvekShopButton, Component)
public:
    const Observable<Unit>& OnTransitionButtonObservable() const;
    // The event's shop is that of the event that ran when the button woke.
    void SetShopArguments(ShopCategoryType inShopCategoryType, NormalShopCategoryType inNormalShopCategoryType);
    void SetEventShopArguments(Shared<ShopSceneArguments> inArgs);

protected:
    void awake() override;

private:
    Shared<ShopSceneArguments> createArguments() const;

    Ref<Button> m_transitionButton;
    int m_eventId = 0;
    ShopCategoryType m_shopCategoryType = ShopCategoryType::Special;
    NormalShopCategoryType m_normalShopCategoryType = NormalShopCategoryType::All;
    Shared<ShopSceneArguments> m_overrideEventArgs;
};

}
