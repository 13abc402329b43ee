/*
 * Asks the player how the next pin is to be placed and sends the answer out. Initialize ties the
 * three buttons to their results and must come before Open, which reads the walk data through the
 * stored locator. Each opening fills the view afresh from that data, and each button then plays
 * its sound, sends its result and closes the popup.
 */
#include "Scripts/Scenes/Walk/Pins/PinConfirmPopup.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Pins/PinConfirmPopupView.h"
#include "Scripts/Scenes/Walk/Pins/PinControllerModel.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(PinConfirmPopup, m_pinConfirmPopupView)

namespace {

// Why the sparrow can't carry a pin now.
std::string reasonAgainstSparrow(const IWalkData& inData)
{
    // The order decides when several reasons hold: without a pin today, that one is given even if
    // an egg could hatch. When none holds the text is empty.
    if (inData.LocationData()->IsEmpty())
        return Terms::PIN_CONFIRM_FIRST_PIN;
    if (inData.SparrowData()->IsEggHatchable())
        return Terms::PIN_CONFIRM_HATCHABLE;
    return inData.SparrowData()->IsEggUnhatchable() ? Terms::PIN_CONFIRM_UNHATCHABLE.Text() : "";
}

}

void PinConfirmPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    m_serviceLocator = inServiceLocator;
    const auto tell = [this](const Observable<Unit>& button, PinConfirmResult result) {
        // The result is captured by value, since this helper's arguments are gone by the time a
        // button is pressed.
        answer(button, [this, result] { onButton(result); });
    };
    tell(m_pinConfirmPopupView->CurLocationButtonObservable(), PinConfirmResult::CurLocation);
    tell(m_pinConfirmPopupView->SparrowButtonObservable(), PinConfirmResult::Sparrow);
    tell(m_pinConfirmPopupView->CloseButtonObservable(), PinConfirmResult::Cancel);
}

void PinConfirmPopup::onButton(PinConfirmResult inResult)
{
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(inResult == PinConfirmResult::Cancel ? WalkSeType::CancelOrClose
                                                                                          : WalkSeType::Decision);
    // The result goes out before the popup closes, so that whoever waits for the closing finds the
    // answer already stored.
    m_onResultSubject.Send(inResult);
    close();
}

Task<> PinConfirmPopup::Open(bool inIsWithinDistance, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    updateView(m_serviceLocator->Get<IWalkModel>().Data(), inIsWithinDistance);
    co_await open(linked.Token());
}

void PinConfirmPopup::updateView(const IWalkData& inData, bool inIsWithinDistance)
{
    PinConfirmPopupView& view = *m_pinConfirmPopupView;
    // The title names the pin about to be placed: with 2 placed today it says 3.
    view.SetTitleText(StringExtensions::ToFormat(Terms::PIN_CONFIRM_TITLE, inData.LocationData()->Count() + 1));
    view.SetCurLocationOpen(!inIsWithinDistance);

    const bool isSparrowAvailable = PinControllerModel::IsSparrowAvailable(inData);
    view.SetSparrowBalloonText(reasonAgainstSparrow(inData));
    view.SetSparrowOpen(isSparrowAvailable);

    const int carried = inData.LocationData()->UseSparrowCount();
    // At most one of the two flags is true. With 2 pins carried the text counts 3, the coming one
    // included, and stands on the button if the sparrow is available, else in its balloon. With 0
    // carried neither shows.
    view.SetSparrowBonus(carried > 0 && isSparrowAvailable, carried > 0 && !isSparrowAvailable,
                         StringExtensions::ToFormat(Terms::SPARROW_PIN_BONUS_COUNT, carried + 1));
}

}
