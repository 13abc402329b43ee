/*
 * Sends banners along the battlefront at a fixed interval. Initialize first spreads some over the
 * whole way, then a task starts a new one from the beginning after each interval. A banner hides
 * itself at the end of its animation and signals it, which puts it back into the pool for the next
 * start.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidServerLabelController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/SpriteRenderer.h"

namespace Morvek {

VIEW(RaidServerLabel, m_serverNameSpriteArray, m_animator)
VIEW(RaidServerLabelController, m_labelSpawnInterval, m_labelSprites, m_serverNamePrefab, m_serverLabelRootGO)

namespace {
constexpr const char* JOURNEY = "Play";
constexpr const char* CLIP = "play";
}

void RaidServerLabel::SetSprite(Ref<Sprite> inServerNameSprite)
{
    for (const Ref<SpriteRenderer>& display : m_serverNameSpriteArray)
        display->SetSprite(inServerNameSprite);
}

float RaidServerLabel::AnimationSeconds() const { return m_animator->FindClip(CLIP)->Length(); }

void RaidServerLabel::ActivatePlayAnimation(float inNormalizedTime)
{
    GetGameObject().SetActive(true);
    m_animator->Play(JOURNEY, 0, inNormalizedTime);
    play(DestroyToken()).Forget();
}

Task<> RaidServerLabel::play(CancellationToken inToken)
{
    co_await WaitUntil([this] { return m_animator->GetCurrentState().normalizedTime >= 1; }, inToken);
    GetGameObject().SetActive(false);
    // Sent after hiding, so what returns to the pool is already inactive and can be started again
    // at once.
    m_animationEndSubject.Send();
}

void RaidServerLabelController::Initialize()
{
    const float length = m_serverNamePrefab->AnimationSeconds();
    // Fills the way as if banners had been passing for a while. With a length of 9 and an interval
    // of 3 they start at 1, 2/3 and 1/3, and the first regular one follows 3 seconds later at the
    // same spacing. The interval must be above 0 for the loop to end.
    for (float second = 0; second < length; second += m_labelSpawnInterval)
        generateServerNameObject(1 - second / length);
    spawnLabels(DestroyToken()).Forget();
}

Task<> RaidServerLabelController::spawnLabels(CancellationToken inToken)
{
    while (true) {
        co_await Delay(m_labelSpawnInterval, inToken);
        generateServerNameObject(0);
    }
}

void RaidServerLabelController::generateServerNameObject(float inNormalizedTime)
{
    if (m_labelPool.empty()) {
        const Ref<RaidServerLabel> made = &Clone(*m_serverNamePrefab, m_serverLabelRootGO.Get());
        // Subscribed once, when the banner is made; the same subscription returns it after every
        // later run. A new banner also goes through the pool, so the code below handles both cases
        // alike.
        answer(made->OnAnimationFinishedAsObservable(), [this, made] { m_labelPool.push_back(made); });
        m_labelPool.push_back(made);
    }
    const Ref<RaidServerLabel> label = m_labelPool.back();
    m_labelPool.pop_back();
    // The index keeps counting and the remainder wraps it: three sprites come as 0, 1, 2, 0. There
    // must be at least one sprite.
    label->SetSprite(m_labelSprites.at(m_currentSpriteIndex++ % m_labelSprites.size()));
    label->ActivatePlayAnimation(inNormalizedTime);
}

}
