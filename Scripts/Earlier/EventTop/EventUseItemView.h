#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class EventItemUseToggle;

// The question before a sortie that costs no pass: whether the event's item is used. Whoever has none can buy one, for
// which the question steps aside. Where the view says so, it comes back only for an item in hand. View:
// Event/UseItemView.
class EventUseItemView final : public Component {
    COMPONENT(EventUseItemView, Component)
public:
    // With how many of the item may still be bought; without a limit it isn't there.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const OrderedMap<int, int>& inPurchaseLimit);
    void Initialize();
    Task<bool> StartQuestVerify(CancellationToken inToken); // true once the player has pressed its start button
    int UseItemId = 0;                                      // none: 0

private:
    void addItemToggle(EventItemUseToggle& inToggle);
    void show();
    void hide();
    void answerQuestion(bool inIsStart);

    Ref<GameObject> m_popupGO; // above the screen only while it is shown
    Ref<GameObject> m_itemParentGO;
    Ref<Button> m_startButton, m_closeButton;
    bool m_isDroppedWithoutItem = false;

    bool m_isAsking = false; // also while the shop hides it
    Subject<bool> m_startAnswer;
};

}
