/*
 * Opens the popups of the walk and waits for them. The methods share a pattern: link the caller's
 * token with the model's own, have the popup manager create the popup, initialise it with the
 * services, open it and wait. Thus the caller can show popups in a row simply by awaiting them.
 * The authorization popup alone brings back an answer, which decides whether the location service
 * is tried again.
 */
#include "Scripts/Scenes/Walk/WalkScenePopupModel.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"
#include "Scripts/Scenes/Walk/Common/WalkWarningPopup.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/Scenes/Walk/Pins/LookBackPopup.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using ButtonType = WalkCommonPopup::ButtonType;

namespace {

// Title and message.
std::pair<TermKey, TermKey> getAuthorizationTexts(LocationStatus inStatus)
{
    // The missing accuracy has its own title and text. Any status that isn't named here gets the
    // general message of failure.
    if (inStatus == LocationStatus::DisabledFullAccuracy)
        return {Terms::LOCATION_SETTING_FULLACCURACY_TITLE, Terms::LOCATION_SETTING_FULLACCURACY_MESSAGE};
    if (inStatus == LocationStatus::DisabledAuthorization)
        return {Terms::LOCATION_SETTING_TITLE, Terms::LOCATION_SETTING_MESSAGE};
    return {Terms::LOCATION_SETTING_TITLE, Terms::LOCATION_FAILED_MESSAGE};
}

TermKey getPinResetMessage(bool inIsResetSparrow, bool inIsResetUsedSparrowCount)
{
    // Both true gives the text for pin and sparrow, one of them the text for the used count, and
    // neither the text for the pin alone.
    if (inIsResetSparrow && inIsResetUsedSparrowCount)
        return Terms::RESET_PIN_SPARROW_MESSAGE;
    return inIsResetSparrow || inIsResetUsedSparrowCount ? Terms::RESET_USED_SPARROW_COUNT_MESSAGE
                                                         : Terms::RESET_PIN_MESSAGE;
}

}

Task<bool> WalkScenePopupModel::OpenAuthorizationPopup(LocationStatus inStatus, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Asked while the scene is still faded out, so it has to come from CreateFront to be seen.
    const Ref<WalkCommonPopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().CreateFront(WalkPopupInfo::COMMON, linked.Token());
    // Runs on each way out, also when the wait is cancelled or throws. The popup may be gone by
    // then, hence the test.
    const Finally destroy([popup] { // the layer above the fade outlives the walk
        if (popup)
            Destroy(&popup->GetGameObject());
    });
    const auto [title, message] = getAuthorizationTexts(inStatus);
    popup->Initialize(m_serviceLocator, title, message, ButtonType::YesNo);
    // In these two cases the player can help himself in the settings. In the others a yes just
    // means another try.
    const bool isSetting =
        inStatus == LocationStatus::DisabledAuthorization || inStatus == LocationStatus::DisabledFullAccuracy;
    // Shared with the handler below, which belongs to the popup and may outlast this coroutine. A
    // plain local variable could be gone when it is written.
    const auto isConfirmed = std::make_shared<bool>(false);
    // The services are captured as a share of their own, so the handler doesn't depend on this
    // model.
    popup->OnConfirmedObservable().Subscribe(*popup, [=, services = m_serviceLocator](const Unit&) {
        if (isSetting)
            services->Get<ILocationHandler>().OpenSetting();
        *isConfirmed = true;
    });
    co_await popup->UntilClosed(popup->Open(linked.Token()), linked.Token());
    // Still false when the popup was closed without a yes, and InitLocationHandler then gives up.
    co_return *isConfirmed;
}

Task<> WalkScenePopupModel::OpenWarningPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const Ref<WalkWarningPopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::WARNING, linked.Token());
    popup->Initialize(m_serviceLocator);
    // Open starts the popup, and UntilClosed holds the caller until the player has closed it. The
    // day's messages wait for that.
    co_await popup->UntilClosed(popup->Open(WalkWarningPopup::WarningType::NoEntry, linked.Token()), linked.Token());
}

Task<> WalkScenePopupModel::OpenPinResetPopup(bool inIsResetSparrow, bool inIsResetUsedSparrowCount,
                                              CancellationToken inToken)
{
    // No coroutine of its own: the texts are chosen at once, and the caller awaits the task of
    // openResetPopup.
    return openResetPopup(Terms::RESET_PIN_TITLE, getPinResetMessage(inIsResetSparrow, inIsResetUsedSparrowCount),
                          inToken);
}

Task<> WalkScenePopupModel::OpenWeeklyMissionResetPopup(CancellationToken inToken)
{
    return openResetPopup(Terms::RESET_WEEKLY_MISSION_TITLE, Terms::RESET_WEEKLY_MISSION_MESSAGE, inToken);
}

// The texts are taken by value, since the coroutine still needs them when the caller's have gone.
Task<> WalkScenePopupModel::openResetPopup(std::string inTitle, std::string inMessage, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // There is just a button to close, so the answer doesn't matter and is dropped.
    co_await WalkCommonPopup::Ask(m_serviceLocator, inTitle, inMessage, ButtonType::Close, linked.Token());
}

Task<> WalkScenePopupModel::OpenMissionPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const Ref<IWalkServicePopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::MISSION, linked.Token());
    popup->Initialize(m_serviceLocator);
    // Waits for Open alone and not for UntilClosed, unlike the warning and the look back.
    co_await popup->Open(linked.Token());
}

// The report is taken by value, so that it lasts in the coroutine while the popup is being created
// and shown.
Task<> WalkScenePopupModel::OpenLookBackPopup(ControllerWalkLookBack::RLookBack inReport, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const Ref<LookBackPopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::LOOK_BACK, linked.Token());
    popup->Initialize(m_serviceLocator);
    co_await popup->UntilClosed(popup->Open(inReport, linked.Token()), linked.Token());
}

}
