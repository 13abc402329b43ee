/*
 * Builds the pages of servers. SetAssetLoad registers the prefabs and the atlas; Initialize needs
 * them loaded, fills pool pages with panels and hands the pages to the viewer. Each panel shares
 * its world with the scene, so UpdatePanel can redraw from the current values without new data
 * being passed in.
 */
#include "Scripts/Scenes/World/WorldScrollController.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/World/WorldPanel.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"

namespace Morvek {

VIEW(WorldScrollController)

void WorldScrollController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Type = AssetPathUtil::TypeEnum;
    BaseScrollController::SetAssetLoad(ioAssetList);
    // The asset is given the member itself, which is where Initialize later finds the prefab.
    const auto addTemplate = [&ioAssetList](std::string_view path, Ref<GameObject>& outPrefab) {
        ioAssetList.emplace_back(AssetPathUtil::GetApplicationScenePath(path, Type::prefab), outPrefab);
    };
    addTemplate(AssetData::Scenes::World::PAGE_PATH, m_pagePrefab);
    addTemplate(AssetData::Scenes::World::POOL_PAGE_PATH, m_poolPagePrefab);
    addTemplate(AssetData::Scenes::World::PANEL_PATH, m_panelPrefab);
    ioAssetList.emplace_back(
        AssetPathUtil::GetApplicationScenePath(AssetData::Scenes::World::PANEL_ATLAS_PATH, Type::spriteatlas), m_icons);
}

void WorldScrollController::Initialize(const std::vector<Shared<WorldItemData>>& inWorlds,
                                       const std::function<void(int)>& inButtonAction)
{
    for (size_t i = 0; i < inWorlds.size(); ++i) {
        // Indices 0, 5 and 10 open a page before their panel is placed, so back() has a page to
        // return. Twelve worlds give pages of 5, 5 and 2; no worlds give none.
        if (i % WORLDS_PER_PAGE == 0)
            m_poolList.push_back(&ObjectUtil::InstantiatePrefab(*m_poolPagePrefab));
        GameObject& panel = ObjectUtil::InstantiatePrefabToObject(*m_panelPrefab, *m_poolList.back());
        m_worldPanelList.push_back(&WorldPanel::AddTo(panel));
        m_worldPanelList.back()->Initialize(inWorlds[i], *m_icons, inButtonAction);
    }
    // Follows the loop because it hands over m_poolList; UpdatePage in turn works on the
    // m_setupClass that is set up here.
    InitializePageViewer();
    UpdatePage(-1);
}

void WorldScrollController::InitializePageViewer()
{
    // Stays empty without m_arrowTrans, and the viewer then gets no arrow data.
    std::optional<ArrowDataSetup> arrows;
    if (m_arrowTrans)
        arrows = {.ParentTrans = m_arrowTrans, .ArrowSize = ArrowController::ARROW_BIG_SIZE, .CanUseButton = true};
    m_setupClass.Initialize(*m_scrollViewTrans, *m_pagePrefab, {}, arrows, "WorldScroll");
    PageScrollRect& pages = m_setupClass.GetPageScrollRect();
    pages.AddPool(m_poolList);
    answer(pages.PageChanged(), &WorldScrollController::onPageUpdate);
    // The base's part runs last, when the viewer has its pages and its listener.
    BaseScrollController::InitializePageViewer();
}

void WorldScrollController::onPageUpdate()
{
    // Clears the panels of every page, so a page left with a highlight doesn't come back with it.
    for (const Ref<WorldPanel>& panel : m_worldPanelList)
        panel->ResetButtonView();
}

void WorldScrollController::UpdatePanel()
{
    for (const Ref<WorldPanel>& panel : m_worldPanelList)
        panel->UpdateWorldValue();
}

}
