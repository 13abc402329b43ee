/*
 * Plays the entry of a joining sword on top of the ordinary line-up. StartEffect brings the others
 * into line, shows the cut-in with his figure and voice, moves him in last and lets the light on
 * his view greet him. m_movingCount ties the steps together: moveIntoLine raises it, each finished
 * move lowers it, and waitForMoves holds the effect until it is back at 0.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectResearchJoin.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(ResearchJoinSwordCutIn, AnimVoice, Player, PlayerChar)
VIEW(ResearchMemberManager, m_oneShotAnimator, m_iconAreaImage, m_equipImageList)

namespace {

constexpr int OTHERS_FRAMES = 20, JOINING_FRAMES = 45;

void endCutIn(Animator& ioPlayer)
{
    BattleBase::Instance()->SetBattleEffects(ioPlayer, *ioPlayer.GetGameObject().Parent());
}

// Runs endCutIn when Player's graph enters the state that carries this name, which happens after
// the second StartAnim.
const OnStateEnter<endCutIn> END_CUT_IN {"ResearchJoinSwordCutInEndSmb"};
// Graphs may name this one, too. Nobody waits for it.
[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<StateBehaviour>("ResearchJoinAnimMemberInSmb");

std::string eventPath(std::string_view inPath)
{
    return AssetPathUtil::GetAssetbundleEventResearchPath(inPath, AssetPathUtil::TypeEnum::prefab);
}

}

// The same trigger serves both calls; the state that the graph is in decides where it leads.
void ResearchJoinSwordCutIn::StartAnim() { Player->GetComponent<Animator>()->SetTrigger("NextTrigger"); }

void ResearchMemberManager::Initialize(const SwordStatusData& inMember)
{
    m_iconAreaImage->SetAlpha(0);
    for (size_t slot = 0; slot < m_equipImageList.size(); ++slot) {
        // With an EquipSlot of 2 and three images, the first two are active and the third is off.
        // The active ones are still unseen, as their alpha is set to 0.
        m_equipImageList[slot]->GetGameObject().SetActive(int(slot) < inMember.EquipSlot);
        m_equipImageList[slot]->SetAlpha(0);
    }
}

Task<> ResearchMemberManager::Play(CancellationToken inToken) { return m_oneShotAnimator->Play(std::move(inToken)); }

BattleEffectResearchJoin::BattleEffectResearchJoin(Shared<BattleTurnData> inBattle, int inSerialId)
    : BattleEffectMemberContent(inBattle), m_joining(inBattle->SwordStatusDataDic.Get(inSerialId))
{
}

std::string BattleEffectResearchJoin::playerMemberPath() const
{
    // StartEffect and lineUpOthers expect a ResearchMemberManager on the views made from this
    // template.
    return eventPath("Battle/ResearchJoinPlayerMemberContent");
}

void BattleEffectResearchJoin::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(eventPath("Battle/ResearchJoinSwordCutIn"), m_joinCutinPrefab);
    m_chara.SetAssetLoad(ioAssetList, m_joining->SwordId, SwordData::SPRITE_TALK_BATTLE);
    SetBattleVoiceAssetLoad(ioAssetList, *m_joining, VoiceCategory::SALLY_BATTLE_SQUARE, m_joinVoice);
    BattleEffectMemberContent::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectResearchJoin::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    co_await lineUpOthers(inToken);
    co_await playCutIn(inSpeed, inToken);
    moveIntoLine(*m_joining, JOINING_FRAMES);
    co_await waitForMoves(inToken);
    co_await viewOf(*m_joining).GetComponent<ResearchMemberManager>()->Play(inToken);
    // These moves bypass SetBattleStartCharacterMove, so the line is recorded by hand. A following
    // StartEnsen then moves nobody, and StartHakujinsen leads on from Ensen.
    m_nowState = BattleState::Ensen;
    endEffect();
}

Task<> BattleEffectResearchJoin::lineUpOthers(CancellationToken inToken)
{
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic) {
        const BattleSwordHelper& view = viewOf(*member);
        if (!view.GetGameObject().IsActiveSelf())
            continue;
        // Includes the joining sword, whose light must be unseen until Play.
        if (!member->IsEnemy)
            view.GetComponent<ResearchMemberManager>()->Initialize(*member);
        if (member != m_joining)
            moveIntoLine(*member, OTHERS_FRAMES);
    }
    return waitForMoves(std::move(inToken));
}

Task<> BattleEffectResearchJoin::playCutIn(SpeedStream inSpeed, CancellationToken inToken)
{
    const Ref<ResearchJoinSwordCutIn> cutIn =
        battle().InstantiatePrefabToCanvas(*m_joinCutinPrefab).GetComponent<ResearchJoinSwordCutIn>();
    const Ref<Animator> player = cutIn->Player->GetComponent<Animator>();
    updateEffectSpeed(inSpeed, player);
    m_chara.PlaceIn(*cutIn->PlayerChar);
    const TaskSource<> spoken;
    // Clip and callback are in place before StartAnim, as the animation may start the voice.
    cutIn->AnimVoice->VoiceClip = m_joinVoice;
    cutIn->AnimVoice->CallBackAction = [spoken] { spoken.Set(); };
    cutIn->StartAnim();
    // The callback can be relied on only if a voice is heard. Without a clip, or with voices
    // turned off, the end of the animator's state sets the length instead.
    if (m_joinVoice && MorvekSoundManager::IsVoiceEnabled()) {
        co_await WaitUntil([&] { return spoken.IsDone(); }, inToken);
    } else {
        player->Update(0); // into the state that the trigger leads to
        co_await AnimatorExtension::WaitForStateEnd(player, inToken);
    }
    // Sends him away without waiting, so his view moves into line while the cut-in leaves.
    cutIn->StartAnim();
}

void BattleEffectResearchJoin::moveIntoLine(const SwordStatusData& inMember, int inFrames)
{
    // Counted before the move starts, so the count is right even if the callback comes at once.
    // The callback holds a Shared of the effect, which keeps it alive until the move is over.
    ++m_movingCount;
    viewOf(inMember).PlayCharaMoveEnsen(inMember.IsEnemy, inFrames,
                                        [effect = Shared(this)] { --effect->m_movingCount; });
}

Task<> BattleEffectResearchJoin::waitForMoves(CancellationToken inToken)
{
    // Tested before the first wait, so with no moves under way it ends without losing a frame.
    while (m_movingCount > 0)
        co_await NextFrame(inToken);
}

}
