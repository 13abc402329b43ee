/*
 * Shows and hides the popup's object, while the viewer takes the text and buttons. Setup fills in
 * a message but doesn't show it; Enable must follow.
 */
#include "Scripts/System/Errors/ErrorPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Errors/ErrorPopupViewer.h"

namespace Morvek {

VIEW(ErrorPopup, m_errorViewer)

int ErrorPopup::Setup(std::string_view inMessage, Type inType)
{
    m_errorViewer->Setup(inMessage, inType);
    return ++m_messageNumber;
}

void ErrorPopup::Enable() { GetGameObject().SetActive(true); }
void ErrorPopup::Disable() { GetGameObject().SetActive(false); }

void ErrorPopup::Disable(int inMessageNumber)
{
    // With message 3 on show, Disable(2) does nothing, so a late caller can't hide a newer
    // message.
    if (inMessageNumber == m_messageNumber)
        Disable();
}

bool ErrorPopup::IsActive() const { return GetGameObject().IsActiveSelf(); }

void ErrorPopup::SetRetryButtonOnClick(std::function<void()> inHandler)
{
    m_errorViewer->SetRetryButtonOnClick(std::move(inHandler));
}

void ErrorPopup::SetReturnButtonOnClick(std::function<void()> inExtraHandler)
{
    m_errorViewer->SetReturnButtonOnClick(std::move(inExtraHandler));
}

// Sent from here, so hiding is told whichever Disable caused it.
void ErrorPopup::onDisable() { m_hidden.Send(); }

}
