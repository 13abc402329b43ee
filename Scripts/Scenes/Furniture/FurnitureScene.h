/*
 * Declares the screen that joins the tab bar, the category bar, the list and the three panels to
 * one model. Control starts in MorvekSceneStart, which loads, calls initialize once and draws;
 * after that the private handlers answer the widgets. The widgets keep no link to each other and
 * meet only through this class.
 */
#pragma once

#include "Scripts/Scenes/Furniture/FurnitureSceneModel.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class FurnitureCategoryContent;
class FurnitureContent;
class FurnitureExchangeContent;
class FurnitureScrollViewContent;
class FurnitureSettingsContent;
class FurnitureShopContent;
class MorvekHeader;
class MorvekTab;

// Where the player chooses the room of home, buys rooms for koban, and trades a season's crops for them.
class FurnitureScene final : public AbstractScene {
    COMPONENT(FurnitureScene, AbstractScene)
public:
    using Arguments = FurnitureSceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    // Ends both of the model's asset loaders together with the scene.
    void onDestroy() override { m_model->Dispose(); }
    Task<> bundleLoad(CancellationToken inToken) override;
    void initialize(FurnitureTabType inTab);

    void updateView();
    void updateFromTop();
    // Null stands for an empty list and clears the preview.
    void showSelected(const FurnitureItemData* inItem);

    // The handlers take the room by value, so it survives the lists being replaced during their
    // waits.
    Task<> onSettings(FurnitureItemData inItem, CancellationToken inToken);
    Task<> onShop(FurnitureItemData inItem, CancellationToken inToken);
    Task<> onExchange(FurnitureItemData inItem, CancellationToken inToken);
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);
    void openFurnitureGetPopup(FurnitureTabType inTab);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_furnitureTab;
    Ref<FurnitureContent> m_furnitureContent;
    Ref<FurnitureSettingsContent> m_settingsContent;
    Ref<FurnitureShopContent> m_shopContent;
    Ref<FurnitureExchangeContent> m_exchangeContent;
    Ref<FurnitureCategoryContent> m_categoryContent;
    Ref<FurnitureScrollViewContent> m_scrollViewContent;
    const Shared<FurnitureSceneModel> m_model = Make<FurnitureSceneModel>();
};

}
