/*
 * Gathers the presses of the bar over the map, carries them out, and keeps the bar's view in step
 * with the map and the walk data. A press comes from the view, the secretary or the sparrow, is
 * kept by note and taken up by update in a later frame, then goes through press and act to the
 * task that answers it. Initialize comes first: it stores the service locator that nearly all else
 * reads, and presses are heard only once the secretary and the sparrow are in place. Tasks begun
 * by a press run on the token of m_tokenSource, so Dispose ends them.
 */
#include "Scripts/Scenes/Walk/TopUI/TopUI.h"

#include "Engine/Core/Time.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Location/DisableScope.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using TopButton = TopUIButtonTypes;

VIEW(TopUI, m_topUIView, m_secretaryContents, m_topSparrow)

IWalkModel& TopUI::model() const { return m_serviceLocator->Get<IWalkModel>(); }

Task<> TopUI::Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    m_serviceLocator = inServiceLocator;
    // Bound to the destroy token as well, so running tasks end with the component even if Dispose
    // is not called first.
    m_tokenSource = CancellationSource {DestroyToken()};
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    m_secretaryContents->Initialize(true);
    m_topSparrow->Initialize(inServiceLocator);
    // The three run side by side, and subscribe waits for them all. A press can thus not reach a
    // secretary or a sparrow that is still loading.
    co_await WhenAll({m_secretaryContents->SetSecretary(model().Data().SecretaryData()->SwordId, linked.Token()),
                      m_topSparrow->LoadAsset(linked.Token()), m_topSparrow->SetSparrow(linked.Token())});
    subscribe();
}

void TopUI::subscribe()
{
    const IMapController& map = m_serviceLocator->Get<IMapController>();
    map.MapDirectionUpdateObservable().Subscribe(
        *m_topUIView, [this](const float& degrees) { m_topUIView->OnUpdatedMapDirection(degrees); });
    map.MapDisplayLocationObservable().Subscribe(
        *m_topUIView, [this](const bool& isAtPlayer) { m_topUIView->OnUpdatedMapLocation(isAtPlayer); });
    // An update may come without data; the pin count then stays as it is.
    model().DataUpdateObservable().Subscribe(*m_topUIView, [this](const WalkDataUpdate& update) {
        if (update.Data)
            showPinCount(*update.Data->PinData());
    });
    // All four sources end in note, so that presses from different parts in one frame compete for
    // the same place.
    answer(m_topUIView->AnyButtonClickedObservable(), &TopUI::note);
    answer(m_secretaryContents->OnClickObservable(), [this] { note(TopButton::Secretary); });
    answer(m_topSparrow->OnPressObservable(), [this] { note(TopButton::SparrowPress); });
    answer(m_topSparrow->OnClickObservable(), [this] { note(TopButton::SparrowClick); });
}

// The button hangs on all pins left, the text on the free ones. With 2 free pins the text shows
// the 2 and the balloon moves. With 0 free, 4 left and no item the button still stands there, but
// the text offers to buy; with 3 items it offers to use one.
void TopUI::showPinCount(const PinData& inPins)
{
    const int freePins = inPins.RestFreePinActionCount;
    m_topUIView->SetPinButtonActive(inPins.RestPinActionCount > 0);
    m_topUIView->SetPinCountText(freePins > 0 ? StringExtensions::ToFormat(Terms::TOP_PIN_REST_FORMAT, freePins)
                                     : inPins.ItemNum < 1 ? Terms::TOP_PIN_BUY.Text()
                                                          : Terms::TOP_PIN_USE.Text());
    m_topUIView->SetPinBalloonAnimatorEnabled(freePins > 0);
}

void TopUI::SetSkipButtonActive(bool inIsActive)
{
    if (m_topUIView)
        m_topUIView->ToggleSkipButtonActive(inIsActive);
}

void TopUI::SetUiActive(bool inIsActive)
{
    // The view fades on its own and takes touches only at the end of fading in, while sparrow and
    // secretary switch at once. A part that is already gone is passed over.
    if (m_topUIView)
        m_topUIView->FadeInOut(inIsActive);
    if (m_topSparrow)
        m_topSparrow->SetButtonInteractable(inIsActive);
    if (m_secretaryContents)
        m_secretaryContents->ToggleButtonInteractable(inIsActive);
}

Task<> TopUI::RefreshSparrow(CancellationToken inToken)
{
    // Ends with the caller's token or with Dispose, whichever comes first.
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await m_topSparrow->SetSparrow(linked.Token());
}

void TopUI::note(TopButton inType)
{
    m_pressed = inType;
    m_pressFrame = Time::Frame();
}

// Of several presses at once only the last counts.
void TopUI::update()
{
    // A press noted in frame 100 is acted on in frame 101 at the earliest, so a second one later
    // in frame 100 can still replace it. The exchange empties the place before press runs; one
    // press is thus never carried out twice.
    if (m_pressed && Time::Frame() > m_pressFrame)
        press(*std::exchange(m_pressed, std::nullopt));
}

void TopUI::press(TopButton inType)
{
    // Any other press breaks off a hold on the egg that may still be going on. The finished hold
    // itself must not, since act is about to answer it.
    if (inType != TopButton::SparrowPress)
        m_topSparrow->OnLongPressCancel(false);
    playButtonSe(inType);
    act(inType);
}

// The held egg makes no sound here, nor does a click on the sparrow's place, unless an egg lies
// there that can't hatch: that click leads on to an offer in clickSparrow.
void TopUI::playButtonSe(TopButton inType) const
{
    if (inType == TopButton::SparrowPress
        || (inType == TopButton::SparrowClick && !model().Data().SparrowData()->IsEggUnhatchable()))
        return;
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(inType == TopButton::ReturnToHome ? WalkSeType::CancelOrClose
                                                                                       : WalkSeType::Decision);
}

void TopUI::act(TopButton inType)
{
    const CancellationToken& token = m_tokenSource.Token();
    // The first four work on an old day too, so the player can still leave or look around. The
    // rest depend on today's data and only announce the change if the day is over.
    switch (inType) {
    case TopButton::ReturnToHome:
        return model().LoadScene(MorvekScene::Home);
    case TopButton::Compass:
        return resetCompass(token).Forget();
    case TopButton::CurrentLocation:
        return moveToCurrentLocation(token).Forget();
    case TopButton::Attribution:
        return openPopup(WalkPopupInfo::ATTRIBUTION, token).Forget();
    default:
        if (model().Data().DateChanged())
            tellDateChange();
        else
            actToday(inType);
    }
}

// The last branch is meant for SparrowClick alone. A new button type that act doesn't handle
// itself would also land there.
void TopUI::actToday(TopButton inType)
{
    const CancellationToken& token = m_tokenSource.Token();
    if (inType == TopButton::Mission)
        openPopup(WalkPopupInfo::MISSION, token).Forget();
    else if (inType == TopButton::Secretary)
        openPopup(WalkPopupInfo::SECRETARY, token).Forget();
    else if (inType == TopButton::Pin)
        placePin(token).Forget();
    else if (inType == TopButton::SparrowPress)
        m_topSparrow->OnSparrowHatchable(token).Forget();
    else
        clickSparrow(token).Forget();
}

void TopUI::tellDateChange()
{
    // The data hear of it before the listeners do, so whoever answers the subject finds them
    // already told.
    model().Data().DateChangeEventOccurred();
    m_dateChangeSubject.Send();
}

Task<> TopUI::openPopup(WalkPopupInfo::Info<IWalkServicePopup> inInfo, CancellationToken inToken)
{
    const Ref<IWalkServicePopup> popup = co_await m_serviceLocator->Get<IPopupManager>().Create(inInfo, inToken);
    // The popup gets its services before it opens.
    popup->Initialize(m_serviceLocator);
    co_await popup->Open(inToken);
}

Task<> TopUI::resetCompass(CancellationToken inToken)
{
    // Held until the map has finished turning, and let go as well when the task is cancelled.
    const InputLock lock;
    co_await m_serviceLocator->Get<IMapController>().ResetDirection(inToken);
}

Task<> TopUI::moveToCurrentLocation(CancellationToken inToken)
{
    const InputLock lock;
    co_await m_serviceLocator->Get<IMapController>().TopUiMoveToCurrentLocation(inToken);
}

// act has already tested the day, but the placing can still report a change, so it is answered
// here too. On Failure the bar does nothing more.
Task<> TopUI::placePin(CancellationToken inToken)
{
    switch (co_await m_serviceLocator->Get<IPinController>().PlacePin(inToken)) {
    case PlacePinResult::Success:
        // The egg must be in its place before the guides speak of it.
        co_await m_topSparrow->SetupEgg(inToken);
        co_await playSparrowTutorial(inToken);
        break;
    case PlacePinResult::Purchase:
        goToShop();
        break;
    case PlacePinResult::DateChange:
        tellDateChange();
        break;
    case PlacePinResult::Failure:
        break;
    }
}

Task<> TopUI::playSparrowTutorial(CancellationToken inToken)
{
    const InputLock lock;
    // The location monitor rests until both guides are over.
    const DisableScope quiet(m_serviceLocator->Get<ILocationMonitor>());
    // The guides wait for the bar to be faded in. Input is locked meanwhile, so the player can't
    // bring it in himself.
    co_await WaitUntil([view = m_topUIView] { return view->IsDisplayed(); }, inToken);
    co_await model().PlayTutorial(GuideNo::WALK_EGG_HATCHABLE, inToken);
    co_await model().PlayTutorial(GuideNo::WALK_EGG_SPENT, inToken);
}

Task<> TopUI::clickSparrow(CancellationToken inToken)
{
    // Held across the wait below, so both tests look at the same record even if the model takes a
    // new one meanwhile.
    const Shared<const SparrowData> companion = model().Data().SparrowData();
    if (companion->IsSparrow())
        co_await m_topSparrow->OnSparrowClicked(inToken);
    // An egg that can hatch ends here: it answers to a hold, not to a click.
    if (!companion->IsEggUnhatchable())
        co_return;
    const RehatchableItemResult result = co_await m_topSparrow->OnRehatchable(inToken);
    if (result == RehatchableItemResult::Purchase)
        goToShop();
    else if (result == RehatchableItemResult::DateChange)
        tellDateChange();
}

void TopUI::goToShop() { model().LoadScene(MorvekScene::Shop, Make<ShopSceneArguments>(true)); }

void TopUI::Dispose()
{
    // Cancelled first, so that no task goes on working with parts that are being disposed.
    m_tokenSource.Cancel();
    if (m_secretaryContents)
        m_secretaryContents->Dispose();
    if (m_topSparrow)
        m_topSparrow->Dispose();
}

}
