#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class IShowHideAnimation;

// The screen's layer that a popup lives in: behind the fade between scenes, or in front of it.
enum class PopupCreateLocationType { PreFade = 0, FrontFade = 1 };

// What a popup is given when it opens. Each popup that takes something derives a class of its own.
class AbstractPopupArguments : public Counted { };

// Every popup window. It stands on the outermost object of its view, and PopupManager::Create opens it:
//     onInitialize, onPostInitialize (still out of sight), the show animation, onReady
// and it closes with onClosing, the hide animation and onClose.
class AbstractPopup : public Component {
    COMPONENT(AbstractPopup, Component)
public:
    enum class StatusType { Ready, Opened, Closing, Closed };

    // ---- For the popup manager.
    // Which arguments it takes; false for any other kind.
    virtual bool TakeArguments(Shared<AbstractPopupArguments> inArguments) { return !inArguments; }
    Task<> Initialize(PopupCreateLocationType inPopupCreateLocationType, bool inIsModal,
                      bool inMustBeCloseByClickingBehind, CancellationToken inToken);
    Task<> PostInitialize(CancellationToken inToken);
    Task<> Ready(CancellationToken inToken);

    // ---- For everybody.
    Task<> Close(CancellationToken inToken);
    // Done when the popup has closed, whoever closed it; cancelled when it goes without closing.
    Task<> OnCloseAsync(CancellationToken inToken);
    // Done when the popup that is being opened has closed again.
    static Task<> OpenUntilClosed(Task<Ref<AbstractPopup>> inOpening, CancellationToken inToken);
    // Sent once, while the popup is still there.
    const Observable<Unit>& OnClosedObservable() const { return m_onClosedSubject; }
    // From now on that button closes the popup as its own close button does.
    Subscription AppendCloseButton(Button& inButton);

    bool IsModal() const { return m_isModal; } // with the dimming panel beneath it
    bool MustBeCloseByClickingBehind() const { return m_mustBeCloseByClickingBehind; }
    IShowHideAnimation* ShowHideAnimation() const;
    bool IsOpened() const { return m_status == StatusType::Opened; }
    // Whoever opens it has pushed that on the history. Any other popup keeps the phone's back key from the screen.
    virtual bool IsClosedByGoingBack() const { return false; }

protected:
    virtual void onAwake() { }
    virtual Task<> onInitialize(CancellationToken inToken) { co_return; }
    virtual Task<> onPostInitialize(CancellationToken inToken) { co_return; }
    virtual Task<> onReady(CancellationToken inToken) { co_return; }
    // True keeps the popup open.
    virtual Task<bool> onClosing(bool inIsClosedByCloseButton, CancellationToken inToken) { co_return false; }
    virtual Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) { co_return; }

    void awake() final { onAwake(); }

private:
    void closeByButton();

    OptionalRef<IShowHideAnimation> m_showHideAnimation;
    OptionalRef<Button> m_closeButton;

    Subject<> m_onClosedSubject;
    bool m_isModal = false;
    bool m_mustBeCloseByClickingBehind = false;
    StatusType m_status = StatusType::Ready;
    PopupCreateLocationType m_popupCreateLocationType = PopupCreateLocationType::PreFade;
    bool m_isClosedByCloseButton = false;
};

// A popup that takes arguments. They are none when it is opened without any.
template<class TArgs>
class AbstractPopupWith : public AbstractPopup {
public:
    bool TakeArguments(Shared<AbstractPopupArguments> inArguments) final
    {
        auto* const own = dynamic_cast<TArgs*>(inArguments.Get());
        m_arguments = own;
        return own || !inArguments;
    }

protected:
    virtual Task<> onInitialize(Shared<TArgs> inArguments, CancellationToken inToken) { return {}; }
    Task<> onInitialize(CancellationToken inToken) final { return onInitialize(m_arguments, std::move(inToken)); }

    Shared<TArgs> m_arguments;
};

}
