#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Morvek {

// The little figure of the secretary on the walk, and what he says there.
class ISecretaryContents {
public:
    virtual ~ISecretaryContents() = default;
    virtual void SetActive(bool inIsActive) = 0;
    virtual Task<> PlayMessage(RVoice inVoice, CancellationToken inToken) = 0; // done when the player has read it
};

// The same as the top bar holds it.
class ITopUISecretary : public ISecretaryContents {
public:
    virtual void Initialize(bool inCanClickSecretary) = 0;
    virtual Task<> SetSecretary(int inSwordId, CancellationToken inToken) = 0;
    virtual const Observable<Unit>& OnClickObservable() const = 0;
    virtual void ToggleButtonInteractable(bool inIsInteractable) = 0;
    virtual void Dispose() = 0;
};

}
