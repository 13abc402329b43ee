#pragma once

#include "Scripts/Scenes/Organization/AbstractOrganizationContent.h"
#include "Scripts/Scenes/Organization/Album/AbstractAlbumContent.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

class SwordGraphicViewer;

// The record book's fourth tab: the cards of all swords, and behind each card the sword's page.
class OrganizationAlbum final : public AbstractOrganizationContent {
    COMPONENT(OrganizationAlbum, UIContent)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onFirstActive(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;
    Task<> onTerminate(CancellationToken inToken) override;

    Ref<OrganizationAlbumHeaderView> m_albumHeaderView;
    Ref<AlbumContentController> m_contentController;
    Ref<SwordGraphicViewer> m_graphicViewer; // of the page, which shall open at once
    Shared<AlbumContentInitParam> m_model;
    Shared<AssetLoadController> m_assets;
};

}
