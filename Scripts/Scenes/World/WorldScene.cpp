#include "Scripts/Scenes/World/WorldScene.h"

#include "Scripts/Scenes/World/WorldEntry.h"
#include "Scripts/Scenes/World/WorldSceneView.h"
#include "Scripts/Scenes/World/WorldScrollViewContent.h"

namespace Morvek {

VIEW(WorldScene, m_worldScrollViewContent)

void WorldScene::addListAssets(std::vector<Asset>& ioAssetList) { m_worldScrollViewContent->SetAssetLoad(ioAssetList); }

void WorldScene::showList()
{
    m_worldScrollViewContent->Initialize(m_worldDataList);
    m_worldScrollViewContent->OnDecisionObservable().Subscribe(
        *this, [this](const Unit&) { m_worldSceneView->SetServerConfirmPopup(true); });
    m_worldScrollViewContent->LoginWorldObservable().Subscribe(
        *this, [this](const WorldScrollViewItem::Entry&) { WorldEntry::LoginToGame(DestroyToken()).Forget(); });
    m_worldScrollViewContent->FullUpdateObservable().Subscribe(*this, [this](const Unit&) {
        m_worldSceneView->SetServerConfirmPopup(false);
        checkAllFull();
    });
}

}
