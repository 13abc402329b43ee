/*
 * Switches a member's cell between its three faces and lays a mask over it. The list of faces is
 * built on the first showing, and DisplayIndex keeps the present face, from which ShowNextFace
 * goes on.
 */
#include "Scripts/Earlier/QuestTop/Party/QuestTopSwordHelper.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"

namespace Morvek {

VIEW(QuestTopSwordHelper, m_thumbnailGO, m_restrictMaskGO)

void QuestTopSwordHelper::ShowFace(int inIndex)
{
    if (m_changeDisplayList.empty())
        makeFaceList();
    // A negative index becomes a huge size_t and falls back to 0 as well. After face 2,
    // ShowNextFace asks for 3, which is past the end and gives 0, so the faces go round.
    DisplayIndex = size_t(inIndex) < m_changeDisplayList.size() ? inIndex : 0;
    for (int face = 0; const Ref<GameObject>& place : m_changeDisplayList)
        place->SetActive(face++ == DisplayIndex);
}

void QuestTopSwordHelper::makeFaceList()
{
    StatusSwordView->GetGameObject().SetActive(true);
    StatusEquipView->GetGameObject().SetActive(true);
    ThumbnailClass->GetGameObject().SetParent(m_thumbnailGO.Get());
    m_changeDisplayList = {m_iconStatusRect, m_statsStatusRect, m_equipmentStatusRect};
}

void QuestTopSwordHelper::SetRestrictMask(bool inIsMasked) { m_restrictMaskGO->SetActive(inIsMasked); }

}
