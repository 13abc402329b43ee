/*
 * Shows during a defence how many turns remain and whether the two special items are in use. The
 * panel shares the sortie's record and keeps no count of its own: the map changes the record and
 * then asks for the text to be written again. Initialize has to come first, since it hands over
 * the record.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattleUI.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(EventItemInfo, m_useStatusText, m_grayoutImage)
VIEW(DefensiveBattleUI, m_remainTurnCountText, m_eventItemInfoList)

void EventItemInfo::Set(bool inIsUsed)
{
    // The grey image covers an item that is not in use, so it is on when the flag is false.
    m_grayoutImage->GetGameObject().SetActive(!inIsUsed);
    m_useStatusText->SetText(inIsUsed ? LocalizationKeys::EVENT::COMMON::SPECIAL_ITEM_USE_LABEL_HORIZONTAL
                                      : LocalizationKeys::EVENT::COMMON::SPECIAL_ITEM_UNUSED_LABEL_HORIZONTAL);
    m_useStatusText->SetColor(inIsUsed ? TextColorData::NORMAL_RED : TextColorData::NORMAL_WHITE);
}

void DefensiveBattleUI::Initialize(Shared<const DefensiveBattleData> inData)
{
    m_defensiveData = std::move(inData);
    SetRemainTurnCountText();
    // The places in the view's list are fixed: first ExpUpItem, then SupportItem. With fewer than
    // two entries at() throws.
    m_eventItemInfoList.at(0)->Set(m_defensiveData->IsUsedExpUpItem());
    m_eventItemInfoList.at(1)->Set(m_defensiveData->IsUsedSupportItem());
}

void DefensiveBattleUI::SetRemainTurnCountText()
{
    m_remainTurnCountText->SetText(
        Format(LocalizationKeys::EVENT::KUNREN::REMAIN_TURN_COUNT, m_defensiveData->RemainTurnCount));
}

}
