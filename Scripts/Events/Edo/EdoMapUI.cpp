/*
 * Shows the points and keys over the board and leads the player through using a plum. Initialize
 * has to come first, since everything else reads the shared EdoData. The map hears of two things
 * through the subjects: that the player goes home, and that a plum has changed the points. The
 * second is sent once the data is up to date, so a listener can rebuild the board from it
 * directly.
 */
#include "Scripts/Events/Edo/EdoMapUI.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(EdoMapUI, m_pointText, m_bonusItemGO, m_bonusItemText, m_obtainedKeyAmountText, m_recoverButton,
     m_recoverActionButton, m_homeButton, m_orientationButton, m_visibleAnimator)

namespace Terms = LocalizationKeys::EVENT::EDO;

void EdoMapUI::awake()
{
    // The subject is sent from the callback, not from the press itself, so the map hears nothing
    // until onPressHomeButton lets it through.
    answer(m_homeButton, [this](CancellationToken token) {
        return onPressHomeButton([this] { m_onPressHomeButtonSubject.Send(); }, std::move(token));
    });
    answer(m_recoverButton, &EdoMapUI::openSupply);
    answer(m_recoverActionButton, &EdoMapUI::popupRessurectProcess);
}

Task<> EdoMapUI::openSupply(CancellationToken inToken)
{
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->StartType = SupplyPopupArguments::StartSupplyType::FatigueOnly;
    arguments->CurrentPartyId = PlayerData::Current().QuestTopParty();
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, inToken);
}

Task<> EdoMapUI::Initialize(Shared<EdoData> inData, CancellationToken inToken)
{
    m_edoData = std::move(inData);
    m_bonusItemGO->SetActive(m_edoData->IsSpecialSallyItem());
    // Filled even without a pass; the text is then empty of a name, but the object around it is
    // switched off.
    m_bonusItemText->SetText(Format(Terms::USING_ITEM, m_edoData->SallyItemName));
    m_orientationButton->SetLink(m_edoData->OrientationLink());
    return m_visibleAnimator->HideWithSkip(std::move(inToken));
}

Task<> EdoMapUI::ShowUI(CancellationToken inToken)
{
    {
        // The lock ends with these inner braces. If it lasted to the end of the method, input
        // would still be blocked when the plum is offered.
        const InputLock lock;
        m_obtainedKeyAmountText->SetText(std::to_string(m_edoData->KeyNum));
        showPoints();
        co_await m_visibleAnimator->Show(inToken);
    }
    // True only at 0 points with uses left, for example Movement 0 and a limit of 2. The popup
    // gets this object's own token, as it goes on after the caller has finished.
    if (m_edoData->CheckCanMoveByPlum())
        popupRessurectProcess(DestroyToken()).Forget();
}

Task<> EdoMapUI::HideUI(CancellationToken inToken)
{
    const InputLock lock;
    co_await m_visibleAnimator->Hide(inToken);
}

void EdoMapUI::showPoints()
{
    // Depends on the uses that are left, not on the plums owned: with none in stock the popup
    // still opens and offers to buy one.
    m_recoverActionButton->SetInteractable(m_edoData->CanUsePlum());
    m_pointText->SetText(StringExtensions::ToComma(m_edoData->Movement));
    // The warning colour begins at the last point: 2 is white, 1 and 0 are not.
    m_pointText->SetTextColorByEnum(m_edoData->Movement > 1 ? MorvekColorTextEnum::AutoWhite
                                                            : MorvekColorTextEnum::Negative);
}

// ---- More points.

std::pair<std::string, std::string> EdoMapUI::recoveryTexts() const
{
    const auto& item = m_edoData->MovementRecoverItem;
    const std::string name = CommonItemManager::GetItemName(item.consumable_id, ItemType::CONSUMABLES);
    // Three cases. With a plum in stock it asks about using it and names the uses left. Without
    // one, but with points, it is a plain offer to buy. Without either, the text warns that this
    // is the last chance to go on.
    if (UserItemDataManager::GetItemNum(item.consumable_id) > 0)
        return {Format(Terms::CONFIRM_MOVE_ACTION_RECOVERY, name),
                Format(Terms::ACTION_RECOVERY_ITEM_REMAINING_USES_COUNT, item.limit)};
    if (m_edoData->CheckCanMovement())
        return {Format(LocalizationKeys::COMMON::PURCHASE::PURCHASE_CONFIRM_TITLE, name), ""};
    return {Format(Terms::CONFIRM_MOVE_ACTION_RECOVERY_FINAL, name),
            Format(Terms::WARNING_MOVE_ACTION_RECOVERY_FINAL, name)};
}

Task<> EdoMapUI::popupRessurectProcess(CancellationToken inToken)
{
    const auto [question, warning] = recoveryTexts();
    const auto arguments =
        Make<SingleItemUsePopup::Arguments>(Terms::POPUP_MOVE_ACTION_RECOVERY_TITLE, question,
                                            m_edoData->MovementRecoverItem.consumable_id, warning, false, false, 1);
    const Ref<SingleItemUsePopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::ItemUse::SINGLE_ITEM_USE, arguments, inToken);
    // The subscriptions belong to the popup and end with it. Using the plum runs on this object's
    // token, so closing the popup does not cut off a request that has been sent; declining runs on
    // the popup's token and has no purpose without it.
    popup->OnPressDecideButtonObservable().Subscribe(
        *popup, [this, popup](const Unit&) { eat(popup, DestroyToken()).Forget(); });
    popup->OnPressCloseButtonObservable().Subscribe(
        *popup, [this, popup](const Unit&) { decline(popup, popup->DestroyToken()).Forget(); });
    // A purchase changes the stock, so the texts are chosen again: the same popup turns from an
    // offer to buy into the question about using the plum.
    popup->OnPurchaseRefreshObservable().Subscribe(*popup, [this, popup](const Unit&) {
        const auto [newQuestion, newWarning] = recoveryTexts();
        popup->UpdateText(newQuestion, newWarning);
    });
}

Task<> EdoMapUI::eat(Ref<SingleItemUsePopup> inPopup, CancellationToken inToken)
{
    // This includes the popup with the outcome, so the question closes only after the player has
    // seen that.
    co_await sendRecoveryMovement(inToken);
    if (inPopup) // it may have been declined while the request was under way
        co_await inPopup->Close(inToken);
}

// Without points there is only the way home.
Task<> EdoMapUI::decline(Ref<SingleItemUsePopup> inPopup, CancellationToken inToken)
{
    const bool isGoingHome = !m_edoData->CheckCanMovement();
    // Whoever refuses to go home returns to the popup, which is still open, and can take the plum
    // after all.
    if (isGoingHome && !co_await CommonPopupManager::Instance()->Ask(SortieQuestions::BeforeGoingHome(), inToken))
        co_return;
    // Closing takes time, in which the UI may be destroyed with its scene. The Ref can be tested
    // afterwards; a bare this could not.
    const Ref<EdoMapUI> self = this;
    co_await inPopup->Close(inToken);
    if (isGoingHome && self)
        self->m_onPressHomeButtonSubject.Send();
}

Task<> EdoMapUI::sendRecoveryMovement(CancellationToken inToken)
{
    // Copied before the request, because the reply overwrites MovementRecoverItem and the text
    // below must name the plum that was used.
    const int itemId = m_edoData->MovementRecoverItem.consumable_id;
    const SallyRecoveryMovementApi reply = co_await SallyApiRepository::RecoveryMovement(itemId, inToken);
    m_edoData->SetUpdateRecoveryMovementParameter(reply);
    m_onUpdateRecoverActionSubject.Send();
    showPoints();
    // The reply holds only the new number, so the old one is worked out from the one point a plum
    // gives: a Movement of 3 is shown as rising from 2.
    const auto result = Make<ItemUsePopup::Argumets>(
        Terms::POPUP_MOVE_ACTION_RECOVERY_TITLE,
        Format(Terms::ITEM_USE_RESULT_DEFAULT, CommonItemManager::GetItemName(itemId, ItemType::CONSUMABLES)),
        BeforeAfterAmountData(m_edoData->Movement - 1, 1, true, ""), true);
    result->AmountLabel = LocalizationKeys::EVENT::COMMON::REMAINING_ACTIONS;
    co_await ItemUsePopup::Ask(result, inToken);
}

}
