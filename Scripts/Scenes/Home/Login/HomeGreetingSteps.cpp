/*
 * Plays the scenes that greet the player or report finished work. The first two are listed before
 * the entrance's fade-in; the other two wait for a fade to complete and then hold a FadeInScope
 * while they play. Each lifts the input wall before its scene begins.
 */
#include "Scripts/Scenes/Home/Login/HomeGreetingSteps.h"

#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Homecoming/DutyReport.h"
#include "Scripts/Common/Homecoming/Expedition.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

constexpr int ANNIVERSARY_BGM_ID = 900;

Task<> HomeWelcomeBackAdv::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    // Music that comes later would lie over the greeting's, and go with it.
    co_await MorvekSoundManager::LoadAndPlayBgmByCurrentScene(inToken);
    co_await AdvManager::PlayAdv(Make<AdvWelcomeBackData>(PlayerData::Current().secretary), inToken);
    // Cleared only once the scene has ended; one that fails leaves the flag set.
    PlayerData::Current().IsWelcomeBack = false;
}

std::vector<Asset> HomeUserAnniversaryAdv::GetAssetList()
{
    m_bgmPath = AssetPathUtil::GetBGMPath(ANNIVERSARY_BGM_ID);
    return {Asset(m_bgmPath, m_bgm)};
}

Task<> HomeUserAnniversaryAdv::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    if (!HomeSceneUtil::CanPlayUserAnniversaryVoice())
        co_return;
    // Holds the clip itself, not the step. The scene gets this to call, so the music starts when
    // the scene asks for it.
    const auto playMusic = [bgm = m_bgm] { MorvekSoundManager::PlayBgm(bgm); };
    co_await AdvManager::PlayAdv(Make<AdvAnniversaryData>(PlayerData::Current().secretary, 0, nullptr, playMusic),
                                 inToken);
    AssetBundleManager::Instance()->BundleListUnload(std::span(&m_bgmPath, 1));
}

Task<> HomeLoginFinishConquestAdv::execute(CancellationToken inToken)
{
    // Made before the fade scope, so it ends after it, also when a scene fails.
    const BgmVolumeChangeScope silence(inToken);
    co_await waitFadeInCompleted(inToken);
    const FadeInScope fade(inToken);
    LoginStepUtil::UnlockInput();
    // Each pass must take its party out of the completed ones, or the loop won't end. A party that
    // completes meanwhile is dealt with as well.
    while (ConquestSituationManager::ExistCompletedParty())
        co_await Expedition::ProcessComplete(inToken);
}

Task<> HomeLoginFinishDutyAdv::execute(CancellationToken inToken)
{
    // The list adds this step for a duty still being worked on, which may have completed since. If
    // not, it ends without waiting for the fade.
    if (DutySituationManager::Status() != DutySituationStatusType::Completed)
        co_return;
    co_await waitFadeInCompleted(inToken);
    const FadeInScope fade(inToken);
    LoginStepUtil::UnlockInput();
    co_await DutyReport::StartAdv(inToken);
}

}
