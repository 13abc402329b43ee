#pragma once

#include "Scripts/Scenes/World/WorldItemData.h"
#include "Scripts/Widgets/Pages/BaseScrollController.h"

namespace Engine {
class SpriteAtlas;
}

namespace Morvek {

class WorldPanel;

// The pages of servers, five on each.
class WorldScrollController final : public BaseScrollController {
    COMPONENT(WorldScrollController, BaseScrollController)
public:
    static constexpr int WORLDS_PER_PAGE = 5;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    // `inButtonAction` hears which server is touched.
    void Initialize(const std::vector<Shared<WorldItemData>>& inWorlds, const std::function<void(int)>& inButtonAction);
    void InitializePageViewer() override;
    void UpdatePage(int inPageIndex) override { m_setupClass.UpdatePage(inPageIndex); }
    void UpdatePanel(); // shows the servers as they are now

private:
    void onPageUpdate();

    Ref<GameObject> m_pagePrefab;
    Ref<GameObject> m_poolPagePrefab;
    Ref<GameObject> m_panelPrefab;
    Ref<SpriteAtlas> m_icons;
    std::vector<Ref<GameObject>> m_poolList;
    std::vector<Ref<WorldPanel>> m_worldPanelList;
};

}
