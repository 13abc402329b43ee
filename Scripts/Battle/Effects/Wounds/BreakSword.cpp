/*
 * Breaks a picture into falling shards. BreakSword clones a rig that draws the figure into a
 * texture, hands that texture to the shards of BreakEffectBehaviour and starts the graph. From
 * there the animation drives the rest: clips call Run and StartEffect, and a state behaviour
 * starts the shattering and removes the shards. The rig has to live as long as the shards show its
 * texture.
 */
#include "Scripts/Battle/Effects/Wounds/BreakSword.h"

#include "Engine/Animation/FallingBody.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/RenderTarget.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Shard.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW_WITH_METHODS(BreakEffectBehaviour, (GravityScale, CharacterMaterial), StartEffect)
VIEW(BreakSwordRender, m_camera, m_content)
VIEW_WITH_METHODS(BreakSword, (Sword, m_breakSwordRenderPrefab), Run)
VIEW(BreakSwordCanvas, BreakVoiceObject, Words, LastWords)

namespace {

constexpr int FADE_STEPS = 15; // one a frame
constexpr float GRAY_SECONDS = 0.7f;
constexpr float MOST_SIDEWAYS_FORCE = 1000, MOST_UPWARD_FORCE = 100;

// Ties the shattering to one state of the graph: the shards start to fall on entry and their whole
// object is destroyed on exit, so the state must last longer than the fall.
struct BreakStateBehaviour final : StateBehaviour {
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        inAnimator.GetComponent<BreakEffectBehaviour>()->BreakEffect();
    }
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        inAnimator.GetComponent<BreakEffectBehaviour>()->BreakFinish();
    }
};

[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<BreakStateBehaviour>("BreakStateBehaviour");
const OnStateEnter<EndCanvas<BreakSword>> END_BREAK {"EndBreakAnimSmb"};

// "Piece12" gives 12. A name without a readable number gives 0 and so falls at the first step.
float numberOf(const FallingBody& inPart)
{
    return Strings::ToFloat(inPart.GetGameObject().Name().substr(std::size("Piece") - 1)).value_or(0);
}

void release(FallingBody& ioPart)
{
    // Waking also marks the shard as released, since shatter picks only from those asleep.
    ioPart.WakeUp();
    ioPart.SetKinematic(false);
    ioPart.AddForce({Random::Range(-MOST_SIDEWAYS_FORCE, MOST_SIDEWAYS_FORCE), Random::Range(0.f, MOST_UPWARD_FORCE)});
}

}

// Has to run once, before SetMainTexture and the routines, which work on the list and the material
// made here.
void BreakEffectBehaviour::Initialize()
{
    // All shards share one copy, so a single Set in fade reaches them all and leaves
    // CharacterMaterial unchanged.
    m_ownMaterial = CharacterMaterial->Copy();
    for (FallingBody* const part : GetGameObject().GetComponentsInChildren<FallingBody>(true)) {
        part->GetComponent<Shard>()->SetMaterial(m_ownMaterial);
        part->Sleep();
        part->SetKinematic(true);
        part->SetGravityScale(GravityScale);
        m_partsArray.emplace_back(part);
    }
}

void BreakEffectBehaviour::onDestroy() { DestroyNow(m_ownMaterial); }

void BreakEffectBehaviour::SetMainTexture(Ref<Texture> inTexture)
{
    for (const Ref<FallingBody>& part : m_partsArray)
        part->GetComponent<Shard>()->SetTexture(inTexture);
}

void BreakEffectBehaviour::Run() { GetComponent<Animator>()->SetTrigger("Start"); }
void BreakEffectBehaviour::BreakFinish() { Destroy(&GetGameObject()); }

Routine BreakEffectBehaviour::fadeToWhite()
{
    co_yield Routine::Inner(fade("_Gray"));
    co_yield Routine::Seconds(GRAY_SECONDS);
    co_yield Routine::Inner(fade("_White"));
}

Routine BreakEffectBehaviour::fade(const char* inParameter)
{
    // Both ends are included: 16 frames, from 0/15 to 15/15. The fade is counted in frames, so its
    // length follows the frame rate.
    for (int step = 0; step <= FADE_STEPS; ++step) {
        m_ownMaterial->Set(inParameter, float(step) / FADE_STEPS);
        co_yield Routine::Frame();
    }
}

Routine BreakEffectBehaviour::shatter()
{
    const auto isAsleep = [](const Ref<FallingBody>& part) { return part->IsSleeping(); };
    for (float level = 0; std::ranges::any_of(m_partsArray, isAsleep);) {
        // The level rises by the number of shards in BREAK_SECOND. With 24 shards that is 20 a
        // second, so "Piece12" falls after about 0.6 seconds. It goes on rising while a shard
        // sleeps, so numbers above the count get their turn too.
        level += Time::Delta() * float(m_partsArray.size()) / BREAK_SECOND;
        for (const Ref<FallingBody>& part : m_partsArray) {
            if (part->IsSleeping() && numberOf(*part) <= level)
                release(*part);
        }
        co_yield Routine::Frame();
    }
}

Ref<Texture> BreakSwordRender::InitBreakSwordRender(const BattleFigure& inFigure)
{
    // The figure needs the rig's layer, or the rig's camera would not draw it into the texture.
    inFigure.PlaceIn(*m_content).GetGameObject().SetLayer(Layers::Find(LAYER));
    return m_camera->Target().Get();
}

Task<> BreakSword::InitializeBreak(BattleFigure inFigure, float inTalkTime, CancellationToken inToken)
{
    // A second run first drops the rig of the one before.
    DestroyRenderTexture();
    m_breakSwordRender = &Clone(*m_breakSwordRenderPrefab);
    Sword->GetGameObject().SetActive(true);
    Sword->Initialize();
    Sword->SetMainTexture(m_breakSwordRender->GetComponent<BreakSwordRender>()->InitBreakSwordRender(inFigure));
    GetComponent<Animator>()->SetTrigger("Start");
    // With voices turned off there is nothing to hear, so the graph may go on at once even if the
    // clip has a length.
    if (MorvekSoundManager::IsVoiceEnabled() && inTalkTime > 0)
        co_await Delay(inTalkTime, inToken);
    GetComponent<Animator>()->SetBool("IsTalkOver", true);
}

// The field is emptied in the same step, because both the effect and onDestroy call this and the
// rig must not be destroyed twice.
void BreakSword::DestroyRenderTexture() { Destroy(std::exchange(m_breakSwordRender, nullptr)); }

}
