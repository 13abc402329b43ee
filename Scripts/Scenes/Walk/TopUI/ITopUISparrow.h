#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class IServiceLocator;

enum class RehatchableItemResult { Success, Failure, Purchase, DateChange };

// The sparrow's place in the top bar, as those see it who place pins.
class ITopUISparrow {
public:
    virtual ~ITopUISparrow() = default;
    virtual void SetActive(bool inIsActive) = 0;
    virtual Task<> CreateBackToEggEffect(CancellationToken inToken) = 0;
    virtual Task<> PlayBackToEgg(CancellationToken inToken) = 0;
    virtual void DestroyBackToEggEffect() = 0;
    virtual void SkipBackToEgg() = 0;
};

// The same as the top bar holds it.
class ITopUISparrowSlot : public ITopUISparrow {
public:
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator) = 0;
    virtual Task<> LoadAsset(CancellationToken inToken) = 0;
    virtual Task<> SetSparrow(CancellationToken inToken) = 0; // or its egg
    virtual Task<> SetupEgg(CancellationToken inToken) = 0;
    virtual const Observable<Unit>& OnPressObservable() const = 0; // the egg was held long enough
    virtual const Observable<Unit>& OnClickObservable() const = 0;
    virtual Task<> OnSparrowHatchable(CancellationToken inToken) = 0;
    virtual Task<> OnSparrowClicked(CancellationToken inToken) = 0;
    virtual Task<RehatchableItemResult> OnRehatchable(CancellationToken inToken) = 0;
    virtual void OnLongPressCancel(bool inIsResetHatchAnime) = 0;
    virtual void SetButtonInteractable(bool inIsInteractable) = 0;
    virtual void Dispose() = 0;
};

}
