/*
 * Plays the turn in which several party members attack at once. Assets are loaded into one slot
 * per attacker; StartEffect then creates the canvas and awaits three phases in turn: frames,
 * rushes, slashes. The phases share m_manager, which StartEffect sets before the first of them,
 * and two flags that callbacks raise and the coroutines poll once a frame. The damage comes from a
 * callback of the final slash, so it shows while playSlashes is still waiting.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectCompanion.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Views/CompanionManager.h"
#include "Scripts/Player/Swords/VoiceCategory.h"

namespace Morvek {

namespace {

constexpr size_t FIRST_WAVE = 3; // so many rush before the pause
constexpr float MOTION_GAP = 0.2f, WAVE_GAP = 0.4f;
constexpr float RETURN_SECONDS = 0.1f; // of the party

// Tall and short swords alike look through the middle of their frames.
void alignAtEyeLine(Transform& ioPlace, const Image& inFigure)
{
    const RectTransform& figure = inFigure.GetRectTransform();
    const RectTransform& eyes = inFigure.GetComponent<CompanionEyeHitData>()->CompanionEyeRect();
    const float scale = figure.LocalScale().x, placeScale = ioPlace.LocalScale().x;
    Vec3 position = ioPlace.LocalPosition();
    // With a figure 1000 high, eyes 100 high, a figure scale of 0.5, a figure offset of 50 and a
    // place scale of 2, y becomes (900 * 0.5 - 50) * 2 = 800.
    position.y = ((figure.SizeDelta().y - eyes.SizeDelta().y) * scale - figure.AnchoredPosition().y) * placeScale;
    // Unlike y, which is replaced, x is shifted from where it stands, so a second call on the same
    // place would move it again. Offsets of 30 and 10 with scales of 0.5 and 2 move it left by 40.
    position.x -= (eyes.AnchoredPosition().x + figure.AnchoredPosition().x) * scale * placeScale;
    ioPlace.SetLocalPosition(position);
}

}

// The base comes first because the number of slots is read from its turn data. The cap means that
// a slot index is valid in AttackerStatusList too, while attackers beyond the party maximum get no
// slot.
BattleEffectCompanion::BattleEffectCompanion(Shared<BattleTurnData> inBattle)
    : BattleEffectBase(inBattle, inBattle->GetTurnDataHakujinsen()),
      m_attackers(std::min<size_t>(m_turnDataBase->AttackerStatusList.size(), BattleData::PARTY_MAX_CHARACTER_NUM))
{
}

void BattleEffectCompanion::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const SwordStatusList& members = m_turnDataBase->AttackerStatusList;
    ioAssetList.emplace_back(prefabPath("Attack/Companion/CompanionContent"), m_companionAttackPrefab);
    // The vector got its full size in the constructor and is not resized later, so the places that
    // the loaded assets go to do not move.
    for (size_t slot = 0; slot < m_attackers.size(); ++slot) {
        const SwordStatusData& member = *members[slot];
        m_attackers[slot].frame.SetAssetLoad(ioAssetList, BattleFigure::IdOf(member), SwordData::SPRITE_TALK_BATTLE);
        m_attackers[slot].attack.SetAssetLoad(ioAssetList, member);
        SetBattleVoiceAssetLoad(ioAssetList, member, RandomAttackVoiceCategory(), m_attackers[slot].voice);
    }
    // The first attacker has a second voice besides that of his slot; an empty list would throw
    // here.
    SetBattleVoiceAssetLoad(ioAssetList, *members.at(0), VoiceCategory::BATTLE_COMPANION, m_swordLeaderVoice);
    ioAssetList.emplace_back(BattleEffectAttack::DamageEffectPath(false), m_damageEffectPrefab);
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectCompanion::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // Read once: a change of speed during the effect leaves the gaps between the rushes as they
    // were, while the manager is given the stream itself.
    const float pace = inSpeed.Value();
    // Held in the coroutine's frame, so its cleanup runs when StartEffect ends, also if one of the
    // waits throws.
    const Finally buttons = HideBattleSettingButton();
    m_manager = battle().InstantiatePrefabToCanvas(*m_companionAttackPrefab).GetComponent<CompanionManager>();
    m_manager->Initialize(inSpeed);
    m_manager->SetFrameLeaderVoice(m_swordLeaderVoice);

    co_await playFrames(inToken);
    co_await playAttackMotions(pace, inToken);
    co_await playSlashes(inToken);
    endEffect();
    battle().SetBattleEffects(*m_manager->GetComponent<Animator>(), m_manager->GetGameObject());
}

Task<> BattleEffectCompanion::playFrames(CancellationToken inToken)
{
    // The callback owns a share of the effect, so the effect is still there when the flag is set.
    m_manager->SetFrameCallback([effect = Shared(this)] { effect->m_isFrameOver = true; });
    for (size_t slot = 0; slot < m_manager->SwordFrameTransList.size(); ++slot) {
        Transform& place = *m_manager->SwordFrameTransList[slot];
        // The canvas may have more frames than there are attackers: with six frames and four
        // attackers, slots 4 and 5 are hidden and need no figure or voice.
        if (slot >= m_attackers.size()) {
            place.GetGameObject().Parent()->SetActive(false); // its frame
            continue;
        }
        m_manager->SetSwordAttackVoice(int(slot), m_attackers[slot].voice);
        alignAtEyeLine(place, m_attackers[slot].frame.PlaceIn(place.GetGameObject()));
    }
    playSubtitle(LocalizationKeys::BATTLE::SUBTITLE::COMPANION.Text(), 1.5f, "BattleEffectCompanion", 1.25f);
    while (!m_isFrameOver)
        co_await NextFrame(inToken);
}

Task<> BattleEffectCompanion::playAttackMotions(float inPace, CancellationToken inToken)
{
    // At a pace of 1, five attackers start at about 0, 0.2, 0.4, 1.0 and 1.2 seconds: slot 3 waits
    // for both gaps, 0.2 + 0.4. A pace of 2 halves every gap.
    for (size_t slot = 0; slot < m_attackers.size(); ++slot) {
        if (slot > 0)
            co_await Delay(MOTION_GAP / inPace, inToken);
        if (slot == FIRST_WAVE)
            co_await Delay(WAVE_GAP / inPace, inToken);
        // True for the last attacker of the first wave: slot 2 if there are five, slot 1 if there
        // are two. A later wave does not raise the flag.
        startSwordAttackMotion(slot, slot + 1 == std::min(FIRST_WAVE, m_attackers.size()));
    }
    co_await waitUntil(&CompanionManager::IsWaitAnim, true, inToken);
    co_await waitUntil(&CompanionManager::IsAnimationPlaying, false, inToken);
    // The manager's tests do not cover this condition; it comes from the animator of a single
    // sword, through startSwordAttackMotion.
    while (!m_areSwordsOver)
        co_await NextFrame(inToken);
}

void BattleEffectCompanion::startSwordAttackMotion(size_t inSlot, bool inEndsSwords)
{
    // The figure is put in before its animator is enabled, so the motion does not start on an
    // empty place.
    m_attackers[inSlot].attack.PlaceIn(*m_manager->SwordAttackGOList.at(inSlot));
    Animator& motion = *m_manager->SwordAttackAnimatorList.at(inSlot);
    motion.SetEnabled(true);
    if (inEndsSwords)
        EndAnimationSmb::Listen(motion, [effect = Shared(this)](Animator&) { effect->m_areSwordsOver = true; });
}

Task<> BattleEffectCompanion::playSlashes(CancellationToken inToken)
{
    m_manager->SetSwordSlashActive({});
    co_await waitUntil(&CompanionManager::IsSwordSlashAnim, true, inToken);
    // The final slash is switched on only once the manager reports the sword slashes. Waiting for
    // IsFinalSlashAnim before the last test keeps that test from being met before the final slash
    // has begun.
    m_manager->SetFinalSlashActive([effect = Shared(this)] { effect->startFinalDamageEffect(); });
    co_await waitUntil(&CompanionManager::IsFinalSlashAnim, true, inToken);
    co_await waitUntil(&CompanionManager::IsAnimationPlaying, false, inToken);
}

Task<> BattleEffectCompanion::waitUntil(bool (CompanionManager::*inTest)() const, bool inValue,
                                        CancellationToken inToken)
{
    // Tests before it suspends, so a condition that already holds costs no frame. There is no time
    // limit: the loop ends when the test gives the wanted value or the wait throws.
    while (std::invoke(inTest, *m_manager) != inValue)
        co_await NextFrame(inToken);
}

void BattleEffectCompanion::startFinalDamageEffect() const
{
    // The party's return and the damage start in the same call; nothing here waits for the move to
    // finish.
    lineUp().PlayAllCharacterBackward(m_turnDataBase->TurnPositionDataClass, RETURN_SECONDS);
    for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList) {
        BattleSwordHelper& view = viewOf(*defender);
        view.DamageShake->PlayCompanionFinalSlashShake(defender->PartyOrder, defender->IsEnemy);
        view.PlayDamage(*defender, *m_damageNumPrefab, m_damageEffectPrefab);
    }
}

}
