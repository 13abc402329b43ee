#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class SpriteRenderer;
}

namespace Morvek {

// The banner of one castle, on its way along the battlefront.
class RaidServerLabel final : public Component {
    COMPONENT(RaidServerLabel, Component)
public:
    void SetSprite(Ref<Sprite> inServerNameSprite);
    void ActivatePlayAnimation(float inNormalizedTime); // from there on; 0 is the beginning
    float AnimationSeconds() const;
    const Observable<Unit>& OnAnimationFinishedAsObservable() const { return m_animationEndSubject; }

private:
    Task<> play(CancellationToken inToken);

    std::vector<Ref<SpriteRenderer>> m_serverNameSpriteArray; // the banner, and its shadow
    Ref<Animator> m_animator;
    Subject<> m_animationEndSubject;
};

// The banners of the castles that fight together pass by without end. Those that have gone come again.
class RaidServerLabelController final : public Component {
    COMPONENT(RaidServerLabelController, Component)
public:
    void Initialize();

private:
    void generateServerNameObject(float inNormalizedTime);
    Task<> spawnLabels(CancellationToken inToken);

    float m_labelSpawnInterval = 3;
    std::vector<Ref<Sprite>> m_labelSprites;
    Ref<RaidServerLabel> m_serverNamePrefab;
    Ref<GameObject> m_serverLabelRootGO;

    size_t m_currentSpriteIndex = 0;
    std::vector<Ref<RaidServerLabel>> m_labelPool; // those that wait
};

}
