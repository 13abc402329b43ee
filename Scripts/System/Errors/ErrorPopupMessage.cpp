/*
 * Ties a popup message to an object's lifetime: the constructor sets up and enables the shared
 * popup, the destructor disables it with the number that Setup gave.
 */
#include "Scripts/System/Errors/ErrorPopupMessage.h"

#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

ErrorPopupMessage::ErrorPopupMessage(std::string_view inText, ErrorPopup::Type inType)
    : m_popup(&MorvekSceneManager::Instance()->ErrorPopup())
{
    m_number = m_popup->Setup(inText, inType);
    m_popup->Enable();
}

ErrorPopupMessage::~ErrorPopupMessage()
{
    if (m_popup)
        m_popup->Disable(m_number);
}

bool ErrorPopupMessage::IsPopupActive() { return MorvekSceneManager::Instance()->ErrorPopup().IsActive(); }

// Once set, m_message is never emptied here, so an object shows its notice once at most.
void TakeTimeNotice::ShowAfter(double inSeconds, double inPassed)
{
    if (!m_message && inPassed >= inSeconds && !ErrorPopupMessage::IsPopupActive())
        m_message.emplace(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_TAKE_TIME, ErrorPopup::Type::Notice);
}

}
