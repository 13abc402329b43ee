/*
 * Shows one item with a use button and a close button, and reports which was pressed. Initialize
 * wires the buttons and leaves the window hidden; Show fills in the text, reveals it and keeps the
 * item view fresh.
 */
#include "Scripts/Common/Purchase/CommonItemPopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/PopupUseItem.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekCloseButton.h"

namespace Morvek {

VIEW(CommonItemPopup, m_mainText, m_closeButton, m_popupUseItemClass)

void CommonItemPopup::Initialize(int inItemId, MorvekScene inScene, bool inIsPurchaseItem)
{
    m_popupUseItemClass->Initialize(inItemId, [this] { hideAndTell(m_itemUseSubject); }, inIsPurchaseItem);
    m_closeButton->ChangeColorByScene(
        inScene != MorvekScene::None ? inScene : MorvekSceneManager::Instance()->CurrentMorvekScene());
    // The earlier subscription is ended first, so a repeated Initialize doesn't make one press
    // count twice.
    m_closeAction.End();
    m_closeAction = answer(m_closeButton, [this] { hideAndTell(m_closeSubject); });
    GetGameObject().SetActive(false);
}

void CommonItemPopup::Show(const std::string& inMainText)
{
    m_mainText->SetText(inMainText);
    m_popupUseItemClass->UpdateView();
    GetGameObject().SetActive(true);
    m_refreshAction.End();
    // Closing the purchase confirmation may have changed what the player holds, so a window still
    // showing is redrawn.
    m_refreshAction = answer(PurchaseConfirmPopupManager::Instance()->CloseObservable(), [this] {
        if (GetGameObject().IsActiveSelf())
            m_popupUseItemClass->UpdateView();
    });
}

void CommonItemPopup::hideAndTell(const Subject<>& inSubject)
{
    // Hidden before the subject fires, so a listener that calls Show again isn't undone.
    GetGameObject().SetActive(false);
    inSubject.Send();
}

}
