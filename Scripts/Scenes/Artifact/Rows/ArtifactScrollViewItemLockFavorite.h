#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"

namespace Engine {
class AudioClip;
class Button;
}

namespace Morvek {

// The lock of an artifact. The server chooses the next state; giving up a favourite asks first.
class ArtifactScrollViewItemLockFavorite final : public Component {
    COMPONENT(ArtifactScrollViewItemLockFavorite, Component)

public:
    void SetCanShowLock(Shared<ArtifactData> inArtifact);
    // When the artifact's record has the new state.
    const Observable<Unit>& OnUpdateLockObservable() const { return m_onUpdateLockSubject; }

private:
    void awake() override;
    Task<> changeProtection(CancellationToken inToken);

    Ref<Button> m_button;
    std::vector<Ref<GameObject>> m_stateGOArray; // in the order of the states
    Ref<AudioClip> m_unlockSeClip, m_lockedSeClip, m_lockedWithFavoriteSeClip;
    Shared<ArtifactData> m_artifact;
    Subject<> m_onUpdateLockSubject;
};

}
