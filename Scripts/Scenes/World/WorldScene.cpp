/*
 * Connects the list to the scene's notices and the login. A decision raises the confirm notice, an
 * accepted entry starts LoginToGame, and a refusal takes the notice down again.
 */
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
    answer(m_worldScrollViewContent->OnDecisionObservable(), [this] { m_worldSceneView->SetServerConfirmPopup(true); });
    answer(m_worldScrollViewContent->LoginWorldObservable(), &WorldEntry::LoginToGame);
    answer(m_worldScrollViewContent->FullUpdateObservable(), [this] {
        // Comes before the check, since hiding this popup also hides the layer that the full
        // notice needs.
        m_worldSceneView->SetServerConfirmPopup(false);
        checkAllFull();
    });
}

}
