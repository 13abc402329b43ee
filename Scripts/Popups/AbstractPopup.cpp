#include "Scripts/Popups/AbstractPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Animation/IShowHideAnimation.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractPopup, m_showHideAnimation, m_closeButton)

IShowHideAnimation* AbstractPopup::ShowHideAnimation() const { return m_showHideAnimation.Get(); }

// The flags stand as soon as this is called: the popup manager places the dimming panel by them.
Task<> AbstractPopup::Initialize(PopupCreateLocationType inPopupCreateLocationType, bool inIsModal,
                                 bool inMustBeCloseByClickingBehind, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_popupCreateLocationType = inPopupCreateLocationType; // it may be closed while it is still initialising
    m_isModal = inIsModal;
    m_mustBeCloseByClickingBehind = inMustBeCloseByClickingBehind;
    if (m_closeButton)
        AppendCloseButton(*m_closeButton);
    co_await onInitialize(linked.Token());
    if (m_status == StatusType::Ready) // else it is closing already
        m_status = StatusType::Opened;
}

Task<> AbstractPopup::PostInitialize(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await onPostInitialize(linked.Token());
}

Task<> AbstractPopup::Ready(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await onReady(linked.Token());
}

Subscription AbstractPopup::AppendCloseButton(Button& inButton)
{
    return answer(inButton.Clicked(), &AbstractPopup::closeByButton);
}

void AbstractPopup::closeByButton()
{
    if (m_status == StatusType::Ready)
        return;
    m_isClosedByCloseButton = true;
    Close(DestroyToken()).Forget();
}

Task<> AbstractPopup::Close(CancellationToken inToken)
{
    if (m_status == StatusType::Closing || m_status == StatusType::Closed)
        co_return;
    const CancellationSource linked {inToken, DestroyToken()};
    {
        const InputLock lock; // otherwise "No" and then "Yes", tapped within a frame, would both count
        co_await NextFrame(linked.Token());
    }
    if (m_status == StatusType::Closing || m_status == StatusType::Closed)
        co_return; // somebody else closes it since that frame
    m_status = StatusType::Closing;
    if (co_await onClosing(m_isClosedByCloseButton, linked.Token())) {
        m_status = StatusType::Opened;
        co_return;
    }
    {
        const InputLock lock;
        if (ShowHideAnimation() && GetGameObject().IsActive()) // what was never seen has nothing to play
            co_await ShowHideAnimation()->Hide(linked.Token());
        co_await onClose(m_isClosedByCloseButton, linked.Token());
    }
    m_onClosedSubject.Send();
    m_onClosedSubject.Complete();
    if (const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance(); sceneManager && !IsDestroyed()) {
        const std::string name = GetGameObject().Name();
        if (m_popupCreateLocationType == PopupCreateLocationType::FrontFade)
            sceneManager->DestroyFrontFadeContents(name);
        else
            sceneManager->DestroyPreFadeContents(name);
    }
    m_status = StatusType::Closed;
}

Task<> AbstractPopup::OnCloseAsync(CancellationToken inToken)
{
    if (m_status == StatusType::Closed)
        co_return;
    const CancellationSource linked {inToken, DestroyToken()};
    // The stream's value comes first, then its completion, which is what ends the wait.
    const TaskSource<> closed;
    Subscription subscription = m_onClosedSubject.SubscribeUnowned([](const Unit&) {}, [closed] { closed.Set(); });
    const auto registration = linked.Token().OnCancel([closed, subscription]() mutable {
        subscription.End();
        closed.Cancel();
    });
    co_await closed.Get();
}

Task<> AbstractPopup::OpenUntilClosed(Task<Ref<AbstractPopup>> inOpening, CancellationToken inToken)
{
    const Ref<AbstractPopup> popup = co_await inOpening;
    co_await popup->OnCloseAsync(inToken);
}

}
