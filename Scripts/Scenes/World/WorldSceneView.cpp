/*
 * Shows and hides two popups that share one dark layer. Each setter switches the layer as well, so
 * the last call decides it: a caller that changes both has to hide first and show afterwards.
 */
#include "Scripts/Scenes/World/WorldSceneView.h"

#include "Scripts/Base/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(WorldSceneView, m_blackLayerGO, m_serverConfirmGO, m_serverFullGO)

void WorldSceneView::SetServerConfirmPopup(bool inIsShown)
{
    m_blackLayerGO->SetActive(inIsShown);
    m_serverConfirmGO->SetActive(inIsShown);
}

void WorldSceneView::SetServerFullPopup(bool inIsShown)
{
    m_blackLayerGO->SetActive(inIsShown);
    m_serverFullGO->SetActive(inIsShown);
}

void WorldSceneView::InstantiateServerConfirmPop(GameObject& inPrefab)
{
    ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_serverConfirmGO);
}

void WorldSceneView::InstantiateServerFullPop(GameObject& inPrefab)
{
    ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_serverFullGO);
}

}
