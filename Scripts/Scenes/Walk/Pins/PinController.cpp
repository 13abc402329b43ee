/*
 * Takes one pin from the player's wish to its rewards. PlacePin holds the location and quiets the
 * screen, then place goes through payment, choice of way, server request, animation and reward
 * popups in that order. Any step before the server's success may end the run with a result for the
 * caller, and the map is left without a new pin. The model answers the questions and opens the
 * popups; this class keeps their order.
 */
#include "Scripts/Scenes/Walk/Pins/PinController.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Walk/Location/DisableScope.h"
#include "Scripts/Scenes/Walk/Location/LocationLock.h"
#include "Scripts/Scenes/Walk/Pins/PinActionController.h"
#include "Scripts/Scenes/Walk/Pins/PinView.h"
#include "Scripts/Scenes/Walk/TopUI/ISecretaryContents.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUI.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUISparrow.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW(PinController, m_pinActionController)

void PinController::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    m_serviceLocator = inServiceLocator;
    m_pinControllerModel = Make<PinControllerModel>(inServiceLocator);
    m_pinActionController->Initialize(inServiceLocator);
}

void PinController::onDestroy()
{
    // The model exists only after Initialize. Disposing it cancels the token to which its popups
    // and requests are linked.
    if (m_pinControllerModel)
        m_pinControllerModel->Dispose();
}

Task<PlacePinResult> PinController::PlacePin(CancellationToken inToken)
{
    const Ref<ITopUI> topUI = &m_serviceLocator->Get<ITopUI>();
    const Ref<IMapController> map = &m_serviceLocator->Get<IMapController>();
    const auto topBar = ToggleScope::Off([topUI](bool isOn) {
        // The scope calls this again when it ends, perhaps while the scene is being torn down, so
        // the reference is tested each time.
        if (topUI)
            topUI->SetUiActive(isOn);
    });
    // This lock and the scopes around it live until the method ends. The distance check and the
    // request both get the location held here, so they can't disagree if the player walks on
    // meanwhile.
    const LocationLock lock(*map);
    const DisableScope quiet(m_serviceLocator->Get<ILocationMonitor>());
    const CancellationSource linked {inToken, DestroyToken()};
    co_await map->MoveToCurrentLocation(linked.Token());
    // The task is awaited here rather than handed back, as the scopes above would otherwise end
    // before the pin is placed.
    co_return co_await place(lock.Location, linked.Token());
}

Task<PlacePinResult> PinController::place(LatLng inLocation, CancellationToken inToken)
{
    // A share of its own keeps the model alive across the waits below, even if the component goes
    // meanwhile.
    const Shared<PinControllerModel> model = m_pinControllerModel;
    // Decided once and used again for the request, so that the player pays exactly when asked to.
    const bool useItem = !model->HasFreePin();
    if (useItem) {
        const WalkItemUsePopup::Result answer = co_await model->OpenSecretaryPinPopup(inToken);
        // Purchase is told apart from a plain refusal, so that the caller can act on it.
        if (answer != WalkItemUsePopup::Result::Use)
            co_return answer == WalkItemUsePopup::Result::Purchase ? PlacePinResult::Purchase : PlacePinResult::Failure;
    }
    const auto sparrow = Hidden(m_serviceLocator->Get<ITopUI>().Sparrow());
    const PinConfirmResult way = co_await checkPinConfirm(inLocation, inToken);
    if (way == PinConfirmResult::Cancel)
        co_return PlacePinResult::Failure;
    const AbstractWalkPinApi response =
        co_await model->SendPin(inLocation, useItem, way == PinConfirmResult::Sparrow, inToken);
    const PlacePinResult result = co_await checkResponse(response.result, inToken);
    // Nothing has changed on the map so far, so a refusal needs no undoing.
    if (result != PlacePinResult::Success)
        co_return result;

    const Ref<IMapController> map = &m_serviceLocator->Get<IMapController>();
    map->PinActionStart();
    // The sparrow brought this pin, so the player's own icon is taken off the map before the
    // animation.
    if (response.pin->Newest().IsSparrowUsed())
        map->DisplayMyPositionIcon(false);
    co_await m_pinActionController->PlayPinAction(response, inToken);
    // A cancel during the animation stops the run here, before a reward popup is opened.
    inToken.ThrowIfCancelled();
    co_await playRewardEffect(response, inToken);
    map->GetPinActionLatestPinGO()->GetComponent<PinView>()->DisplayPinNumber();
    co_return PlacePinResult::Success;
}

Task<PinConfirmResult> PinController::checkPinConfirm(LatLng inLocation, CancellationToken inToken)
{
    const Shared<PinControllerModel> model = m_pinControllerModel;
    // Too near the last pin and no sparrow: neither way is open, so the choice isn't offered.
    // After the message this counts as Cancel, which place turns into Failure.
    if (!model->CanPinAction(inLocation)) {
        co_await model->OpenFailedDistancePopup(inToken);
        co_return PinConfirmResult::Cancel;
    }
    const auto secretary = Hidden(m_serviceLocator->Get<ITopUI>().Secretary());
    co_return co_await model->OpenPinConfirmPopup(inLocation, inToken);
}

Task<PlacePinResult> PinController::checkResponse(PinResult inResult, CancellationToken inToken)
{
    // The two refusals with a message of their own break out to the common Failure below. A change
    // of date is passed on without a popup, for the caller to handle.
    switch (inResult) {
    case PinResult::FailedDateChange:
        co_return PlacePinResult::DateChange;
    case PinResult::Success:
        co_return PlacePinResult::Success;
    case PinResult::FailedDistance:
        co_await m_pinControllerModel->OpenFailedDistancePopup(inToken);
        break;
    case PinResult::IncorrectLocation:
        co_await m_pinControllerModel->OpenIncorrectLocationPopup(inToken);
        break;
    }
    co_return PlacePinResult::Failure;
}

Task<> PinController::playRewardEffect(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const Shared<PinControllerModel> model = m_pinControllerModel;
    // Lives to the end of the method, so the music stays low across all the popups and not just
    // the first.
    const BgmVolumeChangeScope quiet(WalkConstants::BGM_LOWER_VOLUME, inToken);
    co_await model->OpenRewardPopup(inResponse, inToken);
    // The level part may be missing from the response, so it is tested before its flag is read.
    if (inResponse.walk_level_up && inResponse.walk_level_up->is_level_up)
        co_await model->OpenChallengeMissionPopup(inResponse, inToken);
    // One achieved entry is enough, and the popup opens once however many there are.
    if (Engine::Contains(inResponse.weekly_reward, ControllerWalkWeekly::WeeklyStepStatus::Achievement,
                         &ControllerWalkWeekly::RWeekly::status))
        co_await model->OpenWeeklyMissionPopup(inResponse, inToken);
    for (const ControllerWalkTitle::RTitle& badge : inResponse.badge)
        co_await model->OpenTitleGetPopup(badge.title_id, inToken);
    std::vector<int> titlesWithStamp;
    // Each medal shows its title at once, but the stamps wait for one common popup. With titles 5
    // and 8, of which only 8 has a stamp, two title popups come first and then a stamp popup for 8
    // alone.
    for (const AbstractWalkPinApi::RMedal& medal : inResponse.medal) {
        co_await model->OpenTitleGetPopup(medal.title_id, inToken);
        if (medal.stamp_id != 0)
            titlesWithStamp.push_back(medal.title_id);
    }
    if (!titlesWithStamp.empty())
        co_await model->OpenStampGetPopup(titlesWithStamp, inToken);
}

}
