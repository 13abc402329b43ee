/*
 * Declares the popup that offers the two ways of placing a pin, or neither. One object serves as
 * popup and as source of the answer: Initialize once, subscribe to the result, then Open.
 */
#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Pins/PinConfirmResult.h"

namespace Morvek {

class IWalkData;
class PinConfirmPopupView;

// Where shall the pin stand: here, or where the sparrow brings it?
class PinConfirmPopup final : public AbstractWalkAnimatorPopup {
    COMPONENT(PinConfirmPopup, AbstractWalkAnimatorPopup)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator);
    Task<> Open(bool inIsWithinDistance, CancellationToken inToken);
    const Observable<PinConfirmResult>& OnResultObservable() const { return m_onResultSubject; } // before it closes

private:
    void updateView(const IWalkData& inData, bool inIsWithinDistance);
    void onButton(PinConfirmResult inResult);

    Ref<PinConfirmPopupView> m_pinConfirmPopupView;
    // Set by Initialize. Open and the button handler both go through it, so neither may run
    // before.
    Shared<IServiceLocator> m_serviceLocator;
    Subject<PinConfirmResult> m_onResultSubject;
};

}
