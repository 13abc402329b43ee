#include "Scripts/Events/Kofu/KofuMapUi.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Research/ResearchCommonPopup.h"

namespace Morvek {

VIEW(KofuMapUi, m_headContentGO, m_normalFrameImage, m_borderImage, m_diceEnemyFrameContentGO,
     m_enemyRemainMovementText, m_enemyDefeatCountText, m_enemyMaxDefeatCountText)

namespace {

namespace Words = LocalizationKeys::EVENT::KOFU;

}

KofuData& KofuMapUi::kofu() const { return dynamic_cast<KofuData&>(research()); }

void KofuMapUi::ChangeTowerDefenseUI()
{
    const bool isDefense = kofu().IsTowerDefense;
    m_diceEnemyFrameContentGO->SetActive(isDefense);
    m_normalFrameImage->SetEnabled(!isDefense);
    m_borderImage->GetGameObject().SetActive(isDefense);
    UpdateActionPointAmount();
    if (isDefense)
        UpdateTowerDefenseUIText();
}

void KofuMapUi::UpdateTowerDefenseUIText()
{
    m_enemyRemainMovementText->SetText(std::to_string(kofu().IsEnemyTurn ? 0 : kofu().UntilEnemyTurn));
    m_enemyDefeatCountText->SetText(std::to_string(kofu().DefeatCount));
    m_enemyMaxDefeatCountText->SetText(std::to_string(kofu().MaxDefeatCount));
}

Task<bool> KofuMapUi::ShowLinkPopupProcess(CancellationToken inToken)
{
    return askForSteps(Words::MAP_LINK_MOVE, Words::MOVE_COST_CONFIRM_POPUP_TEXT, 1, inToken);
}

Task<bool> KofuMapUi::ShowSameSquareProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_return co_await ResearchCommonPopup::Ask(
        ResearchCommonPopup::MakeQuestion(
            Words::WAIT_POPUP, Words::WAIT_POPUP_SUB_TEXT, Words::WAIT_POPUP,
            {{Words::NOT_USE_MOVEMENT_COST.Text(), ResearchCommonPopup::ContentType::BlueWarning}}),
        linked.Token());
}

}
