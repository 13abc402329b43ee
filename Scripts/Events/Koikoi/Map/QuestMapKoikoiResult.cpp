// What the map of flower cards does for the result of a battle, and at the end of the sortie.
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/KoikoiMapUI.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Events/Koikoi/Result/KoikoiQuestResult.h"
#include "Scripts/Events/Koikoi/Result/QuestMapRewardKoikoi.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

constexpr float SCREEN_FADE_SECONDS = 0.1f;

bool hasSoldiers(const SwordBaseData& inSword)
{
    // A serial id of 0 or less counts as an empty slot: {0, 0, 17} gives true, {0, 0} and an empty
    // array give false.
    return std::ranges::any_of(inSword.GetEquipSerialIdArray(), [](int serialId) { return serialId > 0; });
}

}

// ---- Hands that heal.

Task<> QuestMapKoikoiNew::OnResultInitialize(CancellationToken inToken)
{
    // Kept in a local so that the source lives across every co_await, until the coroutine ends.
    const CancellationSource linked = createLinkedTokenSource(std::move(inToken));
    // Fetched ahead only if hands have effects, and kept until OnResultEnd.
    // IsLeaderSeriouslyInjured can thus judge the healed state before ApplyRecoveryHandEffect has
    // written it to the player's records.
    if (!m_koikoiData->HandEffectsDic.IsEmpty())
        m_resultRecoveredSallyPartyInfo = co_await PartyApiRepository::GetSallyPartyInfo(linked.Token());
}

Task<QuestMapKoikoiNew::RecoverResult> QuestMapKoikoiNew::ApplyRecoveryHandEffect(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(std::move(inToken));
    RecoverResult recovered;
    // No effects: both lists stay empty, nothing is requested and the records are not touched.
    if (m_koikoiData->HandEffectsDic.IsEmpty())
        co_return recovered;
    // Uses what OnResultInitialize has fetched, and asks for itself if that is not there.
    const PartyGetSallyPartyInfoApi party = m_resultRecoveredSallyPartyInfo
        ? *m_resultRecoveredSallyPartyInfo
        : co_await PartyApiRepository::GetSallyPartyInfo(linked.Token());
    PlayerData::Current().SwordPartyData->UpdateRecovered(party.party, party.sword, party.equip);

    // Has to come before the soldiers, because it takes the swords off the defeated list that the
    // next block checks. With both effects, a defeated sword that has soldiers lands in both
    // lists; with EQUIP alone it is left out. Every sword of the party is listed, hurt or not.
    if (m_koikoiData->HandEffectsDic.Contains(KoikoiData::SWORD)) {
        for (const auto& [serialId, sword] : SallyData().SallyParty->PartySwordDic()) {
            recovered.SwordRecoveredSerialIdList.push_back(serialId);
            CurrentSortie::RemoveDefeated(serialId);
        }
    }
    if (m_koikoiData->HandEffectsDic.Contains(KoikoiData::EQUIP)) {
        for (const auto& [serialId, sword] : SallyData().SallyParty->PartySwordDic()) {
            if (!CurrentSortie::IsDefeated(serialId) && hasSoldiers(*sword))
                recovered.EquipRecoveredSerialIdList.push_back(serialId);
        }
    }
    co_return recovered;
}

bool QuestMapKoikoiNew::IsLeaderSeriouslyInjured() const
{
    const SwordBaseData& leader = *GetLeaderSword();
    // Only the hp comes from the fetched record, the maximum from the sword itself. A medium
    // injury is not enough; it must be worse.
    const int hp =
        m_resultRecoveredSallyPartyInfo ? m_resultRecoveredSallyPartyInfo->sword.Get(leader.SerialId).hp : leader.Hp;
    return SwordData::GetInjury(hp, leader.HpMax) > SwordData::MEDIUM_INJURY;
}

// ---- The end.

// The screen stays covered, for what follows.
Task<bool> QuestMapKoikoiNew::PlayAchievementEffect(bool inIsContinueQuestEnable, CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(std::move(inToken));
    // Counted before the player is asked, so the reward is in the count whichever button closes
    // the result. SettleUp must be set by now; PlayReturnHomeEffect makes sure by asking
    // IsPointSettled.
    CurrentSortie::CountDrops(m_koikoiData->SettleUp->reward);
    const auto choice = co_await KoikoiQuestResult::Play(m_koikoiData, inIsContinueQuestEnable, linked.Token());
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, linked.Token(), SCREEN_FADE_SECONDS);
    // Removed only once the screen is covered, so that the result is not seen to vanish.
    MorvekSceneManager::Instance()->DestroyPreFadeContents(KoikoiQuestResult::NAME);
    co_return choice == KoikoiQuestResult::CloseButtonType::ContinueQuest;
}

Task<> QuestMapKoikoiNew::PlayReturnHomeEffect(std::function<void()> inOnScreenCovered, CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(std::move(inToken));
    // The answer is stored first, so that IsPointSettled below judges the state after the return.
    m_koikoiData->SetEventLeaveBattleParameter(co_await SallyApiRepository::SallyEventReturn(linked.Token()));
    m_mapUI->DestroyNextCard();
    // Without lines: those of the last battle have been read after it.
    const auto rewards =
        Make<QuestMapRewardKoikoiData>(std::vector<QuestMapRewardItemData>(),
                                       QuestMapRewardKoikoiData::ReturnTypeEnum::GoHome, std::move(inOnScreenCovered));
    const Ref<QuestMapRewardManager> presentation = QuestMapRewardManager::Instance();
    co_await presentation->PlayRewardEffect<QuestMapRewardKoikoi>(rewards, false, linked.Token());
    // Continuing is not offered, so the returned choice is ignored. The reward scenery is
    // destroyed only after this, as the result still plays before it.
    if (m_koikoiData->IsPointSettled())
        co_await PlayAchievementEffect(false, linked.Token()); // before the same scenery, which hides the menu
    presentation->DestroyReward();
}

Task<> QuestMapKoikoiNew::ReturnHomeFromContinue(CancellationToken inToken)
{
    // Not awaited: the music fades while the return effect plays. The scene changes only when that
    // effect is through.
    MorvekSoundManager::StopBgmWithFadeOut(getCancellationTokenSourceOnDispose()).Forget();
    co_await PlayReturnHomeEffect({}, inToken);
    ReturnToHome(true);
}

}
