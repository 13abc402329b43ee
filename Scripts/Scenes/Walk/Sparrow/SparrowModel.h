/*
 * Keeps the hatched sparrow and its hatching effect together with the loader that holds their
 * templates. The parents come from the caller, and the tokens passed in are joined with one that
 * Dispose cancels.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

namespace Morvek {

class OneShotAnimator;
class SparrowAnimator;

// The hatched sparrow in the top bar, and the effect of its hatching: at most one of each.
class SparrowModel final : public Counted, public IDisposable {
public:
    // Null until CreateSparrowGO has finished, and again after DestroySparrowGO.
    const Ref<Morvek::SparrowAnimator>& SparrowAnimator() const { return m_sparrowAnimator; }

    Task<> CreateSparrowGO(int inSparrowId, Ref<GameObject> inParent, CancellationToken inToken);
    Task<> CreateHatchableEffectAnimator(Ref<GameObject> inParentGO, CancellationToken inToken);
    Task<> PlayHatchableEffect(CancellationToken inToken);
    void DestroyHatchableEffect();
    void DestroySparrowGO();
    void Dispose() override;

private:
    CancellationSource m_tokenSource;
    WalkEffectLoader m_templates;
    // Names the template to unload; invalid while there is no sparrow.
    int m_sparrowId = WalkConstants::INVALID_SPARROW_ID;
    Ref<GameObject> m_sparrowGO;
    Ref<Morvek::SparrowAnimator> m_sparrowAnimator;
    Ref<OneShotAnimator> m_sparrowEffectAnimator;
};

}
