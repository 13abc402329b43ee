#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

struct TransferLightEffectArguments {
    Ref<RectTransform> PieceIconContentRect; // goes to the other square; it has the same parent as the squares
    Ref<RectTransform> HorseRect;            // is drawn up into the light
    Ref<RectTransform> TransStartSquareRect, TransEndSquareRect;
};

// A column of light that carries the party from one square to another, once.
// View: Events/Common/QuestMap/Transfer/TransferLight.
class TransferLight final : public Component {
    COMPONENT(TransferLight, Component)
public:
    void Initialize(TransferLightEffectArguments inArguments) { m_arguments = std::move(inArguments); }
    // The action, which may be none, runs while the party is gone from the one square and not yet seen on the other.
    // Done when this has destroyed itself.
    Task<> PlayTransEffect(std::function<void()> inOnMoved, CancellationToken inToken);

private:
    Task<> takeUp(CancellationToken inToken);
    Task<> setDown(CancellationToken inToken);
    RectTransform& placeLightOn(const RectTransform& inSquare);

    Ref<Image> m_transLightImage; // begins without size
    Ref<AudioClip> m_transferStartSE, m_transferEndSE;

    TransferLightEffectArguments m_arguments;
};

}
