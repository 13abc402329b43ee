/*
 * Shows a sortie's points and its item mark, and slides in and out through an animator. Initialize
 * must come first, since the other refreshes read the data that it stores. The data is shared and
 * not copied, so a later change to it appears at the next UpdateInfo.
 */
#include "Scripts/Events/Hanabi/HanabiMapUi.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Hanabi/HanabiData.h"

namespace Morvek {

VIEW(HanabiMapUi, m_useItemGO, m_pointPossessionText, m_pointText, m_visibleAnimator)

void HanabiMapUi::Initialize(Shared<const HanabiData> inData)
{
    namespace Terms = LocalizationKeys::EVENT::HANABI;
    m_hanabiData = std::move(inData);
    m_pointPossessionText->SetText(Format(Terms::GET_POINT_ITEM_NAME_MAPUI, Terms::POINT_ITEM_NAME.Text()));
    UpdateInfo();
}

void HanabiMapUi::UpdateInfo()
{
    m_pointText->SetText(std::to_string(m_hanabiData->HanabiPoint));
    m_useItemGO->SetActive(m_hanabiData->UseHanabiItem);
}

Task<> HanabiMapUi::ShowUI(CancellationToken inToken)
{
    // The texts are renewed before the animation starts, so points won while the panel was hidden
    // are right from its first frame.
    UpdateInfo();
    return m_visibleAnimator->Show(std::move(inToken));
}

Task<> HanabiMapUi::HideUI(CancellationToken inToken) { return m_visibleAnimator->Hide(std::move(inToken)); }

}
