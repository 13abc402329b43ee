#pragma once

#include "Scripts/Base/Engine.h"

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {
class Animator;
class Image;
}

namespace Morvek {

// The pieces come together; the rarer the artifact, the more splendidly. View: Artifact/CreateEffect.
class ArtifactCreateEffect final : public Component {
    COMPONENT(ArtifactCreateEffect, Component)

public:
    Task<> Play(int inArtifactId, int inRarity, CancellationToken inToken);

private:
    Ref<Animator> m_animator;
    Ref<Image> m_artifactImage;
    std::vector<Ref<GameObject>> m_rarityRootArray; // from rarity 1
};

}
