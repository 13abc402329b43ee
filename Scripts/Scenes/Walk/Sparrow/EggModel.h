/*
 * Declares the owner of the egg's effects, apart from the component that shows the egg. Callers
 * create an effect, play it and destroy it, and Dispose does the last for whatever is left. The
 * model is counted by reference and holds no parent object: each create call is given one.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

namespace Morvek {

class BackToEggAnimator;
class HatchableAnimator;
class RehatchableAnimator;

// The egg's effects: at most one of each kind, loaded when it is made and given back when it goes.
class EggModel final : public Counted, public IDisposable {
public:
    bool IsHatchable() const; // its effect shows so
    const Observable<Unit>& OnPlayRehatchableSeObservable() const { return m_onPlayRehatchableSeSubject; }

    Task<> CreateHatchableEffect(Ref<GameObject> inParentGO, CancellationToken inToken); // keeps one that is there
    // Replaces one that is there and leaves the new one standing by.
    Task<> CreateRehatchableEffect(Ref<GameObject> inParentGO, CancellationToken inToken);
    Task<> CreateBackToEggEffect(Ref<GameObject> inParentGO, CancellationToken inToken);

    // This and PlayPressing do nothing without the effect.
    void PlayHatchable();
    void PlayPressing();
    Task<> PlayRehatchableEffect(CancellationToken inToken);
    // Runs first; one of the two below then ends the same animation.
    Task<> PlayBackToEggEffect(CancellationToken inToken);
    Task<> PlayToHatchableEffect(CancellationToken inToken);
    Task<> PlayToUnhatchableEffect(CancellationToken inToken);

    void DestroyHatchableEffect();
    void DestroyRehatchableEffect();
    void DestroyBackToEggEffect();
    void Dispose() override;

private:
    // Gives back the clone, which the caller must keep by its animator to be able to destroy it.
    Task<Ref<GameObject>> create(std::string inName, Ref<GameObject> inParentGO, CancellationToken inToken);

    CancellationSource m_tokenSource;
    // Each successful load here is matched by an unload when its effect is destroyed.
    WalkEffectLoader m_templates;
    // Null while there is no such effect, as with the two below; that is how the destroying
    // methods know what to give back.
    Ref<HatchableAnimator> m_hatchableAnimator;
    Ref<RehatchableAnimator> m_rehatchableAnimator;
    Ref<BackToEggAnimator> m_backToEggAnimator;
    Subject<> m_onPlayRehatchableSeSubject;
};

}
