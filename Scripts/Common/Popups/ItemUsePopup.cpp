/*
 * Puts the question to the common dialog as yes or no, with the amounts appended, such as "5 → 4".
 */
#include "Scripts/Common/Popups/ItemUsePopup.h"

#include "Scripts/Common/Popups/CommonPopupManager.h"

namespace Morvek {

Task<bool> ItemUsePopup::Ask(Shared<Argumets> inArguments, CancellationToken inToken)
{
    const BeforeAfterAmountData& amount = inArguments->ItemAmountData;
    CommonPopupData question(inArguments->TitleText, inArguments->MainText, CommonPopupType::YesNo);
    question.AppendText(Format("{} → {}", amount.Before, amount.After));
    // No coroutine: the dialog's own task is returned, so the question is moved along.
    return CommonPopupManager::Instance()->Ask(std::move(question), std::move(inToken));
}

}
