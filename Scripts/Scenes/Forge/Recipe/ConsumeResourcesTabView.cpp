/*
 * Runs a forging from the dialled recipe to the finished request. The recipe picker, the item
 * choice and the mileage check box all feed showMileage, which keeps the points and the check box
 * in step with the recipe. Pressing start goes through confirm, request, book and introduce in
 * that order, and what the server has brought travels between them as a Started. The single or
 * multiple mode, set each time the tab opens, decides counts, costs and which button is seen.
 * ForgeData has to be set before assets are listed or Initialize is called, as both read it.
 */
#include "Scripts/Scenes/Forge/Recipe/ConsumeResourcesTabView.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Recipes/BillUse.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Scenes/Forge/Arrival/ForgeGetAdvManager.h"
#include "Scripts/Scenes/Forge/ForgeDialogs.h"
#include "Scripts/Scenes/Forge/Recipe/ForgeCharacter.h"
#include "Scripts/Scenes/Forge/Recipe/ForgeMileage.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/Widgets/Buttons/CheckBoxTextButton.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(ConsumeResourcesTabView, m_titleTextGO, m_multipleTitleTextGO, m_numberPickerFrame, m_dial, m_forgeCharacter,
     m_useHelpItemInfo, m_useBillItemInfo, m_benefitContentGO, m_forgeBillUse, m_forgeMileageContent,
     m_forgeStartButton, m_multipleForgeStartButton, m_forgeGetAdvManager)

void ConsumeResourcesTabView::SetAssetLoad(std::vector<Asset>& ioAssetList) const
{
    m_forgeBillUse->SetAssetLoad(ioAssetList, m_forgeData->ForgeApi.bill);
}

void ConsumeResourcesTabView::Initialize(std::function<void()> inForgeStateActiveCallback)
{
    m_forgeStateActiveCallback = std::move(inForgeStateActiveCallback);
    answer(m_forgeStartButton, &ConsumeResourcesTabView::onPressStart);
    answer(m_multipleForgeStartButton, &ConsumeResourcesTabView::onPressStart);
    m_useHelpItemInfo->Initialize();
    m_numberPickerFrame->Initialize(NumberPickerConstants::RESOURCE_FORGE_NUM_MAX, *m_dial);
    m_forgeBillUse->Initialize();
    // The chosen item changes both the picture by the smith and the points, since these are worked
    // out from its id.
    answer(m_forgeBillUse->SelectCheckBillImageObservable(), [this](const Ref<Sprite>& picture) {
        m_forgeCharacter->Of(m_isMultiple).SetBill(picture, m_forgeBillUse->GetUseBillIndex());
        showMileage();
    });

    m_forgeMileageContent->GetGameObject().SetActive(m_forgeData->IsMileageEvent());
    // Dialling by hand can reach or leave the mileage recipe, so the check box has to follow each
    // change.
    answer(m_numberPickerFrame->OnUpdateNumberObservable(), &ConsumeResourcesTabView::showMileage);
    answer(m_forgeMileageContent->MileageSetCheckButton().OnCheckObservable(),
           &ConsumeResourcesTabView::onMileageChecked);
}

// ---- Choosing.

void ConsumeResourcesTabView::SetConsumableResourcesUI(bool inIsMultiple)
{
    // The mode comes first because swordCount and the item amounts below depend on it.
    m_isMultiple = inIsMultiple;
    m_titleTextGO->SetActive(!m_isMultiple);
    m_multipleTitleTextGO->SetActive(m_isMultiple);
    m_benefitContentGO->SetActive(m_isMultiple);
    m_forgeCharacter->Show(m_isMultiple);
    showItemAmounts();

    m_numberPickerFrame->SetUseCount(swordCount());
    // During the tutorial the least recipe is set outright instead of resetting the picker.
    if (ForgeData::IsTutorialComplete())
        m_numberPickerFrame->ResetCount();
    else
        m_numberPickerFrame->SetRecipe(NumberPickerFrame::LEAST_RECIPE);
    UpdateContent();
}

void ConsumeResourcesTabView::UpdateContent() const
{
    m_forgeBillUse->UpdateNum();
    showItemAmounts();
    m_numberPickerFrame->UpdateResource();
    showMileage();

    // The least recipe is tested here, multiplied by the sword count, not the recipe now dialled:
    // the button is dead only when not even the cheapest forging can be paid.
    const bool canPay = m_numberPickerFrame->CanPay(NumberPickerFrame::LEAST_RECIPE, swordCount());
    for (const auto& [button, isForTen] : {std::pair(m_forgeStartButton, false), {m_multipleForgeStartButton, true}}) {
        button->GetGameObject().SetActive(isForTen == m_isMultiple);
        button->SetInteractable(canPay);
    }
}

void ConsumeResourcesTabView::ResetUI() const
{
    m_forgeBillUse->UpdateNum();
    m_useHelpItemInfo->ResetToggle();
}

void ConsumeResourcesTabView::showItemAmounts() const
{
    m_useHelpItemInfo->SetAmount(ForgeData::HelpNum(),
                                 m_isMultiple ? ForgeData::MULTIPLE_FORGE_HELP_BILL_USE_COUNT : 1);
    m_useBillItemInfo->SetAmount(ForgeData::RequestBillNum(), ForgeData::RequestBillsFor(m_isMultiple));
    m_forgeBillUse->ResetAmount(m_isMultiple ? ForgeData::MULTIPLE_FORGE_BILL_USE_COUNT : 1);
}

// Whether mileage is chosen isn't stored anywhere; it follows from the dialled recipe alone.
// Dialling the same numbers by hand therefore counts as well.
bool ConsumeResourcesTabView::isMileageResources() const
{
    return m_numberPickerFrame->GetRecipe() == m_forgeData->MileageRecipe();
}

void ConsumeResourcesTabView::showMileage() const
{
    if (!m_forgeData->IsMileageEvent())
        return;
    // The sword count enters here, so a batch is reckoned for ten swords and a single forging for
    // one. With any other recipe, 0 is shown.
    const int points = ForgeMileageContent::PointsFor(m_forgeData->ForgeApi.mileage->bill_points,
                                                      m_forgeBillUse->GetUseBillId(), swordCount());
    m_forgeMileageContent->UpdatePoint(isMileageResources() ? points : 0);
    m_forgeMileageContent->MileageSetCheckButton().SetCheck(isMileageResources());
    m_forgeMileageContent->MileageSetCheckButton().SetInteractable(
        m_numberPickerFrame->CanPay(m_forgeData->MileageRecipe(), swordCount()));
}

void ConsumeResourcesTabView::onMileageChecked(bool inIsOn)
{
    // When showMileage sets the check box, it already agrees with the recipe, so a call that comes
    // from there ends here and the two can't go on calling each other.
    if (inIsOn == isMileageResources())
        return;
    // Remembers what was dialled so that unchecking brings it back. If the player dialled the
    // mileage recipe by hand, nothing is saved at that moment, and unchecking returns to the
    // recipe saved last, or to the least recipe if there is none.
    if (inIsOn)
        m_beforeMileageRecipe = m_numberPickerFrame->GetRecipe();
    m_numberPickerFrame->SetRecipe(inIsOn ? m_forgeData->MileageRecipe() : m_beforeMileageRecipe);
    showMileage();
}

// ---- Starting.

Task<> ConsumeResourcesTabView::onPressStart(CancellationToken inToken)
{
    if (m_forgeData->IsBusy || !co_await confirm(inToken))
        co_return;
    m_forgeData->IsBusy = true;
    // Clears the flag on every way out, including cancellation and failed requests. It holds its
    // own reference to the data, not to this tab, so it works even if the tab has gone by then.
    const Finally done([data = m_forgeData] { data->IsBusy = false; });

    Started started;
    {
        // The lock covers the request and the animation only. It must end before the popups and
        // introductions below, which need the player's input.
        const InputLock lock;
        const Task<> smith = m_forgeCharacter->Of(m_isMultiple).PlayForgeStartAnimation(inToken);
        started = co_await request(inToken);
        co_await smith;
    }
    // An event that ended in the meantime means that no forging was started. Nothing is booked,
    // and the scene loads anew without a place to return to, so that it gets the current event
    // data.
    if (started.mileage && started.mileage->is_expired) {
        co_await ForgeDialogs::TellMileageHasEnded(inToken);
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Forge, {}, true);
        co_return;
    }
    book(started);
    co_await introduce(started, inToken);
    // Not awaited: the forging is over by now, and IsBusy may be cleared while this popup is still
    // open.
    if (started.mileage && started.mileage->exchange)
        ForgeDialogs::TellOfMileageExchange(*m_forgeData, *started.mileage->exchange, inToken).Forget();
}

// Asks at most what applies, in order: room for the swords, forging without mileage points, and
// the cost of a batch. The first refusal ends it, and nothing has been sent by then.
Task<bool> ConsumeResourcesTabView::confirm(CancellationToken inToken)
{
    // Help items bring the swords at once, so they need room now. Without them the swords stay in
    // the slot, and room isn't checked here.
    if (m_useHelpItemInfo->IsCheckOn() && !m_forgeData->HasRoom(m_isMultiple)) {
        co_await ForgeDialogs::TellNoRoomForHelp(inToken);
        co_return false;
    }
    if (m_forgeData->IsMileageEvent() && !isMileageResources()
        && !co_await ForgeDialogs::AskWithoutMileage(*m_forgeData, inToken))
        co_return false;
    if (!m_isMultiple)
        co_return true;
    using namespace LocalizationKeys::SCENE;
    co_return co_await ExchangeConfirmPopup::Ask(
        Make<ExchangeConfirmPopup::Arguments>(FORGE::MULTIPLE_FORGE_START, FORGE::MULTIPLE_FORGE_CONFIRM,
                                              PRODUCE::CREATE_POPUP_AFTER_RESOURCES,
                                              m_numberPickerFrame->GetCostMultipleResources()),
        inToken);
}

// The slot begins to work, unless help items have finished it or the event is over.
Task<ConsumeResourcesTabView::Started> ConsumeResourcesTabView::request(CancellationToken inToken)
{
    // Held locally so that the reply updates the slot it was asked for, even if another has been
    // selected since.
    const Shared<ForgeFrameData> slot = m_forgeData->SelectedForgeFrameData;
    const int billId = m_forgeBillUse->GetUseBillId();
    const ForgeResources resources = m_numberPickerFrame->GetResourceInfo();
    if (!ForgeData::IsTutorialForgeStart()) {
        slot->ForgeStartUpdate(
            (co_await TutorialApiRepository::Forge(billId, slot->SlotIndex, false, resources, inToken)).finished_at);
        // An empty Started has no mileage, and that is how book recognizes the tutorial and
        // returns early. It has no swords either, so introduce goes straight back to the slots.
        co_return Started {};
    }

    const bool isHelped = m_useHelpItemInfo->IsCheckOn();
    const int eventId = m_forgeData->ForgeApi.mileage->mileage_event_id;
    if (m_isMultiple) {
        const ForgeStartMultipleApi reply =
            co_await ForgeApiRepository::StartMultiple(billId, slot->SlotIndex, isHelped, resources, eventId, inToken);
        // With help items the swords are already in the reply, so the slot never starts to work.
        // After an expired event it must stay as it was, because no forging has begun.
        if (!isHelped && !reply.mileage->is_expired)
            slot->ForgeStartMultipleUpdate(reply.multiple);
        co_return Started {reply.mileage, reply.assist_item_id, reply.assist_item_num,
                           isHelped ? reply.sword : std::vector<RForgeSword>()};
    }
    const ForgeStartApi reply =
        co_await ForgeApiRepository::Start(billId, slot->SlotIndex, isHelped, resources, eventId, inToken);
    if (!isHelped && !reply.mileage->is_expired)
        slot->ForgeStartUpdate(reply.finished_at);
    // The single reply describes one sword in its own fields. Wrapping it in a list lets book and
    // introduce treat both modes alike.
    co_return Started {reply.mileage, reply.assist_item_id, reply.assist_item_num,
                       isHelped ? std::vector {ForgedSwordOf(reply)} : std::vector<RForgeSword>()};
}

// Before the swords introduce themselves, so that nothing is lost if they can't.
void ConsumeResourcesTabView::book(const Started& inStarted) const
{
    if (!inStarted.mileage)
        return;
    // Without swords the slot is working, so a notification is set for its end. The division cuts
    // to whole seconds: 90,500 ms gives 90. For a batch, RemainTime counts to the last sword.
    if (const ForgeFrameData& slot = *m_forgeData->SelectedForgeFrameData; inStarted.swords.empty())
        LocalNotificationManager::Send(LocalNotificationManager::Category::FORGE,
                                       int(slot.RemainTime() / std::chrono::seconds(1)), slot.SlotIndex);
    // The number of help items is taken from the reply, whereas the chosen bill is counted down
    // here by 1 or 10. An id of 0 or less means that no bill was used.
    m_forgeData->SetHelpNum(inStarted.helpItemId, inStarted.helpNum);
    if (const int billId = m_forgeBillUse->GetUseBillId(); billId > 0)
        UserItemDataManager::ReduceItemNum(billId, m_isMultiple ? ForgeData::MULTIPLE_FORGE_BILL_USE_COUNT : 1);
    if (m_forgeData->IsMileageEvent())
        m_forgeData->MileagePoint.Set(inStarted.mileage->point);
    m_forgeData->AddSwords(inStarted.swords);
    // A single forging during the tutorial isn't saved, since its recipe was set for the player
    // and not chosen.
    if (m_isMultiple || ForgeData::IsTutorialComplete())
        m_numberPickerFrame->SaveRecipe();
}

// The callback that shows the slots again runs at once when there are no swords. Otherwise it is
// handed on to the introduction, which takes it over.
Task<> ConsumeResourcesTabView::introduce(Started inStarted, CancellationToken inToken)
{
    if (inStarted.swords.empty()) {
        m_forgeStateActiveCallback();
        return {};
    }
    if (m_isMultiple)
        return m_forgeGetAdvManager->PlayMultipleSwordADV(m_forgeData, inStarted.swords, m_forgeStateActiveCallback,
                                                          inStarted.mileage, inToken);
    return m_forgeGetAdvManager->PlayGetSwordAdv(inStarted.swords.front(), m_forgeStateActiveCallback, inToken);
}

}
