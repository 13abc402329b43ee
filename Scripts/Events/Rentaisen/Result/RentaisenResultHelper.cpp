/*
 * Plays the end of a series and then leaves the scene. ShowResultAndRewardPopups creates both
 * popups, loads everything the rewards need and only then plays them in turn. ExitAfterResult
 * fades out, removes the background and starts loading the next scene. The two share the
 * background through BACKGROUND_GO_NAME: what the first creates under that name the second
 * destroys.
 */
#include "Scripts/Events/Rentaisen/Result/RentaisenResultHelper.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestResultPopup.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestRewardPopup.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneArguments.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

namespace {

using Popups = PopupInfoConstants::Events::Rentaisen::QuestMap;

constexpr const char* BACKGROUND_GO_NAME = "RentaisenResultBackground";
constexpr float FADE_OUT_SECONDS = 0.1f;

Task<> createResultBackground(int inImageId, CancellationToken inToken)
{
    // The load fills these two, so they are empty until the co_await below is done.
    Ref<GameObject> prefab;
    Ref<Sprite> picture;
    std::vector<Asset> assets;
    assets.emplace_back(
        AssetPathUtil::EventMapPath("Result/RentaisenResultBackground", AssetPathUtil::TypeEnum::prefab), prefab);
    assets.emplace_back(RentaisenData::GetBattleBgPath(inImageId), picture);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    MorvekSceneManager::Instance()
        ->GetPreFadeContents<RentaisenResultBackground>(*prefab, BACKGROUND_GO_NAME)
        .SetBackgroundSprite(picture);
}

Shared<RentaisenQuestRewardPopupArguments> rewardArguments(Shared<RentaisenData> inData)
{
    const int fieldId = PlayerData::Current().SelectEventFieldId;
    const auto settings = RentaisenData::Settings();
    const auto* const field = settings.rentaisen_field_infos.Find(fieldId);
    const EventLayerMaster* const layer = EventLayerMasterTable::GetData(fieldId);
    // Read before inData is moved into the arguments, after which it would be empty.
    const bool isWon = inData->IsAllBattleFinish();
    // A field without a layer record counts as difficulty 1, and one without field info uses image
    // 1.
    return Make<RentaisenQuestRewardPopupArguments>(std::move(inData), layer ? layer->Difficulty : 1,
                                                    field ? field->image_id : 1, isWon);
}

}

Task<> RentaisenResultHelper::ShowResultAndRewardPopups(Shared<RentaisenData> inRentaisenData,
                                                        Maybe<BattleBattleApi::RResult> inResult, int inImageId,
                                                        CancellationToken inToken)
{
    // Image ids count from 1. With 0 or less no background is made and the current scene stays
    // visible behind the popups.
    if (inImageId >= 1)
        co_await createResultBackground(inImageId, inToken);
    // Both popups are created before either plays, so the rewards can follow the result without a
    // pause for loading. The result is moved, as only this popup takes it, while the data is
    // shared with the next.
    const Ref<RentaisenQuestResultPopup> result = co_await PopupManager::Instance()->Create(
        Popups::QUEST_RESULT, Make<RentaisenQuestResultPopupArguments>(inRentaisenData, std::move(inResult)), inToken);
    const Ref<RentaisenQuestRewardPopup> reward =
        co_await PopupManager::Instance()->Create(Popups::QUEST_REWARD, rewardArguments(inRentaisenData), inToken);
    std::vector<Asset> assets;
    // The popup must exist by now, since it adds its own assets to the list. The icons join the
    // same list, so a single load covers everything.
    reward->SetLoadAssets(assets);
    // The map has them, but a series can also end at home.
    EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(assets, HorseIconSize::Level1);
    ArtifactIconManager::Instance()->SetAssetLoad(assets, SizeCategory::S);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // Each is awaited, so the rewards don't start before the result has been played to its end.
    co_await result->PlayResultProcess(inToken);
    co_await reward->StartEffect(inToken);
}

Task<> RentaisenResultHelper::ExitAfterResult(bool inIsReturnHome, CancellationToken inToken)
{
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    // The fade is awaited first, so that the background doesn't vanish while it can still be seen.
    co_await scenes.Fade(SceneFadeType::OutToLoading, inToken, FADE_OUT_SECONDS);
    scenes.DestroyPreFadeContents(BACKGROUND_GO_NAME);
    if (inIsReturnHome) {
        // Arguments are only made when home is already the current scene. From elsewhere home is
        // loaded with null.
        Shared<HomeSceneArguments> arguments;
        if (scenes.CheckIsCurrentScene(MorvekScene::Home))
            arguments = Make<HomeSceneArguments>(true);
        scenes.LoadSceneAssetbundle(MorvekScene::Home, arguments, true);
    } else {
        // Only the way to the event's tab clears the scene history, and it does so before the new
        // load starts.
        MorvekHistoryManager::ClearScene();
        scenes.LoadSceneAssetbundle(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event), true);
    }
}

}
