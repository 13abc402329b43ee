/*
 * Takes the player from the question to the battle and back to a fresh home scene. The popup's
 * reply steers everything: null ends the step, and otherwise it lists the stories to play. After
 * the departure with its sound, voice and march, the scenes are fetched and played in the order of
 * that list, then reported together, and home is loaded again. The assets from GetAssetList have
 * to be loaded before execute, which uses the prefabs without a check.
 */
#include "Scripts/Scenes/Home/Login/Story/HomeForceBattle.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Api/Repository/Stories/StoryApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/Home/Login/Story/ForceBattlePopup.h"
#include "Scripts/Scenes/QuestTop/Start/QuestStartAnimation.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

constexpr int QUEST_START_SE_ID = 25;
constexpr float VOICE_DUCKING_THRESHOLD = -40;
// The sword's id and its line. A sword that isn't listed sets out without a voice.
constexpr std::pair<int, const char*> RESCUE_VOICES[] {
    {85, "swr_voice_21011_000085_005"}, {89, "swr_voice_22011_000089_005"},  {93, "swr_voice_23011_000093_005"},
    {95, "swr_voice_24011_000095_005"}, {101, "swr_voice_25011_000101_005"},
};

// A scene with a battle in it is given those who fight.
Task<JsonValue> fetchScript(JsonValue inStory, CancellationToken inToken)
{
    JsonValue script = (co_await SceneApiRepository::Reproduce(inStory["scene"].Int(), inToken)).script;
    // "sword" stands for all three: when it is there, "equip" and "party" are copied with it.
    if (inStory.Contains("sword")) {
        for (const char* key : {"sword", "equip", "party"})
            script.Set(key, inStory[key]);
    }
    co_return script;
}

}

std::vector<Asset> HomeForceBattle::GetAssetList()
{
    std::vector<Asset> assets {
        {LoginStepUtil::TemplatePath("SpecialEffect/Story/ForceBattlePopupContent"), m_popupPrefab},
        {AssetPathUtil::GetAssetbundleCommonPath("Quest/QuestStartAnimation", AssetPathUtil::TypeEnum::prefab),
         m_questStartAnimationPrefab},
        {AssetPathUtil::GetSEPath(QUEST_START_SE_ID, true), m_questStartSe},
    };
    const PlayerData& player = PlayerData::Current();
    for (const auto& [swordId, file] : RESCUE_VOICES) {
        // The ids in the table differ, so one voice at most is loaded. In a raid or against the
        // last boss alone m_sallyVoice stays empty.
        if (player.IsRescueSelkaran && swordId == player.SelectSwordBaseId)
            assets.emplace_back(VoicePathUtil::GetVoicePathFromFileName("Recollection", swordId, file), m_sallyVoice);
    }
    return assets;
}

Task<> HomeForceBattle::execute(CancellationToken inToken)
{
    const JsonValue reply = co_await ask(inToken);
    // Declined or refused: nothing has been stopped or faded yet, so the login can simply go on.
    if (reply.IsNull())
        co_return;
    const FadeInScope fade(inToken);
    MorvekSoundManager::StopBgm();
    co_await setOut(inToken);

    // Filled side by side, so that equal positions belong to the same story. They are sent once
    // after the last scene; if the playing breaks off before that, none of the stories is
    // reported.
    std::vector<int> storyIds, sceneIds;
    for (const JsonValue& story : reply["story"].Elements()) {
        JsonValue script = co_await fetchScript(story, inToken);
        storyIds.push_back(story["story_id"].Int());
        sceneIds.push_back(story["scene"].Int());
        co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(std::move(script), false), inToken);
        // Silences what the scene may have left playing before the next script is fetched.
        MorvekSoundManager::StopBgm();
    }
    // Has to be done before home is loaded anew, as that ends this visit.
    co_await StoryApiRepository::Update(storyIds, inToken, sceneIds);
    co_await HomeLinks::Leave(MorvekScene::Home, {}, inToken);
}

Task<JsonValue> HomeForceBattle::ask(CancellationToken inToken)
{
    const LoginOverlay overlay(*m_popupPrefab);
    const Ref<ForceBattlePopup> popup = overlay.Get<ForceBattlePopup>();
    popup->Initialize();
    LoginStepUtil::UnlockInput(); // each step before this one has left a lock
    JsonValue reply = co_await popup->StartPopup(inToken);
    MorvekSceneManager::Instance()->SetWallMaskActive(true);
    co_return reply;
}

Task<> HomeForceBattle::setOut(CancellationToken inToken)
{
    // PlaySe may give no sound to wait for; then the departure goes straight on. Sound, voice and
    // march follow one another because each is awaited.
    if (const auto sound = MorvekSoundManager::PlaySe(m_questStartSe))
        co_await sound->WaitUntilStopped(inToken);
    co_await playVoice(inToken);
    // Lives to the end of the function, so the march stays in view until the fade out is complete.
    const LoginOverlay overlay(*m_questStartAnimationPrefab);
    const Ref<QuestStartAnimation> march = overlay.Get<QuestStartAnimation>();
    march->Initialize();
    co_await march->WaitForAnimationComplete(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
}

Task<> HomeForceBattle::playVoice(CancellationToken inToken)
{
    MorvekSoundManager::SetSeDuckingThreshold(VOICE_DUCKING_THRESHOLD);
    // Also runs when the voice is cancelled. It sets 0, not the value from before, so an outer
    // setting would be lost.
    const Finally restore([] { MorvekSoundManager::SetSeDuckingThreshold(0); });
    if (m_sallyVoice) {
        if (const auto voice = MorvekSoundManager::PlayVoice(m_sallyVoice, {}, true))
            co_await voice->WaitUntilStopped(inToken);
    }
}

}
