/*
 * Runs the album tab: it builds the model, loads the card sprites and picture templates on first
 * use, and switches the content between the card list and nothing as the tab comes and goes. The
 * content controller gets m_model in onInitialize, but its AlbumData is filled only in
 * onFirstActive.
 */
#include "Scripts/Scenes/Organization/Album/OrganizationAlbum.h"

#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicViewer.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(OrganizationAlbum, m_albumHeaderView, m_contentController, m_graphicViewer)
VIEW(AlbumContentController)

Task<> OrganizationAlbum::onInitialize(CancellationToken inToken)
{
    m_model = Make<AlbumContentInitParam>(&sceneView(), m_albumHeaderView);
    return m_contentController->Initialize(m_model, std::move(inToken));
}

Task<> OrganizationAlbum::onFirstActive(CancellationToken inToken)
{
    // The album part of the index response must be present by now, since it is dereferenced here.
    m_model->AlbumData =
        std::make_unique<AlbumData>(SwordMasterTable::GetReleasedPlayerSword(), *indexApiResponse().album);

    std::vector<Asset> assets;
    CardInfoSprite::Current().SetAssetLoad(assets);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(assets);
    m_graphicViewer->SetAssetLoad(assets);
    m_assets = Make<AssetLoadController>();
    m_assets->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    m_assets->Register(assets);
    return m_assets->Load(std::move(inToken));
}

Task<> OrganizationAlbum::onActive(std::any, CancellationToken inToken)
{
    return m_contentController->SwitchContent(AbstractAlbumContent::SwordCardList, true, std::move(inToken));
}

Task<> OrganizationAlbum::onInactive(CancellationToken inToken)
{
    return m_contentController->SwitchContent(AbstractAlbumContent::NoContent, true, std::move(inToken));
}

Task<> OrganizationAlbum::onTerminate(CancellationToken inToken)
{
    // The contents end first, while the assets they may still show are loaded.
    co_await m_contentController->Terminate(inToken);
    // m_assets is made in onFirstActive, so it is null when the tab was never opened.
    if (!m_assets)
        co_return;
    CardInfoSprite::Current().UnloadAssets(false);
    m_assets->Dispose();
}

}
