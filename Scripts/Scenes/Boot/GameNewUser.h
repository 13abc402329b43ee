#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Button;
class Text;
}

namespace Morvek {

class CommonPopupController;
class MorvekButton;
enum class InformationPage;

// What a device without an account shows: begin anew, or bring a castle from another device.
class GameNewUser final : public Component {
    COMPONENT(GameNewUser, Component)
public:
    void Initialize();
    // Sends the screen's cancellation token once, when there is an account to log in with.
    const Observable<CancellationToken>& OnGameStartObservable() const { return m_onGameStartSubject; }

private:
    Task<> askForNewGame(CancellationToken inToken);
    Task<> startGame(Shared<CommonPopupController> inDialog, CancellationToken inToken);
    Task<bool> createGuestAccount(CancellationToken inToken);
    void openInformation(InformationPage inPage);

    Ref<MorvekButton> m_gameStartButton;
    Ref<MorvekButton> m_dataTransferButton;
    Ref<Button> m_contactButton;
    Ref<AudioClip> m_startBgm;
    Ref<Text> m_copyrightText;
    Subject<CancellationToken> m_onGameStartSubject;
};

}
