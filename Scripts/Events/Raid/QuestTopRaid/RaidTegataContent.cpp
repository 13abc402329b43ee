/*
 * Adapts the shared parts of the earlier event tops by overriding a few of their hooks. Opening
 * and closing a window runs the base class's work first and then tells the observers, while the
 * other overrides swap a prefab, a text colour, two notice colours and the picture of the arrows.
 */
#include "Scripts/Events/Raid/QuestTopRaid/RaidTegataContent.h"

#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Colors/ColorTag.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(RaidTegataContent)
VIEW(RaidEventItemUseToggle, m_oldColor, m_newColor)
VIEW(RaidPartyStatus)
VIEW(RaidQuestTopPartyScrollController)

void RaidTegataContent::showPopup(GameObject& ioPopup)
{
    DefensiveBattleTegataContent::showPopup(ioPopup);
    m_openClosePopupSubject.Send(true);
}

void RaidTegataContent::hidePopup(GameObject& ioPopup)
{
    // Asked before the base class hides the popup, because its earlier state is what counts: a
    // call for a popup that is not active sends no false.
    const bool wasShown = ioPopup.IsActive();
    DefensiveBattleTegataContent::hidePopup(ioPopup);
    if (wasShown)
        m_openClosePopupSubject.Send(false);
}

void RaidTegataContent::setEventAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::EventView("PartyStatus"), m_partyStatusPrefab);
}

std::string RaidEventItemUseToggle::processString(std::string inDescription) const
{
    // Works on the colour tag in the text, so a description without the old colour's tag comes
    // back unchanged.
    return Strings::Replace(inDescription, ColorTag(m_oldColor), ColorTag(m_newColor));
}

Color RaidPartyStatus::m_noLeaderNoticeColor() const { return TextColorData::NORMAL_AQUA; }
Color RaidPartyStatus::m_cannotSupportColor() const { return TextColorData::RAID_YELLOW; }

std::string RaidQuestTopPartyScrollController::getArrowAssetPath() const
{
    return AssetPathUtil::EventView("Viewpager/RaidArrow");
}

}
