/*
 * Announces an earned sword in a dialog, settles it with the server and then plays the scene in
 * which it joins. When the server's reply shows that the sword has to wait, the player is told
 * where, and no scene follows. The event's reward step also sends a signal when its dialog is
 * confirmed. The special clear step listens for that signal to darken a black image, runs the
 * reward and the stories in turn, and then clears the image.
 */
#include "Scripts/Scenes/Home/Login/HomeRewardSteps.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Api/Repository/Castle/MissionApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

namespace {

constexpr TermKey FORMER_RESEARCH_REWARD_TEXT {"EVENT-COMMON-RESEARCH_REWARD_SWORD_POPUP_IN_HOME_LATER"};

constexpr const char* BACKGROUND_NAME = "BgForHomeKofuSpecialClearEvent";
constexpr float DARKENING_SECONDS = 2, CLEARING_SECONDS = 0.2f;

std::string textFor(const EventMaster& inSurvey)
{
    return Format(LocalizationKeys::EVENT::COMMON::RESEARCH_REWARD_SWORD_POPUP_IN_HOME, inSurvey.Name);
}

// Which survey it was isn't known of swords that were earned long ago, or whose event has no row any more.
std::string rewardText()
{
    const auto& reward = HomeSceneUtil::HomeIndexApi().event->reward;
    // With an event_id, the event's row gives the name, or the general text stands in when there
    // is no row. Without one, the current event is named if it is a survey, and its row must then
    // exist.
    if (reward && reward->event_id) {
        const EventMaster* const survey = EventMasterTable::Find({{&EventMaster::EventId, *reward->event_id}});
        return survey ? textFor(*survey) : FORMER_RESEARCH_REWARD_TEXT.Text();
    }
    return BattleData::IsResearchEventByType() ? textFor(Needed(EventMasterTable::GetData())) : "";
}

// Begins black but fully transparent, so that making it changes nothing on the screen until
// HomeKofuSpecialClearEvent fades it. The name is also the key by which it is destroyed later.
Image& makeBackground()
{
    Image& image =
        GameObject::Create(BACKGROUND_NAME, &MorvekSceneManager::Instance()->PreFadeContents()).AddComponent<Image>();
    image.SetColor(Color::BLACK);
    image.SetAlpha(0);
    MorvekSceneManager::Instance()->SetParentPreFadeContents(image, BACKGROUND_NAME);
    image.GetRectTransform().Fill();
    return image;
}

}

Task<> HomeRewardSwordAdv::execute(CancellationToken inToken)
{
    LoginStepUtil::StartFadeIn();
    LoginStepUtil::UnlockInput();
    CommonPopupData notice(LocalizationKeys::EVENT::COMMON::RESEARCH_REWARD_SWORD_POPUP_TITLE_IN_HOME, rewardText(),
                           CommonPopupType::Single);
    // Create rather than Ask, because two moments matter here: the confirmation, which sends the
    // signal, and the closing, after which the scene may start.
    const auto dialog =
        co_await CommonPopupManager::Instance()->Create(notice.DisabledCloseByClickingBehind(), inToken);
    co_await dialog->OnConfirmedAsync(inToken);
    // Sent before the dialog has closed, so a listener can begin to darken the screen meanwhile.
    m_onClickPopupButtonSubject.Send();
    co_await dialog->OnCloseAsync(inToken);
    co_await startAdv(inToken);
}

Task<> HomeRewardSwordAdv::startAdv(CancellationToken inToken)
{
    // Comes before the check of the reward, so the server is told even when there is no scene to
    // play.
    const HomeUpdateEventEffectFlagApi reply =
        co_await HomeApiRepository::UpdateEventEffectFlag(PlayerData::Current().EventId, inToken);
    if (reply.is_reserve) {
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
        co_return;
    }
    const auto reward = HomeSceneUtil::HomeIndexApi().event->reward;
    if (!reward)
        co_return;
    // Made only after the early exits, so the music is touched only when a scene follows, and held
    // until that scene has ended.
    const BgmVolumeChangeScope silence(inToken);
    co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(reward->get_sword_id, reward->is_new_sword,
                                                       reward->is_first_get_sword, true,
                                                       PlayerData::Current().CanWeReturnToEvent),
                                 inToken);
}

Task<> HomeRewardParallelPastSwordAdv::execute(CancellationToken inToken)
{
    LoginStepUtil::StartFadeIn();
    LoginStepUtil::UnlockInput();
    CommonPopupData notice(LocalizationKeys::POPUP::MISSION::ICON_MISSION_COMPLETED,
                           LocalizationKeys::SCENE::HOME::POPUP_PARALLEL_PAST_MISSION_COMPLETE_TEXT,
                           CommonPopupType::Single);
    notice.DisabledCloseByClickingBehind().ChangeButtonText(CommonPopupButtonType::Single,
                                                            LocalizationKeys::POPUP::MISSION::BUTTON_RECEIVE);
    // The answer isn't looked at: once Ask returns, the reward is claimed.
    co_await CommonPopupManager::Instance()->Ask(notice, inToken);
    co_await receiveMission(inToken);
}

Task<> HomeRewardParallelPastSwordAdv::receiveMission(CancellationToken inToken)
{
    const MissionRewardApi reply = co_await MissionApiRepository::Reward(m_missionId, inToken);
    // No item in the reply means that the sword waits elsewhere. This also guards front() below,
    // which needs at least one element.
    if (reply.item.empty()) {
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
        co_return;
    }
    const MissionRewardApi::RItem& sword = reply.item.front();
    const BgmVolumeChangeScope silence(inToken);
    co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(sword.item_id, sword.is_new_sword, sword.is_first_get_sword),
                                 inToken);
    // This step brings the screen back by itself, and only then tells the listeners that the
    // mission and box counts have changed.
    MorvekSoundManager::StopAllVoices();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
}

// The two inner steps run inside this one, so their assets have to be listed here; it adds none of
// its own.
std::vector<Asset> HomeKofuSpecialClearEvent::GetAssetList()
{
    std::vector<Asset> assets = m_reward->GetAssetList();
    std::ranges::copy(m_recollection->GetAssetList(), std::back_inserter(assets));
    return assets;
}

Task<> HomeKofuSpecialClearEvent::execute(CancellationToken inToken)
{
    const Ref<Image> background = &makeBackground();
    // Runs on each way out, exceptions included. The image or the scene manager may be gone by
    // then, hence both checks.
    const Finally remove([background] {
        if (background && MorvekSceneManager::Instance())
            MorvekSceneManager::Instance()->DestroyPreFadeContents(BACKGROUND_NAME);
    });
    // Has to be subscribed before the reward step starts, because the signal is sent during it.
    // The two-second fade isn't awaited: it goes on while the dialog closes and the server is
    // asked.
    m_reward->OnClickPopupAsObservable().Subscribe(
        *background, [background](Unit) { Tweens::Fade(*background, 1, DARKENING_SECONDS); });
    co_await m_reward->Execute(inToken);
    co_await m_recollection->Execute(inToken);
    // Awaited, because the image is destroyed as soon as this function ends, which would cut the
    // 0.2 seconds short.
    co_await Tweens::Fade(*background, 0, CLEARING_SECONDS)->Wait(inToken);
}

}
