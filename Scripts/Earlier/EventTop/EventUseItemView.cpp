/*
 * Asks before a sortie whether an item is to be used and gives the answer back as an awaited bool.
 * StartQuestVerify shows the popup and waits on m_startAnswer, which answerQuestion feeds from the
 * two buttons or when the shop closes. Initialize must have run before, as it connects all of
 * these.
 */
#include "Scripts/Earlier/EventTop/EventUseItemView.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Earlier/EventTop/EventItemUseToggle.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(EventUseItemView, m_popupGO, m_itemParentGO, m_startButton, m_closeButton, m_isDroppedWithoutItem)

void EventUseItemView::SetAssetLoad(std::vector<Asset>& ioAssetList, const OrderedMap<int, int>& inPurchaseLimit)
{
    EventItemUseToggle::SetAssetLoad(ioAssetList, *m_itemParentGO, {}, inPurchaseLimit,
                                     [this](EventItemUseToggle& toggle) { addItemToggle(toggle); });
}

void EventUseItemView::addItemToggle(EventItemUseToggle& inToggle)
{
    answer(inToggle.UseToggleOnValueChangedObservable(),
           [this, itemId = inToggle.ItemId](bool isOn) { UseItemId = isOn ? itemId : 0; });
}

void EventUseItemView::Initialize()
{
    answer(m_startButton, [this] { answerQuestion(true); });
    answer(m_closeButton, [this] { answerQuestion(false); });
    const Ref<PurchaseConfirmPopupManager> shop = PurchaseConfirmPopupManager::Instance();
    // Only hides the popup: m_isAsking stays set, which is how the closing shop knows that a
    // question is still waiting.
    answer(shop->OpenObservable(), &EventUseItemView::hide);
    answer(shop->CloseObservable(), [this] {
        // The shop can also be opened without a question, and then there is nothing to bring back.
        if (!m_isAsking)
            return;
        // Leaving the shop without any of the event's items counts as a no, so the waiting caller
        // gets false and isn't left hanging.
        if (m_isDroppedWithoutItem
            && std::ranges::none_of(EventItemContent::ItemsOfEvent(), UserItemDataManager::CheckHasItem))
            return answerQuestion(false);
        show();
        m_popupGO->SetSiblingIndex(0); // the shop may still tell what was bought
    });
}

Task<bool> EventUseItemView::StartQuestVerify(CancellationToken inToken)
{
    m_isAsking = true;
    show();
    co_return co_await m_startAnswer.Next(inToken);
}

void EventUseItemView::answerQuestion(bool inIsStart)
{
    // The popup and the flag are settled before the answer goes out, so whoever resumes on it
    // finds the view ready for another question.
    hide();
    m_isAsking = false;
    m_startAnswer.Send(inIsStart);
}

void EventUseItemView::show()
{
    MorvekSceneManager::Instance()->SetParentPreFadeContents(*m_popupGO);
    // Must follow the move, since it is the new parent's area that is to be filled.
    m_popupGO->GetRectTransform().Fill();
    m_popupGO->SetActive(true);
}

void EventUseItemView::hide()
{
    m_popupGO->SetActive(false);
    m_popupGO->SetParent(&GetGameObject());
}

}
