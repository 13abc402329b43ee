/*
 * Holds the rules for where and how a pin may be placed, sends it, and opens the popups on its
 * way. The rules read the current walk data at each call, so nothing here goes stale. Most popups
 * follow one pattern: create, Initialize, Open, then wait until closed. Every wait is linked to
 * the caller's token and to the model's own source, so Dispose ends whatever is still running.
 */
#include "Scripts/Scenes/Walk/Pins/PinControllerModel.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"
#include "Scripts/Scenes/Walk/Missions/AchievementChallengeMissionPopup.h"
#include "Scripts/Scenes/Walk/Missions/AchievementWalkWeeklyMissionPopup.h"
#include "Scripts/Scenes/Walk/Pins/PinConfirmPopup.h"
#include "Scripts/Scenes/Walk/Pins/PinRewardPopup.h"
#include "Scripts/Scenes/Walk/Titles/StampGetPopup.h"
#include "Scripts/Scenes/Walk/Titles/TitleGetPopup.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

bool PinControllerModel::IsWithinDistance(LatLng inLocation) const
{
    // Without a pin today there is nothing to be near to, so the answer is false and the first pin
    // may stand anywhere. A distance equal to the radius still counts as within.
    const LocationPinData* const last = data().LocationData()->Last();
    return last
        && GeoUtils::CalcDistance(inLocation, last->LatLng)
        <= double(WalkConstants::MAP_BETWEEN_PIN_AND_CURRENTLOCATION_RADIUS);
}

bool PinControllerModel::IsSparrowAvailable(const IWalkData& inData)
{
    // The confirm popup asks the same question to open or close its sparrow button, so both places
    // follow one rule.
    return !inData.LocationData()->IsEmpty() && inData.SparrowData()->IsSparrow();
}

bool PinControllerModel::CanPinAction(LatLng inLocation) const
{
    // Far from the last pin the player can place one, sparrow or not. Within the radius it takes
    // the sparrow, so only near and without it is the answer no.
    return !IsWithinDistance(inLocation) || IsSparrowAvailable(data());
}

Task<AbstractWalkPinApi> PinControllerModel::SendPin(LatLng inLocation, bool inUseItem, bool inIsSparrow,
                                                     CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // An id of 0 goes out with a free pin, as no item is used up.
    const int itemId = inUseItem ? data().PinData()->ItemId : 0;
    co_return co_await m_serviceLocator->Get<IWalkModel>().SendPin(inLocation, itemId, inIsSparrow, linked.Token());
}

Task<WalkItemUsePopup::Result> PinControllerModel::OpenSecretaryPinPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Held for the whole wait, so that the record stays alive while the popup is open.
    const Shared<const PinData> pins = data().PinData();
    co_return co_await WalkItemUsePopup::Ask({m_serviceLocator, pins->ItemType, pins->ItemId, pins->ItemNum},
                                             linked.Token());
}

Task<PinConfirmResult> PinControllerModel::OpenPinConfirmPopup(LatLng inLocation, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::PIN_CONFIRM, linked.Token());
    popup->Initialize(m_serviceLocator);
    // Cancel stands until a button says otherwise, so a popup closed without an answer places no
    // pin. The value is shared with the subscription, which may live longer than this method.
    const auto answer = std::make_shared<PinConfirmResult>(PinConfirmResult::Cancel);
    // Subscribed before the popup opens, so that no answer is missed.
    popup->OnResultObservable().Subscribe(*popup, [answer](const auto& result) { *answer = result; });
    // The distance is judged here and not by the popup, which only closes the way of the current
    // location when told that the last pin is near.
    co_await popup->UntilClosed(popup->Open(IsWithinDistance(inLocation), linked.Token()), linked.Token());
    co_return *answer;
}

// The texts are taken by value: callers here hand the task back without waiting, and their
// temporaries are gone by the time it goes on.
Task<> PinControllerModel::openMessage(std::string inTitle, std::string inText, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await WalkCommonPopup::Ask(m_serviceLocator, inTitle, inText, WalkCommonPopup::ButtonType::Ok, linked.Token());
}

Task<> PinControllerModel::OpenFailedDistancePopup(CancellationToken inToken)
{
    constexpr float RADIUS = WalkConstants::MAP_BETWEEN_PIN_AND_CURRENTLOCATION_RADIUS;
    // The radius is given twice, once for each place that the text has for it.
    return openMessage(Terms::PIN_DISTANCE_POPUP_TITLE,
                       StringExtensions::ToFormat(Terms::PIN_DISTANCE_POPUP_TEXT, RADIUS, RADIUS), std::move(inToken));
}

Task<> PinControllerModel::OpenIncorrectLocationPopup(CancellationToken inToken)
{
    return openMessage(Terms::PIN_WARNING_POPUP_TITLE, Terms::PIN_WARNING_POPUP_MESSAGE, std::move(inToken));
}

// The response is taken by value, so that the task has its own copy through all its waits.
Task<> PinControllerModel::OpenRewardPopup(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::PIN_REWARD, linked.Token());
    popup->Initialize(m_serviceLocator);
    co_await popup->UntilClosed(popup->Open(inResponse, linked.Token()), linked.Token());
}

Task<> PinControllerModel::OpenChallengeMissionPopup(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup = co_await m_serviceLocator->Get<IPopupManager>().Create(
        WalkPopupInfo::ACHIEVEMENT_WALK_CHALLENGE_MISSION, linked.Token());
    popup->Initialize(m_serviceLocator);
    // The level part must be there. The controller opens this popup only after testing it.
    co_await popup->UntilClosed(popup->Open(*inResponse.walk_level_up, linked.Token()), linked.Token());
}

Task<> PinControllerModel::OpenWeeklyMissionPopup(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup = co_await m_serviceLocator->Get<IPopupManager>().Create(
        WalkPopupInfo::ACHIEVEMENT_WALK_WEEKLY_MISSION, linked.Token());
    popup->Initialize(m_serviceLocator);
    // The whole weekly list is handed over, not just the entries that were achieved.
    co_await popup->UntilClosed(popup->Open(inResponse.weekly_reward, linked.Token()), linked.Token());
}

Task<> PinControllerModel::OpenTitleGetPopup(int inTitleId, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup = co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::TITLE_GET, linked.Token());
    popup->Initialize(m_serviceLocator);
    co_await popup->UntilClosed(popup->Open(inTitleId, linked.Token()), linked.Token());
}

Task<> PinControllerModel::OpenStampGetPopup(std::vector<int> inTitleIdList, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup = co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::STAMP_GET, linked.Token());
    popup->Initialize(m_serviceLocator);
    // One popup takes all the titles together, unlike the title popup, which is opened once for
    // each.
    co_await popup->UntilClosed(popup->Open(inTitleIdList, linked.Token()), linked.Token());
}

}
