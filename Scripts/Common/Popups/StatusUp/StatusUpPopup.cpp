/*
 * Fills a list with one row for each sword in the arguments. A single entry is written into the
 * template row itself; with several, each gets a copy.
 */
#include "Scripts/Common/Popups/StatusUp/StatusUpPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Popups/StatusUp/StatusUpPopupItem.h"
#include "Scripts/Common/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(StatusUpPopup, m_itemPrefab)

Task<> StatusUpPopup::onInitialize(Shared<StatusUpArguments> inArguments, CancellationToken)
{
    const bool hasCopies = inArguments->StatusUpDic.size() > 1;
    GameObject& list = *m_itemPrefab->GetGameObject().Parent();
    for (const auto& [sword, parameterUp] : inArguments->StatusUpDic) {
        StatusUpPopupItem& row = hasCopies ? ObjectUtil::InstantiatePrefabToObject(*m_itemPrefab, list) : *m_itemPrefab;
        row.Initialize(*sword, parameterUp, inArguments->IsUpdated);
    }
    // With three swords the list shows three copies and the template is hidden; with one, the
    // template is the row.
    m_itemPrefab->GetGameObject().SetActive(!hasCopies);
    return {};
}

}
