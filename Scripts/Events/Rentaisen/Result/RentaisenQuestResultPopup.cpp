/*
 * Plays what the parties of a settled series have gained. Opening hides both panels, hands the
 * rewards to the map and loads the assets; PlayResultProcess then fades the popup in, steps
 * through the parties, shows rank-ups and found swords, empties the sortie store and closes. The
 * data has to carry its SettleUp from the start, since both phases read it.
 */
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestResultPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenResultExperience.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/FoundSwords.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RentaisenQuestResultPopup, m_experience, m_screenButton, m_topVisibleAnimator, m_experienceVisibleAnimator,
     m_mainCanvasGroup)
VIEW(RentaisenResultBackground, m_backgroundImage)

namespace {

constexpr float FADE_IN_SECONDS = 0.5f;

}

Task<> RentaisenQuestResultPopup::onInitialize(Shared<RentaisenQuestResultPopupArguments> inArguments,
                                               CancellationToken inToken)
{
    const InputLock lock;
    // Made transparent before it is activated, so that nothing shows until PlayResultProcess fades
    // the group in.
    m_mainCanvasGroup->SetAlpha(0);
    GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return GetGameObject().IsActive(); }, inToken);
    std::vector<Task<>> hiding;
    // The hide tasks are collected and awaited together at the end, so initialisation does not
    // finish with a panel still up.
    for (const Ref<VisibleAnimator>& panel : {m_topVisibleAnimator, m_experienceVisibleAnimator}) {
        SpeedStream::OfPlayerSetting().Subscribe(*panel, [panel](float speed) { panel->SetSpeed(speed); });
        hiding.push_back(panel->HideWithSkip(inToken));
    }
    queueRewards();
    m_experience->Initialize(inArguments->Data);
    std::vector<Asset> assets;
    m_experience->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_await WhenAll(std::move(hiding));
}

void RentaisenQuestResultPopup::queueRewards() const
{
    const Ref<IQuestMap> map = IQuestMap::Instance();
    // The settlement can also be shown where no map exists, and then there is no reward list to
    // fill.
    if (!map)
        return;
    QuestMapReward& rewards = *map->MapCommon().Reward;
    // Emptied first, so that rewards queued earlier do not mix with those of the settlement.
    rewards.ClearRewardItemData();
    for (const ControllerSally::RPointRewardInSword& reward : m_arguments->Data->SettleUp->reward)
        rewards.AddRewardItemData(reward.item_id, reward.item_type, reward.item_num);
}

Task<> RentaisenQuestResultPopup::PlayResultProcess(CancellationToken inToken)
{
    co_await SpeedStream::OfPlayerSetting().Drive(Tweens::Fade(*m_mainCanvasGroup, 1, FADE_IN_SECONDS))->Wait(inToken);
    co_await m_topVisibleAnimator->Show(inToken);
    co_await playExperienceProcess(inToken);

    // The swords are cleared before the store, because the lookup by serial id needs the store
    // still filled. A slot whose id finds no sword is passed over.
    SwordPartyData& store = CurrentSortie::Store();
    for (const auto& party : m_arguments->Data->SettleUp->player->party) {
        for (const auto& [place, slot] : party.slot) {
            if (const Shared<SwordBaseData> sword = store.GetSwordBySerialId(slot.serial_id))
                sword->ClearBattleData();
        }
    }
    store.ClearData();
    co_await Close(inToken);
}

Task<> RentaisenQuestResultPopup::playExperienceProcess(CancellationToken inToken)
{
    // The call both advances and tells whether there was a party left. With three parties the
    // panel is shown three times but hidden twice in here: the last one stays up for the rank-ups
    // and found swords below.
    while (m_experience->MoveToAndInitializeNextParty()) {
        MorvekSoundManager::StopAllVoices();
        co_await m_experienceVisibleAnimator->Show(inToken);
        m_experience->StartExperienceProcess();
        co_await m_experience->StartCalculateExperienceProcess(inToken);
        if (!m_experience->IsLastParty())
            co_await m_experienceVisibleAnimator->Hide(inToken);
    }
    if (!m_arguments->Data->SettleUp->player->evolution.empty())
        co_await m_experience->RankUpProcess(inToken);
    // The tap is waited for only if there was a battle result and PlayFoundSwords returned true.
    if (m_arguments->Result && co_await PlayFoundSwords(*m_arguments->Result, inToken))
        co_await m_screenButton->WaitForClick(inToken);
    co_await m_experienceVisibleAnimator->Hide(inToken);
}

void RentaisenResultBackground::SetBackgroundSprite(Ref<Sprite> inSprite) { m_backgroundImage->SetSprite(inSprite); }

}
