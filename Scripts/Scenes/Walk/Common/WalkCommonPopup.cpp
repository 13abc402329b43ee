/*
 * Shows a dialog with one of four button sets and reports the answer. Initialize fills the texts
 * and connects the buttons; a tap goes through leave(), which plays the sound, sends the answer
 * and then closes. Ask wraps the whole course from creation to closing into a single bool.
 */
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WalkCommonPopup, m_titleText, m_mainText, m_subText, m_yesNoButtonGO, m_okButton, m_decideButton, m_closeButton,
     m_yesButton, m_noButton)

Task<bool> WalkCommonPopup::Ask(Shared<IServiceLocator> inServiceLocator, std::string inTitleText,
                                std::string inMainText, ButtonType inType, CancellationToken inToken)
{
    const auto popup = co_await inServiceLocator->Get<IPopupManager>().Create(WalkPopupInfo::COMMON, inToken);
    popup->Initialize(inServiceLocator, inTitleText, inMainText, inType);
    // Starts as false, so any closing without a confirmation counts as a no. It is shared because
    // the subscriber and this coroutine both hold it.
    const auto isConfirmed = std::make_shared<bool>(false);
    popup->OnConfirmedObservable().Subscribe(*popup, [isConfirmed](const Unit&) { *isConfirmed = true; });
    co_await popup->UntilClosed(popup->Open(inToken), inToken);
    co_return *isConfirmed;
}

void WalkCommonPopup::Initialize(Shared<IServiceLocator> inServiceLocator, const std::string& inTitleText,
                                 const std::string& inMainText, ButtonType inType)
{
    m_serviceLocator = inServiceLocator;
    m_titleText->SetText(inTitleText);
    m_mainText->SetText(inMainText);
    setButtonType(inType);
    // All buttons are connected whatever the type, as the hidden ones can't be tapped.
    for (const Ref<Button>& button : {m_okButton, m_decideButton, m_closeButton, m_yesButton})
        answer(button, [this] { leave(WalkSeType::Decision, m_onConfirmedSubject); });
    for (const Ref<Button>& button : {m_noButton, m_backgroundButton})
        answer(button, [this] { leave(WalkSeType::CancelOrClose, m_onCanceledSubject); });
}

// Just one of the four is shown. Yes and no sit under a common object, so they appear together.
void WalkCommonPopup::setButtonType(ButtonType inType)
{
    m_okButton->GetGameObject().SetActive(inType == ButtonType::Ok);
    m_decideButton->GetGameObject().SetActive(inType == ButtonType::Decide);
    m_closeButton->GetGameObject().SetActive(inType == ButtonType::Close);
    m_yesNoButtonGO->SetActive(inType == ButtonType::YesNo);
}

void WalkCommonPopup::SetSubText(const std::string& inText)
{
    m_subText->SetText(inText);
    // Setting the text also makes it visible, so a dialog without a sub text needs no call.
    m_subText->GetGameObject().SetActive(true);
}

void WalkCommonPopup::leave(WalkSeType inSound, const Subject<>& inAnswer)
{
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(inSound);
    // The answer goes out before the closing starts, so Ask has its flag set by the time its wait
    // ends.
    inAnswer.Send();
    close();
}

}
