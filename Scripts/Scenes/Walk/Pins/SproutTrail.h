#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Pins/PinActionObjects.h"
#include "Scripts/Scenes/Walk/Pins/PinAnimationParameters.h"

namespace Morvek {

class FieldLine;
class PinView;
class SproutView;

// The sprouts along the line between two pins, whose lights fly into the newer one.
class SproutTrail final : public Counted {
public:
    SproutTrail(Shared<IServiceLocator> inServiceLocator, Shared<PinActionObjects> inObjects,
                const SproutAnimationParameter& inParameter, Ref<SproutView> inPrefab, Ref<PinView> inPin)
        : m_serviceLocator(inServiceLocator), m_objects(inObjects), m_parameter(inParameter), m_prefab(inPrefab),
          m_pin(inPin)
    {
    }

    // One after another, to both sides in turn; the line fades with the last ones.
    Task<> Plant(Vec2 inStart, Vec2 inEnd, Ref<FieldLine> inLine, CancellationToken inToken);
    Task<> TurnIntoLight(CancellationToken inToken);
    Task<> GatherLight(CancellationToken inToken);

private:
    void createSprout(Vec2 inPosition);
    Shared<Tween> lightOf(SproutView& inSprout);

    Shared<IServiceLocator> m_serviceLocator;
    Shared<PinActionObjects> m_objects;
    const SproutAnimationParameter m_parameter;
    Ref<SproutView> m_prefab;
    Ref<PinView> m_pin;
    std::vector<Ref<SproutView>> m_sprouts;
};

}
