/*
 * Declares the secretary's part of the top screen, which callers use through ITopUISecretary.
 * Initialize prepares the message box and comes before the first message.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/TopUI/ISecretaryContents.h"

namespace Engine {
class Button;
class Graphic;
class Image;
}

namespace Morvek {

class SecretaryMessage;

class SecretaryContents final : public Component, public ITopUISecretary {
    COMPONENT(SecretaryContents, Component)
public:
    void Initialize(bool inCanClickSecretary) override;
    Task<> SetSecretary(int inSwordId, CancellationToken inToken) override;
    Task<> PlayMessage(RVoice inVoice, CancellationToken inToken) override;
    void SetActive(bool inIsActive) override;
    void ToggleButtonInteractable(bool inIsInteractable) override;
    const Observable<Unit>& OnClickObservable() const override;
    // This reaches only the load in SetSecretary. A message in progress ends through its caller's
    // token or with its box.
    void Dispose() override { m_tokenSource.Cancel(); }

private:
    Ref<SecretaryMessage> m_messageContents;
    Ref<Button> m_button;
    Ref<Image> m_sdImage;
    Ref<Graphic> m_buttonContentsImage; // takes the taps
    // Once cancelled it stays so, and a later SetSecretary would be cancelled too.
    CancellationSource m_tokenSource;
};

}
