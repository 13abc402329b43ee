/*
 * Shows the steps that are left and asks before some of them are spent. Initialize has to come
 * first, since the other methods read the data that it stores. Showing goes through the virtual
 * refresh, so whatever a derived panel adds is brought up to date along with the steps.
 */
#include "Scripts/Events/Research/AbstractResearchMapUi.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Events/Research/ResearchCommonPopup.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(AbstractResearchMapUi, m_actionPointText, m_visibleAnimator)

void AbstractResearchMapUi::Initialize(Shared<ResearchData> inData)
{
    m_data = std::move(inData);
    refresh();
}

void AbstractResearchMapUi::UpdateActionPointAmount()
{
    const int points = m_data->MovementCost;
    // 1 and 0 count as few and turn red; 2 is the lowest number in the normal colour. On paper the
    // number comes with its unit and a fixed colour, otherwise it stands alone and the colour
    // manager picks the shade for this text.
    const bool isFew = points < 2;
    if (isOnPaper()) {
        m_actionPointText->SetText(Format(LocalizationKeys::EVENT::COMMON::COUNTER_TIMES_AMOUNT, points));
        return m_actionPointText->SetColor(isFew ? TextColorData::NORMAL_RED : TextColorData::NORMAL_BLACK);
    }
    const auto color = isFew ? MorvekColorTextEnum::NegativeBgBlack : MorvekColorTextEnum::AutoWhite;
    m_actionPointText->SetText(std::to_string(points));
    m_actionPointText->SetColor(ColorManager::Instance()->ColorFor(*m_actionPointText, color));
}

// The survey's menu stands beside it by then. Opened now, it could still heal the party when the map has gone on.
Task<> AbstractResearchMapUi::ShowUI(CancellationToken inToken)
{
    const InputLock lock;
    const CancellationSource linked {inToken, DestroyToken()};
    // Refreshed before the animation, so that the panel doesn't come into view with an old number.
    refresh();
    co_await m_visibleAnimator->Show(linked.Token());
}

Task<> AbstractResearchMapUi::HideUI(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_visibleAnimator->Hide(linked.Token());
}

Task<bool> AbstractResearchMapUi::askForSteps(std::string inTitle, std::string inText, int inCost,
                                              CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    // The question ends with the caller's token or with the panel, whichever goes first.
    const CancellationSource linked {inToken, DestroyToken()};
    // Read once, so that both places in the popup show the same number. Nothing is deducted here;
    // the answer alone goes back to the caller.
    const int points = m_data->MovementCost;
    const std::vector<ResearchCommonPopup::AppendContentData> lines {
        {LocalizationKeys::EVENT::COMMON::REMAINING_ACTIONS.Text(), ResearchCommonPopup::ContentType::NormalText},
        {points, inCost, LocalizeStringUtil::ParseTags(Terms::UNIT_TIMES, {points})}};
    co_return co_await ResearchCommonPopup::Ask(
        Make<ResearchCommonPopup::Arguments>(std::move(inTitle), std::move(inText), Terms::COMMON_NO, Terms::COMMON_OK,
                                             lines),
        linked.Token());
}

}
