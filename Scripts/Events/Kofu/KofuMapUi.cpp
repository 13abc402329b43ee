/*
 * Switches the map panel between its plain look and its tower defence look, and asks this survey's
 * own questions. Stage, turn and counts are read afresh from KofuData at every update, so the
 * panel keeps no copy that could go stale. The questions that build their own popup tie the
 * caller's token to the life of the panel, so destroying the panel also cancels a popup that is
 * still open.
 */
#include "Scripts/Events/Kofu/KofuMapUi.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Research/ResearchCommonPopup.h"

namespace Morvek {

VIEW(KofuMapUi, m_normalFrameImage, m_borderImage, m_diceEnemyFrameContentGO, m_enemyRemainMovementText,
     m_enemyDefeatCountText, m_enemyMaxDefeatCountText)

namespace {

namespace Terms = LocalizationKeys::EVENT::KOFU;
using enum ResearchCommonPopup::ContentType;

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
    // In the enemies' turn the panel shows 0 whatever UntilEnemyTurn holds: with 3 left it reads 3
    // before that turn and 0 during it.
    m_enemyRemainMovementText->SetText(std::to_string(kofu().IsEnemyTurn ? 0 : kofu().UntilEnemyTurn));
    m_enemyDefeatCountText->SetText(std::to_string(kofu().DefeatCount));
    m_enemyMaxDefeatCountText->SetText(std::to_string(kofu().MaxDefeatCount));
}

Task<bool> KofuMapUi::ShowLinkPopupProcess(CancellationToken inToken)
{
    return askForSteps(Terms::MAP_LINK_MOVE, Terms::MOVE_COST_CONFIRM_POPUP_TEXT, 1, inToken);
}

Task<bool> KofuMapUi::ShowSameSquareProcess(CancellationToken inToken)
{
    // The linked source is a local of this coroutine. Awaiting the popup here, instead of handing
    // its task back, keeps the source alive until the answer is in.
    const CancellationSource linked {inToken, DestroyToken()};
    co_return co_await ResearchCommonPopup::Ask(
        ResearchCommonPopup::MakeQuestion(Terms::WAIT_POPUP, Terms::WAIT_POPUP_SUB_TEXT, Terms::WAIT_POPUP,
                                          {{Terms::NOT_USE_MOVEMENT_COST.Text(), BlueWarning}}),
        linked.Token());
}

Task<bool> KofuMapUi::ShowForwardPopupProcess(CancellationToken inToken)
{
    namespace Common = LocalizationKeys::EVENT::COMMON;
    const CancellationSource linked {inToken, DestroyToken()};
    const std::string& goOn = LocalizationKeys::COMMON::TEXT::COMMON_FORWARD_BUTTON;
    // The name is that of the stage ahead: at progress 2 the popup speaks of stage 3.
    const std::string nextStage = kofu().GetProgressStatusName(kofu().ProgressStatus + 1);
    co_return co_await ResearchCommonPopup::Ask(
        Make<ResearchCommonPopup::Arguments>(
            goOn, Format(Terms::RETURN_POPUP_SUB_TEXT_STAGE, nextStage, Common::RESEARCH_MAP_CONFIRM_MOVE.Text()),
            LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT, goOn,
            std::vector<ResearchCommonPopup::AppendContentData> {
                {Terms::IF_NOT_RETURN.Text(), RedWarning},
                {Common::RESEARCH_RETURN_POINT_POPUP_SUB.Text(), BlueWarning}}),
        linked.Token());
}

}
