/*
 * Opens the popups that tell of received rewards, and plays the scenes in which new swords arrive.
 * The reward popups share one path: a method picks the popup's info and texts, and show creates it
 * and returns the task that waits for its closing. PlayArrivals instead runs its scenes in turn,
 * each awaited before the next.
 */
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopups.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::POPUP::MISSION;
using Popups = PopupInfoConstants::RewardReceive;
using Arguments = RewardReceivePopupArguments;

Task<> show(const auto& inInfo, Shared<Arguments> inArguments, const CancellationToken& inToken)
{
    // This is no coroutine, and neither are its callers here, so the popup is created at the call
    // and not only when the task is awaited.
    return PopupManager::Instance()->Create(inInfo, inArguments, inToken).UntilClosed(inToken);
}

}

Task<> RewardReceivePopupUtil::ShowMissionRewardReceiveItemsPopup(std::vector<RewardContentData> inRewards,
                                                                  CancellationToken inToken)
{
    return show(Popups::MISSION_REWARD_RECEIVE_ITEMS,
                Make<Arguments>(Terms::TITLE_REWARD, Terms::TEXT_REWARD_RECEIVED, std::move(inRewards)), inToken);
}

Task<> RewardReceivePopupUtil::ShowMissionRewardReceiveLaterPopup(CancellationToken inToken)
{
    // No rewards are passed, so the list in the arguments stays empty.
    return show(Popups::MISSION_REWARD_RECEIVE_TEXT,
                Make<Arguments>(Terms::TITLE_REWARD, Terms::TEXT_REWARD_RECEIVE_LATER), inToken);
}

Task<> RewardReceivePopupUtil::ShowResourceRewardReceiveItemsPopup(std::vector<RewardContentData> inRewards,
                                                                   CancellationToken inToken)
{
    using namespace LocalizationKeys::EVENT::EXPANSION;
    return show(Popups::RESOURCE_REWARD_RECEIVE_ITEMS,
                Make<Arguments>(POPUP_REWARD_TITLE, POPUP_REWARD_SUB_TITLE, std::move(inRewards)), inToken);
}

Task<> RewardReceivePopupUtil::TellWhereSwordWaits(CancellationToken inToken)
{
    // Sent before the popup opens, so the badges needn't wait for the player to close it.
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
    return CommonPopupManager::Instance()->Tell(LocalizationKeys::POPUP::RECEIVE_BOX::RECEIVE_LIST_TITLE,
                                                Terms::TEXT_REWARD_RECEIVE_LATER, std::move(inToken));
}

Task<> RewardReceivePopupUtil::PlayArrivals(std::vector<ArrivingSword> inSwords, CancellationToken inToken)
{
    // Leaves before the music is touched.
    if (inSwords.empty())
        co_return;
    // Lives until the coroutine ends, so one scope covers all the scenes, also when one of them
    // throws.
    const BgmVolumeChangeScope quiet(inToken);
    for (const ArrivingSword& sword : inSwords) {
        MorvekSoundManager::StopAllVoices();
        // Addresses are compared, not ids, so two swords with the same id keep their own places.
        // This needs the loop to run over references. A single sword is both first and last.
        const bool isFirst = &sword == &inSwords.front();
        const bool isLast = &sword == &inSwords.back();
        co_await AdvManager::PlayAdv(
            Make<AdvGetSwordData>(sword.swordId, sword.isNew, sword.isSpecialFirstGet, isFirst, isLast), inToken);
    }
}

}
