/*
 * Shows a typed name once more, with the question and the count that belong to its type. It
 * neither closes itself nor passes the name on: whoever opened it listens to DecideObservable and
 * does both.
 */
#include "Scripts/Popups/InputField/InputFieldConfirmPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Morvek {

using Constants = InputFieldPopupConstants;

VIEW(InputFieldConfirmPopup, m_titleText, m_confirmText, m_inputText, m_castleText, m_countText, m_decideButton)

const Observable<Unit>& InputFieldConfirmPopup::DecideObservable() const { return m_decideButton->Clicked(); }

Task<> InputFieldConfirmPopup::onInitialize(Shared<InputFieldConfirmPopupArguments> inArguments, CancellationToken)
{
    const Constants::Texts& texts = Constants::Of(inArguments->Type);
    m_titleText->SetText(inArguments->Title);
    m_inputText->SetText(inArguments->Input);
    m_castleText->GetGameObject().SetActive(Constants::IsCastleName(inArguments->Type));
    m_castleText->SetText(LocalizationKeys::COMMON::TEXT::CASTLE_TEXT);
    // The confirm text is optional in the table. A type without one gets an empty line.
    m_confirmText->SetText(texts.confirm ? texts.confirm->Text() : std::string());
    m_countText->SetText(Constants::Counted(texts.confirmChangeCount, inArguments->Count));
    return {};
}

}
