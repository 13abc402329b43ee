/*
 * Shows gains in a popup made by the popup manager. ShowGains pairs each gain with its sword and
 * passes the pairs on as arguments; onInitialize turns them into rows and cuts the window to fit.
 * The task that ShowGains returns lasts until the popup has closed.
 */
#include "Scripts/Popups/StatusUp/StatusUpPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/StatusUp/StatusUpPopupItem.h"

namespace Morvek {

VIEW(StatusUpPopup, m_itemPrefab, m_heightWithoutRows, m_heightOfRow)

Task<> StatusUpPopup::ShowGains(std::vector<RParameterUp> inGains, CancellationToken inToken)
{
    StatusUpArguments::Entries entries;
    for (const RParameterUp& gain : inGains) {
        // A gain whose sword the player does not hold is left out, so there may be fewer rows than
        // gains.
        if (const Shared<SwordBaseData> sword =
                PlayerData::Current().SwordPartyData->GetSwordBySerialId(gain.serial_id))
            entries.emplace_back(sword, gain);
    }
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::System::STATUS_UP, Make<StatusUpArguments>(std::move(entries), true), inToken)
        .UntilClosed(inToken);
}

Task<> StatusUpPopup::onInitialize(Shared<StatusUpArguments> inArguments, CancellationToken)
{
    AppendCloseButton(*GetComponent<Button>());
    const bool hasCopies = inArguments->StatusUpDic.size() > 1;
    GameObject& list = *m_itemPrefab->GetGameObject().Parent();
    for (const auto& [sword, parameterUp] : inArguments->StatusUpDic) {
        // A single entry fills the template itself. With two or more, each gets a copy and the
        // template is hidden after the loop.
        StatusUpPopupItem& row = hasCopies ? ObjectUtil::InstantiatePrefabToObject(*m_itemPrefab, list) : *m_itemPrefab;
        row.Initialize(*sword, parameterUp, inArguments->IsUpdated);
    }
    m_itemPrefab->GetGameObject().SetActive(!hasCopies);

    RectTransform& window = GetRectTransform();
    const float needed =
        m_heightWithoutRows + m_heightOfRow * float(std::max<size_t>(inArguments->StatusUpDic.size(), 1));
    // The window's present height is the limit, so many rows do not enlarge it. An empty list
    // still counts as one row, as the template then stays in view.
    window.SetSize({window.Size().x, std::min(window.Size().y, needed)});
    return {};
}

}
