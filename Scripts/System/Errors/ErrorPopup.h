#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class ErrorPopupViewer;

// The system's own popup, above the input wall: for failures, questions of the transport and notices. It shows one
// message at a time; a new one takes the place of the old.
class ErrorPopup final : public Component {
    COMPONENT(ErrorPopup, Component)
public:
    enum class Type { Common, Retry, Notice, CacheClear };

    // Returns the number of this message, with which it can be hidden without touching a later one.
    int Setup(std::string_view inMessage, Type inType);
    void Enable();
    void Disable();
    void Disable(int inMessageNumber);
    bool IsActive() const;
    const Observable<Unit>& Hidden() const { return m_hidden; }

    void SetRetryButtonOnClick(std::function<void()> inHandler);
    // The button restarts the game, and then calls the handler, if any. Each new message forgets it.
    void SetReturnButtonOnClick(std::function<void()> inExtraHandler = {});

protected:
    void onDisable() override;

private:
    Ref<ErrorPopupViewer> m_errorViewer;
    int m_messageNumber = 0;
    Subject<> m_hidden;
};

}
