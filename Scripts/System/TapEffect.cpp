/*
 * Starts a particle effect where the screen is pressed. Each frame update looks for new touches
 * and hands their place to play, which runs on by itself, so effects can overlap. SetIsEffect
 * stops new ones.
 */
#include "Scripts/System/TapEffect.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/ParticleSystem.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(TapEffect, m_prefabGO, m_parentGO)

namespace {

constexpr std::array NO_EFFECT_SCENE_LIST {SceneData::SCENE_WALK, SceneData::SCENE_PORTRAIT};

}

void TapEffect::SetIsEffect(bool inIsPlayEffect, bool inForceDestroy)
{
    m_isPlayEffect = inIsPlayEffect;
    // Without force, running effects play to their end.
    if (inIsPlayEffect || !inForceDestroy)
        return;
    for (GameObject* effect : m_parentGO->Children())
        Destroy(effect);
}

void TapEffect::update()
{
    if (!m_isPlayEffect)
        return;
    for (const EventSystem::Touch& touch : EventSystem::Touches()) {
        // A second finger, with pointer 1, starts nothing.
        const bool isFirstFinger = touch.pointer <= 0;
        if (isFirstFinger && touch.phase == EventSystem::Touch::Phase::Began
            && !Contains(NO_EFFECT_SCENE_LIST, Scenes::CurrentName()))
            play(touch.position).Forget();
    }
}

Task<> TapEffect::play(Vec2 inPixel)
{
    const Ref<GameObject> effect = &ObjectUtil::InstantiatePrefabToObject(*m_prefabGO, *m_parentGO, false);
    // The effect is a child of the parent, so the pixel is converted to the parent's coordinates.
    const Vec2 place = Canvas::PointIn(m_parentGO->GetRectTransform(), inPixel);
    TransformExtensions::SetLocalPosXY(effect->GetTransform(), place.x, place.y);
    // SetIsEffect may destroy the effect meanwhile, so that is tested before its particles are
    // asked.
    co_await WaitUntil([effect] { return !effect || !effect->GetComponentInChildren<ParticleSystem>()->IsAlive(); },
                       DestroyToken());
    Destroy(effect);
}

}
