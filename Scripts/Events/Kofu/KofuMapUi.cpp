#include "Scripts/Events/Kofu/KofuMapUi.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Widgets/Animation/VisibleAnimator.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Research/ResearchCommonPopup.h"

namespace Morvek {

VIEW(KofuMapUi, m_headContentGO, m_normalFrameImage, m_borderImage, m_diceEnemyFrameContentGO,
     m_enemyRemainMovementText, m_enemyDefeatCountText, m_enemyMaxDefeatCountText, m_actionPointText, m_visibleAnimator)

namespace {

namespace Words = LocalizationKeys::EVENT::KOFU;
namespace Common = LocalizationKeys::COMMON::TEXT;
using Question = ResearchCommonPopup::Arguments;
using Line = ResearchCommonPopup::AppendContentData;

}

void KofuMapUi::Initialize(Shared<KofuData> inKofuData)
{
    m_kofuData = std::move(inKofuData);
    ChangeTowerDefenseUI();
}

void KofuMapUi::ChangeTowerDefenseUI()
{
    const bool isDefense = m_kofuData->IsTowerDefense;
    m_diceEnemyFrameContentGO->SetActive(isDefense);
    m_normalFrameImage->SetEnabled(!isDefense);
    m_borderImage->GetGameObject().SetActive(isDefense);
    UpdateActionPointAmount();
    if (isDefense)
        UpdateTowerDefenseUIText();
}

void KofuMapUi::UpdateActionPointAmount()
{
    const int points = m_kofuData->MovementCost;
    const auto color = points < 2 ? MorvekColorTextEnum::NegativeBgBlack : MorvekColorTextEnum::AutoWhite;
    m_actionPointText->SetText(std::to_string(points));
    m_actionPointText->SetColor(
        ColorManager::Instance()->GetTextColorByFontName(m_actionPointText->GetFont()->Name(), color));
}

void KofuMapUi::UpdateTowerDefenseUIText()
{
    m_enemyRemainMovementText->SetText(std::to_string(m_kofuData->IsEnemyTurn ? 0 : m_kofuData->UntilEnemyTurn));
    m_enemyDefeatCountText->SetText(std::to_string(m_kofuData->DefeatCount));
    m_enemyMaxDefeatCountText->SetText(std::to_string(m_kofuData->MaxDefeatCount));
}

Task<> KofuMapUi::ShowUI(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    ChangeTowerDefenseUI();
    co_await m_visibleAnimator->Show(linked.Token());
}

Task<> KofuMapUi::HideUI(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_visibleAnimator->Hide(linked.Token());
}

Task<bool> KofuMapUi::ShowLinkPopupProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const int points = m_kofuData->MovementCost;
    const std::vector<Line> lines {
        {LocalizationKeys::EVENT::COMMON::REMAINING_ACTIONS.Text(), ResearchCommonPopup::ContentType::NormalText},
        {points, 1, false, LocalizeStringUtil::ParseTags(Common::UNIT_TIMES.Text(), {points})}};
    co_return co_await ResearchCommonPopup::Ask(Make<Question>(Words::MAP_LINK_MOVE,
                                                               Words::MOVE_COST_CONFIRM_POPUP_TEXT, Common::COMMON_NO,
                                                               Common::COMMON_OK, lines),
                                                linked.Token());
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
