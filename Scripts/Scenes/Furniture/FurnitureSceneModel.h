#pragma once

#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Scenes/Furniture/FurnitureItemData.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

using FurnitureSortOrder = ScrollviewSortAscDesc::SortOrderEnum;

class FurnitureSortModel {
public:
    // The exchange ignores the category. Rooms of the same rank keep their order, also when descending.
    static FurnitureItems Sort(FurnitureItems inList, FurnitureTabType inTab, FurnitureCategoryType inCategory,
                               FurnitureSortOrder inOrder);
};

struct FurnitureSceneData {
    std::map<FurnitureTabType, FurnitureItems> ItemDic; // in the server's order
    int Koban = 0;
    int SettingsFurnitureId = FurnitureItemData::INVALID_FURNITURE_ID; // the room that is placed
    int SelectedFurnitureId = FurnitureItemData::INVALID_FURNITURE_ID;
    FurnitureTabType TabType = FurnitureTabType::Settings;
    FurnitureCategoryType CategoryType = FurnitureCategoryType::NewEveryday;
    FurnitureSortOrder SortOrder = FurnitureSortOrder::Ascending;
    int GuideNo = 0; // still to be shown
};

// What the furniture screen knows, asks the server and loads. A failed request leaves the data as they were.
class FurnitureSceneModel final : public Counted {
public:
    FurnitureSceneData Data;

    void Initialize(Shared<ILoadedAssetContainer> inContainer);
    void Dispose();

    Task<> CreateData(CancellationToken inToken);
    Task<> LoadAsset(CancellationToken inToken); // the icons of what the exchange takes, and the secretary's line
    const IAssetContainer& AssetContainer() const { return *m_assetLaodController; }
    Shared<AsyncSpriteLoadController::Handler> LoadFurnitureSprite(int inFurnitureId);

    Task<> SettingsApi(int inFurnitureId, CancellationToken inToken);
    Task<> BuyApi(int inFurnitureId, CancellationToken inToken); // selects the room that moves into its place
    Task<> BuySeasonApi(int inSeasonId, int inExchangeId, CancellationToken inToken);

    void PlaySecretaryVoice() const;
    Task<> PlayTutorial(CancellationToken inToken);

    void ChangeTab(FurnitureTabType inTab); // with the category that it begins on
    FurnitureItems GetItemData(FurnitureTabType inTab);
    // Keeps the selection if the list holds it, and else moves it to the first. None for an empty list.
    const FurnitureItemData* Select(const FurnitureItems& inList);

private:
    Shared<AssetLoadController> m_assetLaodController = Make<AssetLoadController>();
    AsyncSpriteLoadController m_spriteLaodController;
    Ref<AudioClip> m_secretaryVoice;
};

}
