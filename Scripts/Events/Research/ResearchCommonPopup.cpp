/*
 * Asks the player a yes-or-no question in a popup and hands the answer back as a bool.
 * MakeQuestion builds the texts, Ask opens the popup with them and waits, and onInitialize fills
 * in the view. The extra lines are cloned from four template objects, one for each ContentType, so
 * the templates themselves stay hidden.
 */
#include "Scripts/Events/Research/ResearchCommonPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(ResearchCommonPopup, m_titleText, m_mainText, m_closeButtonText, m_decideButtonText, m_decideButton,
     m_appendContentGO, m_warningContentGO, m_blueWarningContentGO, m_normalTextGO, m_beforeAfterAmountGO)

Task<bool> ResearchCommonPopup::Ask(Shared<Arguments> inQuestion, CancellationToken inToken)
{
    const Ref<ResearchCommonPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Events::Research::RESEARCH_COMMON, inQuestion, inToken);
    // The answer is empty when the popup closes without one, and value_or turns that into a
    // refusal.
    const std::optional<bool> answer = co_await popup->AnswerAsync(inToken);
    co_return answer.value_or(false);
}

Shared<ResearchCommonPopupArguments> ResearchCommonPopup::MakeQuestion(std::string inTitleText, std::string inMainText,
                                                                       const std::string& inDeed,
                                                                       std::vector<AppendContentData> inAppendDataList)
{
    namespace Terms = LocalizationKeys::POPUP::COMMON;
    // The one deed fills both button patterns, the refusing button first, in the order of the
    // constructor's parameters.
    return Make<Arguments>(std::move(inTitleText), std::move(inMainText), Format(Terms::CHANGE_TEXT_NO_BUTTON, inDeed),
                           Format(Terms::CHANGE_TEXT_YES_BUTTON, inDeed), std::move(inAppendDataList));
}

void ResearchCommonPopup::onAwake()
{
    // Only the agreeing button is wired here; it is the one source of true in this class.
    answer(m_decideButton, [this] { closeWith(true); });
}

Task<> ResearchCommonPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    // The templates go dark before any line is cloned, so they don't show up as lines without
    // content.
    for (const Ref<GameObject>& line :
         {m_warningContentGO, m_blueWarningContentGO, m_normalTextGO, m_beforeAfterAmountGO})
        line->SetActive(false);
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    m_closeButtonText->SetText(inArguments->CloseButtonText);
    m_decideButtonText->SetText(inArguments->DecideButtonText);
    std::ranges::for_each(inArguments->AppendDataList, [this](const auto& line) { appendContent(line); });
    // Nothing here has to wait, so this is a plain function that returns an empty Task and not a
    // coroutine.
    return {};
}

void ResearchCommonPopup::appendContent(const AppendContentData& inLine) const
{
    const auto add = [this](const Ref<GameObject>& inTemplate) -> GameObject& {
        // A clone of a hidden template starts hidden too, hence the SetActive that follows. Clones
        // are added under m_appendContentGO in the order of AppendDataList.
        GameObject& line = Clone(*inTemplate, m_appendContentGO.Get());
        line.SetActive(true);
        return line;
    };
    switch (inLine.Type) {
    case ContentType::RedWarning:
        return add(m_warningContentGO).GetComponent<IconWarningMessage>()->SetText(inLine.Text);
    case ContentType::BlueWarning:
        return add(m_blueWarningContentGO).GetComponent<IconWarningMessage>()->SetText(inLine.Text);
    case ContentType::NormalText:
        return add(m_normalTextGO).GetComponent<Text>()->SetText(inLine.Text);
    case ContentType::BeforeAfter:
        // BeforeAfterData is filled only by the constructor that takes amounts. A line of this
        // type must be built with that one, since dereferencing an empty optional is undefined.
        return add(m_beforeAfterAmountGO).GetComponent<BeforeAfterAmount>()->SetBeforeAfter(*inLine.BeforeAfterData);
    }
}

}
