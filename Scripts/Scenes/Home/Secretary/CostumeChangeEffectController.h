/*
 * Keeps what the closing call leaves for the opening one, the animator, and what later closings
 * reuse, the prefab and the sound.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class AudioClip;
class GameObject;
}

namespace Morvek {

// The blind behind which the secretary changes.
class CostumeChangeEffectController final : public Counted {
public:
    // Closing gets the blind under this key and opening destroys it by the same key.
    static constexpr const char* CONTENTS_KEY_NAME = "ChangeClothes";
    static constexpr const char* SE_PATH = "Home/ChangeClothes";

    Task<> StartBlinderDownEffect(CancellationToken inToken);
    Task<> StartBlinderUpEffect(CancellationToken inToken); // and takes it away

private:
    Ref<GameObject> m_effectPrefab;
    Ref<Animator> m_effectAnimator;
    Ref<AudioClip> m_se;
};

}
