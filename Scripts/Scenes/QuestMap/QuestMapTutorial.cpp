/*
 * Plays the guided steps of a sortie: fox messages by text name, story scenes for two maps of one
 * era, and scripted overlays cloned from prefabs. SetAssetLoad comes first, since it decides
 * whether the main tutorial runs and names the fields that the two overlay steps later
 * dereference. StartTutorial chooses by the player's progress and place, while the other steps
 * play what they are told without checking either.
 */
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapTutorial)

namespace {

constexpr int GUIDED_ERA = 6;

std::string scriptPath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Tutorial/Base/{}", inName), AssetPathUtil::TypeEnum::prefab);
}

// The prefab must carry an AbstractTutorialNormal, as the component is used unchecked.
Task<> playScript(GameObject& inPrefab, CancellationToken inToken)
{
    return QuestMapAssets::Overlay(inPrefab).GetComponent<AbstractTutorialNormal>()->InitializeTutorial(inToken);
}

Task<> playTutorialFoxMessage(std::string_view inFileName, CancellationToken inToken)
{
    return MessageFoxManager::Instance()->PlayMessageFox(
        MessageFoxData::FromTutorialTexts(inFileName).OutAnimType(MessageFoxData::AnimType::Fade), inToken);
}

}

void QuestMapTutorial::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Past the battle step nothing is queued: the flag keeps its false and both prefab fields stay
    // unset, so the overlay steps must not be called.
    if (Tutorial::IsCompletedTo(Tutorial::Step::Battle))
        return;
    IsMainTutorialAvailable = true;
    MessageFoxManager::Instance()->PreLoadAssets(ioAssetList);
    ioAssetList.emplace_back(
        scriptPath(DeviceData::IsPlatformWebGL() ? "QuestMapPrebattleTutorialWebGL" : "QuestMapPrebattleTutorial"),
        m_prebattleTutorialGO);
    ioAssetList.emplace_back(scriptPath("QuestMapResultTutorial"), m_resultTutorialPrefabGO);
}

Task<> QuestMapTutorial::StartTutorial(Maybe<RGuide> inRGuide, CancellationToken inToken)
{
    // Tested before the tutorial step, so an event sortie skips even the first fox message.
    if (BattleData::IsEvent())
        return {};
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Battle))
        return playTutorialFoxMessage("maintutorial_5_1", inToken);

    const PlayerData& player = PlayerData::Current();
    // Field and guide number must both match. In era 6, field 3 with ON_MAP_6_3 plays its story,
    // but field 3 with ON_MAP_6_1 plays none.
    if (player.SelectEpisodeId != GUIDED_ERA || !inRGuide)
        return {};
    if (player.SelectFieldId == 3 && inRGuide->guide_no == GuideNo::ON_MAP_6_3)
        return AdvManager::PlayAdv(Make<AdvQuestMapTutorial6_3Data>(*inRGuide), inToken);
    if (player.SelectFieldId == 1 && inRGuide->guide_no == GuideNo::ON_MAP_6_1)
        return AdvManager::PlayAdv(Make<AdvQuestMapTutorial6_1Data>(*inRGuide), inToken);
    return {};
}

Task<> QuestMapTutorial::ShowPrebattleTutorial(CancellationToken inToken)
{
    // Awaited rather than returned, because the clean-up below may only run once the script has
    // ended; it goes by the prefab's name.
    co_await playScript(*m_prebattleTutorialGO, inToken);
    MorvekSceneManager::Instance()->DestroyPreFadeContents(m_prebattleTutorialGO->Name());
}

Task<> QuestMapTutorial::ShowBattleStartTutorial(CancellationToken inToken)
{
    return playTutorialFoxMessage("maintutorial_5_3", inToken);
}

Task<> QuestMapTutorial::ShowBattleSeriousTutorial(CancellationToken inToken)
{
    return playTutorialFoxMessage("maintutorial_5_4", inToken);
}

Task<> QuestMapTutorial::ShowResultFirstTutorial(CancellationToken inToken)
{
    return playTutorialFoxMessage("maintutorial_6_1", inToken);
}

Task<> QuestMapTutorial::ShowResultSecondTutorial(CancellationToken inToken)
{
    return playScript(*m_resultTutorialPrefabGO, inToken);
}

}
