/*
 * Runs the sparrow's slot in the top bar: it reads the companion's state from the model and makes
 * the egg, the sparrow and the button follow it. Initialize must come first, as it creates the
 * model the other steps use. SetSparrow or SetupEgg lays out the slot; presses and clicks go out
 * through the observables, and the hatching, the jump and the waking of a spent egg are started
 * from outside. After a carried pin, PlayBackToEgg or the unanimated SkipBackToEgg brings back the
 * egg.
 */
#include "Scripts/Scenes/Walk/Sparrow/TopUISparrow.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Walk/Location/DisableScope.h"
#include "Scripts/Scenes/Walk/Sparrow/EggContents.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowContents.h"
#include "Scripts/Scenes/Walk/Sparrow/TopUISparrowView.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW(TopUISparrow, m_view, m_egg, m_sparrow)

void TopUISparrow::awake()
{
    WalkSparrowButtonComponent& button = m_view->Button();
    answer(button.OnBeginPressObservable(), &TopUISparrow::playBeginPress);
    answer(button.OnLongPressCancelObservable(), &TopUISparrow::OnLongPressCancel);
    answer(m_sparrow->OnHatchableJumpObservable(), &TopUISparrow::onHatchableJump);
    answer(m_egg->OnPlayRehatchableSeObservable(), [this] { m_model->PlaySparrowSe(WalkSeType::EggRehatchable); });
}

void TopUISparrow::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    m_model = Make<TopUISparrowModel>(inServiceLocator);
}

void TopUISparrow::update()
{
    const bool isInBackground = Phone::Current().isInBackground;
    // Acts on a change in either direction. Going from false to true, exchange returns false,
    // which differs from true, so a press is given up; in the next frame true meets true and
    // nothing happens. m_model is null until Initialize.
    if (std::exchange(m_isInBackground, isInBackground) != isInBackground && m_model && m_isPausePressCancelEnabled)
        OnLongPressCancel(false);
}

const Observable<Unit>& TopUISparrow::OnPressObservable() const { return m_view->Button().OnPressObservable(); }
const Observable<Unit>& TopUISparrow::OnClickObservable() const { return m_view->Button().OnClickObservable(); }

Task<> TopUISparrow::LoadAsset(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->LoadAsset(linked.Token());
}

void TopUISparrow::Dispose()
{
    m_view->Button().Reset();
    if (m_model) // the walk has begun
        m_model->Dispose();
    m_sparrow->Dispose();
    m_egg->Dispose();
}

// ---- What is seen.

Task<> TopUISparrow::SetSparrow(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const InputLock lock;
    const Shared<const SparrowData> companion = m_model->SparrowData();
    // Whatever is not a hatched sparrow is laid out by SetupEgg, which also sets the button.
    if (!companion->IsSparrow()) {
        co_await SetupEgg(linked.Token());
        co_return;
    }
    m_egg->SetActive(false);
    m_view->SetCarryoverActive(companion->IsItemCarryover);
    co_await m_sparrow->Set(companion, linked.Token());
    m_view->SetButtonHover(true);
    // Comes after the load, so the button gets its mode only when the sparrow is there.
    m_view->Button().SetMode(m_model->GetButtonMode());
}

Task<> TopUISparrow::SetupEgg(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const InputLock lock;
    const Shared<const SparrowData> companion = m_model->SparrowData();
    // Can be called directly as well as from SetSparrow, so it checks for itself that the slot is
    // on and holds no sparrow.
    if (!GetGameObject().IsActiveSelf() || companion->IsSparrow())
        co_return;
    m_view->SetCarryoverActive(companion->IsItemCarryover);
    m_sparrow->DestroySparrow();
    // Awaited before Set, so that the effect exists when the egg is laid out.
    if (companion->IsUnavailable() || companion->IsEggHatchable())
        co_await m_egg->CreateHatchableEffect(linked.Token());
    m_egg->Set(*companion);
    m_view->SetButtonHover(false);
    m_view->Button().SetMode(m_model->GetButtonMode());
}

void TopUISparrow::SetActive(bool inIsActive)
{
    // A press cannot go on in a hidden slot, so it is given up first.
    OnLongPressCancel(false);
    GetGameObject().SetActive(inIsActive);
}

void TopUISparrow::SetButtonInteractable(bool inIsInteractable)
{
    OnLongPressCancel(false);
    // Turning it on asks the model again: an egg ready to hatch gets Press, a sparrow gets Click.
    m_view->Button().SetMode(inIsInteractable ? m_model->GetButtonMode() : SparrowButtonMode::Inactive);
}

// ---- What the player does.

void TopUISparrow::playBeginPress()
{
    // A press on a sparrow or a spent egg has no sound or motion of its own here.
    if (!m_model->SparrowData()->IsEggHatchable())
        return;
    m_model->PlaySparrowSe(WalkSeType::EggPressing);
    m_egg->PlayPressing();
}

void TopUISparrow::onHatchableJump()
{
    if (m_model->CanPlaySe(WalkSeType::EggSparrowJumpLanding))
        m_model->PlaySparrowSe(WalkSeType::EggSparrowJumpLanding);
}

void TopUISparrow::OnLongPressCancel(bool inIsResetHatchAnime)
{
    // An egg ready to hatch goes on even when nothing is held, so that its motion and the button
    // are put back after a press has ended.
    if (!m_view->Button().IsPressing() && !m_model->SparrowData()->IsEggHatchable())
        return;
    // With false, an egg that already reports IsHatchable is not started over; with true it is.
    if (inIsResetHatchAnime || !m_egg->IsHatchable())
        m_egg->PlayHatchable();
    m_model->StopEggPressingSe();
    m_view->Button().Reset();
}

Task<> TopUISparrow::OnSparrowClicked(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_sparrow->PlayJump(linked.Token());
}

Task<> TopUISparrow::OnSparrowHatchable(CancellationToken inToken)
{
    if (!m_model->SparrowData()->IsEggHatchable())
        co_return;
    const CancellationSource linked {inToken, DestroyToken()};
    // Keeps update from cancelling while the hatch is decided and played. The lambda's Shared
    // keeps the component alive as long as the scope holds it.
    const auto steady =
        ToggleScope::Off([self = Shared(this)](bool isOn) { self->m_isPausePressCancelEnabled = isOn; });
    // Blocks a second press while the popup is open or the hatch is under way.
    m_view->Button().SetMode(SparrowButtonMode::Inactive);
    const bool isWanted = co_await checkExecuteHatch(linked.Token());
    if (isWanted) {
        co_await onSparrowHatchable(linked.Token());
    } else {
        // After a refusal the egg can be held again, and its pressing sound and motion are put
        // back.
        m_view->Button().SetMode(m_model->GetButtonMode());
        OnLongPressCancel(false);
    }
    // Hover goes with a hatched sparrow, as in SetSparrow; a refused egg has none.
    m_view->SetButtonHover(isWanted);
}

// Without a pin left it would have nothing to carry today.
Task<bool> TopUISparrow::checkExecuteHatch(CancellationToken inToken)
{
    // With a pin left, || stops there and no popup opens; with none, the player's answer decides.
    co_return m_model->HasRemainingPin() || co_await m_model->OpenHatchConfirmPopup(inToken);
}

Task<> TopUISparrow::onSparrowHatchable(CancellationToken inToken)
{
    // Asked again, since the companion may have changed while the popup was open.
    if (!m_model->SparrowData()->IsEggHatchable())
        co_return;
    const DisableScope quiet(m_model->ServiceLocator()->Get<ILocationMonitor>());
    const InputLock lock;
    co_await m_model->Hatch(inToken);
    m_view->SetCarryoverActive(m_model->SparrowData()->IsItemCarryover);
    // The id is read after Hatch has finished. The egg stays until bird and effect are both there,
    // so that loading does not leave the slot empty.
    co_await WhenAll({m_sparrow->CreateSparrow(m_model->SparrowData()->SparrowId, inToken),
                      m_sparrow->CreateHatchableEffect(inToken)});
    m_egg->SetActive(false);
    m_egg->DestroyHatchableEffect();
    // Bird and effect play together, and the effect is removed only when both are done.
    co_await WhenAll({m_sparrow->PlayHatchable(inToken), m_sparrow->PlayHatchableEffect(inToken)});
    m_sparrow->DestroyHatchableEffect();
    co_await m_model->PlayTutorial(inToken);
    // OnSparrowHatchable left the button Inactive; it comes back after the tutorial.
    m_view->Button().SetMode(m_model->GetButtonMode());
}

Task<RehatchableItemResult> TopUISparrow::OnRehatchable(CancellationToken inToken)
{
    const DisableScope quiet(m_model->ServiceLocator()->Get<ILocationMonitor>());
    const CancellationSource linked {inToken, DestroyToken()};
    const WalkItemUsePopup::Result answer = co_await m_model->OpenRehatchableItemPopup(linked.Token());
    // Without Use, no request is sent. Purchase is passed on to the caller as such, and other
    // answers count as Failure.
    if (answer != WalkItemUsePopup::Result::Use)
        co_return answer == WalkItemUsePopup::Result::Purchase ? RehatchableItemResult::Purchase
                                                               : RehatchableItemResult::Failure;
    const RehatchableItemResult result =
        TopUISparrowModel::CheckRehatchableResponse(co_await m_model->SendRehatchable(linked.Token()));
    // Other results go back to the caller with the slot as it was.
    if (result == RehatchableItemResult::Success)
        co_await playRehatchable(linked.Token());
    co_return result;
}

Task<> TopUISparrow::playRehatchable(CancellationToken inToken)
{
    const InputLock lock;
    m_view->SetCarryoverActive(m_model->SparrowData()->IsItemCarryover);
    co_await m_egg->CreateRehatchableEffect(inToken);
    co_await m_egg->PlayRehatchable(inToken);
    // Loaded before PlayHatchable, while the waking effect stays until the egg has its new motion.
    co_await m_egg->CreateHatchableEffect(inToken);
    m_egg->PlayHatchable();
    m_egg->DestroyRehatchableEffect();
    m_view->SetButtonHover(false);
    m_view->Button().SetMode(SparrowButtonMode::Press);
}

// ---- The sparrow has carried a pin. The server's reply has made an egg of it already.

Task<> TopUISparrow::CreateBackToEggEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_egg->CreateBackToEggEffect(linked.Token());
}

Task<> TopUISparrow::PlayBackToEgg(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const auto steady =
        ToggleScope::Off([self = Shared(this)](bool isOn) { self->m_isPausePressCancelEnabled = isOn; });
    const Shared<const SparrowData> companion = m_model->SparrowData();
    m_view->SetCarryoverActive(companion->IsItemCarryover);
    // The egg's part is switched on before the sparrow goes, with the egg itself held back until
    // the animation is over.
    m_egg->SetActive(true);
    m_egg->SetEggActive(false, true);
    m_sparrow->DestroySparrow();
    m_model->PlaySparrowSe(WalkSeType::EggSparrowEggReturn);
    co_await m_egg->PlayBackToEgg(companion->IsEggHatchable(), linked.Token());
    if (companion->IsEggHatchable())
        co_await m_egg->CreateHatchableEffect(linked.Token());
    m_view->SetButtonHover(false);
    m_egg->SetEggActive(true, companion->IsEggHatchable()); // the effect of one that can hatch is unseen yet
    m_egg->DestroyBackToEggEffect();
}

void TopUISparrow::DestroyBackToEggEffect() { m_egg->DestroyBackToEggEffect(); }

void TopUISparrow::SkipBackToEgg()
{
    const Shared<const SparrowData> companion = m_model->SparrowData();
    m_view->SetCarryoverActive(companion->IsItemCarryover);
    m_sparrow->DestroySparrow(); // still there when the carry was skipped
    // Lays out the egg directly, so there is no animation to wait for.
    m_egg->Set(*companion);
    m_view->SetButtonHover(false);
    m_view->Button().SetMode(m_model->GetButtonMode());
}

}
