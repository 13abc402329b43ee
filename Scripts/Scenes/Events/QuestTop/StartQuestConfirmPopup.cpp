/*
 * Shows the title and the warning from the popup's arguments, and hides the warning's whole object
 * when its text is empty.
 */
#include "Scripts/Scenes/Events/QuestTop/StartQuestConfirmPopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(StartQuestConfirmPopup, m_iconWarningMessage)

void StartQuestConfirmPopup::updateView()
{
    // Arguments of another type make this cast throw std::bad_cast.
    const auto& arguments = dynamic_cast<const Arguments&>(*m_arguments);
    m_titleText->SetText(arguments.TitleText);
    m_iconWarningMessage->SetText(arguments.WarningMessage);
    m_iconWarningMessage->GetGameObject().SetActive(!arguments.WarningMessage.empty());
}

}
