#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class OneShotAnimator;
class SparrowAnimator;

// The sparrow that flies across the map with a pin.
class PinSparrowModel final : public Counted, public IDisposable {
public:
    explicit PinSparrowModel(Shared<IServiceLocator> inServiceLocator) : m_serviceLocator(inServiceLocator) { }
    void Dispose() override { m_tokenSource.Cancel(); }

    // Its disappearance has an effect of its own, which stays where the pin is.
    Task<> CreateSparrowObj(int inSparrowId, Ref<RectTransform> inParent, Ref<GameObject> inEffectParent,
                            CancellationToken inToken);
    void DestroySparrowObj();
    Task<> PlayAnimFadeIn(CancellationToken inToken);
    void PlayAnimFlying();
    Task<> PlayAnimFadeOut(CancellationToken inToken);

private:
    Shared<IServiceLocator> m_serviceLocator;
    CancellationSource m_tokenSource;
    WalkEffectLoader m_templates;
    int m_sparrowId = 0;
    Ref<GameObject> m_sparrowObjGO;
    Ref<SparrowAnimator> m_sparrowAnimator;
    Ref<OneShotAnimator> m_sparrowEffectAnimator;
};

}
