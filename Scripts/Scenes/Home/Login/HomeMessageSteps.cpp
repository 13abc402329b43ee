/*
 * Runs the login steps that bring news: a popup with a stored text, a fox message picked from the
 * home reply, an opening scene, and a raid message that ends in a change of scene. Where a step
 * reports to the server, it does so after the playback has been awaited, so a playback that throws
 * leaves the report unsent.
 */
#include "Scripts/Scenes/Home/Login/HomeMessageSteps.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/System/FadeInScope.h"

namespace Morvek {

namespace {

// Takes the data by value, so that the coroutine keeps its own copy across both awaits and doesn't
// depend on the home reply staying as it is.
Task<> speakAndReport(HomeLoginInfoFoxData inInfo, CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    co_await LoginStepUtil::PlayFox(inInfo.file_name, true, inToken);
    // Sent even when file_name is empty, since PlayFox then just has nothing to play.
    co_await GuideApiRepository::Update(inInfo.event_id, inInfo.situation, inInfo.guide_flg, inToken);
}

}

Task<> HomeUserLevelUpPopup::execute(CancellationToken inToken)
{
    constexpr const char* KEY = PlayerPrefsKeyData::HOME_USER_LEVEL_UP_POPUP_TEXT;
    LoginStepUtil::UnlockInput();
    const CommonPopupData notice(LocalizationKeys::SCENE::HOME::LEVEL_CAP_HAS_BEEN_INCREASED_POPUP_TITLE,
                                 SaveUtill::GetString(KEY, ""), CommonPopupType::Single);
    if (co_await CommonPopupManager::Instance()->Ask(notice, inToken))
        SaveUtill::Delete(KEY);
}

Task<> HomeLoginInfoFox::execute(CancellationToken inToken)
{
    const auto& messages = HomeSceneUtil::HomeIndexApi().event->info;
    const auto message = Find(messages, m_situation, &HomeLoginInfoFoxData::situation);
    return message ? speakAndReport(*message, inToken) : Task<>();
}

Task<> HomeEventOpening::execute(CancellationToken inToken)
{
    // Needs a home reply whose event is set and has at least one scene.
    const int sceneId = HomeSceneUtil::HomeIndexApi().event->scene.at(0).scene_id;
    // Lives until View has returned, so its end comes after the viewing has been reported.
    const FadeInScope fade(inToken);
    co_await LoginStepUtil::PlayScene(sceneId, true, inToken);
    co_await SceneApiRepository::View(sceneId, inToken);
}

Task<> HomeRaidInfoFox::execute(CancellationToken inToken)
{
    co_await speakAndReport(m_infoFoxData, inToken);
    co_await HomeLinks::Leave(MorvekScene::QuestTopRaid, {}, inToken);
}

}
