#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekText;
enum class WalkSeType;

// The walk's dialog: a title, a message, and what can be said to it. A tap beside it says no.
class WalkCommonPopup final : public AbstractWalkAnimatorPopup {
    COMPONENT(WalkCommonPopup, AbstractWalkAnimatorPopup)
public:
    enum class ButtonType { Ok, Decide, Close, YesNo };

    // Opens one. Done when it has closed: true when it was confirmed.
    static Task<bool> Ask(Shared<IServiceLocator> inServiceLocator, std::string inTitleText, std::string inMainText,
                          ButtonType inType, CancellationToken inToken);

    void Initialize(Shared<IServiceLocator> inServiceLocator, const std::string& inTitleText,
                    const std::string& inMainText, ButtonType inType);
    Task<> Open(CancellationToken inToken) { return open(inToken); }
    void SetSubText(const std::string& inText);

    // Each comes before the popup closes. All buttons but the one for no confirm.
    const Observable<Unit>& OnConfirmedObservable() const { return m_onConfirmedSubject; }
    const Observable<Unit>& OnCanceledObservable() const { return m_onCanceledSubject; }

private:
    void setButtonType(ButtonType inType);
    void leave(WalkSeType inSound, const Subject<>& inAnswer);

    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_mainText;
    Ref<MorvekText> m_subText;
    Ref<GameObject> m_yesNoButtonGO;
    Ref<Button> m_okButton;
    Ref<Button> m_decideButton;
    Ref<Button> m_closeButton;
    Ref<Button> m_yesButton;
    Ref<Button> m_noButton;

    Shared<IServiceLocator> m_serviceLocator;
    Subject<> m_onConfirmedSubject;
    Subject<> m_onCanceledSubject;
};

}
