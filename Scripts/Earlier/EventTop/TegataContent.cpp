/*
 * Shows an event's passes, refills them for the player's money and asks the question before a
 * sortie. updateInfo keeps the latest cost in m_cost, from which the refill popups take their
 * prices and counts. StartQuestVerify either shows the shortage and answers no at once, or opens
 * the question and waits on m_startAnswer. While the shop covers that question,
 * m_isStartQuestPopup remembers it. Initialize must come before any of this, because it fills
 * m_cost and connects the buttons.
 */
#include "Scripts/Earlier/EventTop/TegataContent.h"

#include "Engine/Core/Format.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Earlier/EventTop/EventItemUseToggle.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataIconAreaView.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataUsePopupModel.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(TegataContent, m_selectPopupGO, m_confirmPopupGO, m_shortagePopupGO, m_startQuestPopupGO, m_commonPopupGO,
     m_specialItemParentGO, m_specialItemToggleGroup, m_recoveryTimeText, m_commonPopupText, m_confirmText,
     m_shortageText, m_startQuestText, m_currencyTextArray, m_afterReplenishmentText, m_activeTegataArray,
     m_tegataNotEnoughTitleText, m_tegataRefillTitleArray, m_tegataRefillText, m_openSelectButton, m_closeSelectButton,
     m_selectButtonArray, m_priceTextArray, m_confirmYesButton, m_confirmNoButton, m_shortageButton,
     m_shortagePurchaseButton, m_closeShortageButton, m_startQuestButton, m_closeStartQuestButton, m_commonButton)

namespace {
namespace Terms = LocalizationKeys::EVENT::COMMON;
}

// ---- The start.

void TegataContent::SetAssetLoad(std::vector<Asset>& ioAssetList, const OrderedMap<int, int>& inPurchaseLimit)
{
    EventItemUseToggle::SetAssetLoad(ioAssetList, *m_specialItemParentGO, m_specialItemToggleGroup, inPurchaseLimit,
                                     [this](EventItemUseToggle& toggle) { addItemToggle(toggle); });
}

void TegataContent::addItemToggle(EventItemUseToggle& inToggle)
{
    answer(inToggle.UseToggleOnValueChangedObservable(), [this, itemId = inToggle.ItemId](bool isOn) {
        // Removed first in either case, so an id is in the list once at most. The list keeps the
        // order of ticking: 5, then 6, then 5 off and on again gives 6, 5.
        std::erase(m_selectSpecialItemIdList, itemId);
        if (isOn)
            m_selectSpecialItemIdList.push_back(itemId);
        // A ticked item can take the place of a missing pass, so the start button is judged anew
        // at each change.
        m_startQuestButton->SetInteractable(canStartQuest());
    });
    m_eventItemUseToggleList.push_back(&inToggle);
}

void TegataContent::Initialize(const ControllerSally::RCost& inCost)
{
    writeTexts();
    // Comes before the buttons are connected, since their handlers look up prices in m_cost.
    updateInfo(inCost);
    listenToButtons();
    listenToPurchases();
}

void TegataContent::writeTexts()
{
    // Virtual, and used in all the texts, so a derived panel renames its passes in one place.
    const std::string name = m_tegataName();
    m_tegataNotEnoughTitleText->SetText(Format(Terms::TEGATA_NOT_ENOUGH, name));
    for (const Ref<Text>& title : m_tegataRefillTitleArray)
        title->SetText(Format(Terms::TEGATA_REFILL_TEGATA_CONFIRM, name));
    m_tegataRefillText->SetText(Format(Terms::TEGATA_REFILL_TEXT_2, name));
    const std::string recoveryTime = TegataUsePopupModel::TegataRecoveryTimeText();
    m_recoveryTimeText->SetText(recoveryTime);
    const EventMaster* const event = EventMasterTable::GetData();
    m_shortageText->SetText(Format(Terms::TEGATA_SHORTAGE, name, event ? event->Name : "", recoveryTime));
}

void TegataContent::updateInfo(const ControllerSally::RCost& inCost)
{
    m_cost = inCost;
    // Read afresh at each call; the buttons and currency texts are only as current as the last
    // call.
    const int money = PlayerData::Current().money;
    for (const Ref<Text>& text : m_currencyTextArray)
        text->SetText(std::to_string(money));
    for (const Ref<EventTegataIconAreaView>& passes : m_activeTegataArray)
        passes->Show(m_tegataName(), m_cost.rest);
    // With 3 of 3 passes there is nothing to refill and the button is off; with 2 of 3 it is on.
    m_openSelectButton->SetInteractable(m_cost.rest < m_cost.max);
    for (size_t i = 0; i < m_selectButtonArray.size(); ++i) {
        // Prices of 300 and 600 with 400 in hand and three buttons: the first can be pressed, the
        // second is off but shows its price, the third is off and blank.
        const bool isOffered = i < m_cost.recover.size();
        m_selectButtonArray[i]->SetInteractable(isOffered && money >= m_cost.recover[i]);
        // There must be a price text for each button, as at() throws when one is missing.
        m_priceTextArray.at(i)->SetText(isOffered ? std::to_string(m_cost.recover[i]) : "");
    }
}

void TegataContent::listenToButtons()
{
    answer(m_openSelectButton, &TegataContent::openRefill);
    answer(m_closeSelectButton, [this] { hidePopup(*m_selectPopupGO); });
    // The price is looked up when the button is pressed, not when it is connected, because a
    // refill replaces m_cost. Buttons beyond the offered prices are off, which keeps at() within
    // range.
    for (size_t i = 0; i < m_selectButtonArray.size(); ++i)
        answer(m_selectButtonArray[i], [this, i] { openConfirm(m_cost.recover.at(i)); });
    answer(m_confirmYesButton, &TegataContent::charge);
    answer(m_confirmNoButton, [this] { hidePopup(*m_confirmPopupGO); });

    answer(m_shortageButton, [this] {
        hidePopup(*m_shortagePopupGO);
        openRefill();
    });
    answer(m_shortagePurchaseButton, [this](CancellationToken token) {
        hidePopup(*m_shortagePopupGO);
        return PurchaseConfirmPopupManager::Instance()->OpenByEventId(token);
    });
    answer(m_closeShortageButton, [this] { hidePopup(*m_shortagePopupGO); });
    answer(m_startQuestButton, [this] { answerStartQuestion(true); });
    answer(m_closeStartQuestButton, [this] { answerStartQuestion(false); });
    answer(m_commonButton, [this] { hidePopup(*m_commonPopupGO); });
}

// The shop takes the question's place, which comes back while there is something to set out for.
void TegataContent::listenToPurchases()
{
    const Ref<PurchaseConfirmPopupManager> shop = PurchaseConfirmPopupManager::Instance();
    // Refreshes only the wording and the start button; the popup itself comes back when the shop
    // closes.
    answer(shop->PurchaseObservable(), &TegataContent::updateStartQuestion);
    // m_isStartQuestPopup is left alone here, unlike in answerStartQuestion, so the question
    // counts as still open.
    answer(shop->OpenObservable(), [this] {
        hidePopup(*m_startQuestPopupGO);
        hidePopup(*m_shortagePopupGO);
    });
    answer(shop->CloseObservable(), [this] {
        // The shop may have been opened from the shortage popup, where no one is waiting for an
        // answer.
        if (!m_isStartQuestPopup)
            return;
        // Nothing to set out with even after the shop: a no releases the caller waiting in
        // StartQuestVerify.
        if (!m_hasAnyTegata())
            return answerStartQuestion(false);
        showPopup(*m_startQuestPopupGO);
        m_startQuestPopupGO->SetSiblingIndex(0); // the shop may still tell what was bought
    });
}

// Chooses between the shortage and the question in StartQuestVerify, and whether the question
// returns after the shop. Derived panels can narrow which items count.
bool TegataContent::m_hasAnyTegata() const { return hasTegata() || TegataUsePopupModel::HasSpecialPass(); }
std::string TegataContent::m_tegataName() const { return Terms::TEGATA_ITEM; }

void TegataContent::showPopup(GameObject& ioPopup)
{
    MorvekSceneManager::Instance()->SetParentPreFadeContents(ioPopup);
    ioPopup.GetRectTransform().Fill();
    ioPopup.SetActive(true);
}

void TegataContent::hidePopup(GameObject& ioPopup)
{
    ioPopup.SetActive(false);
    // Takes the popup back from the place above the screen where showPopup put it.
    ioPopup.SetParent(&GetGameObject());
}

// ---- The refill.

void TegataContent::openRefill()
{
    // updateInfo has already set these buttons by price and money, so they tell whether any refill
    // can be paid for. If none can, a message takes the popup's place.
    if (std::ranges::any_of(m_selectButtonArray, [](const auto& button) { return button->IsInteractableSelf(); }))
        showPopup(*m_selectPopupGO);
    else
        tell(Format(Terms::TEGATA_SHORTAGE_KOBAN, m_tegataName()));
}

int TegataContent::countFor(int inPrice) const
{
    // The first price is taken as that of a single pass: with 300, 600 and 900 on offer, 600 / 300
    // gives 2. No prices, or a first price of 0, gives 0 and avoids the division.
    const int priceOfOne = m_cost.recover.empty() ? 0 : m_cost.recover.front();
    return priceOfOne == 0 ? 0 : inPrice / priceOfOne;
}

void TegataContent::openConfirm(int inPrice)
{
    // Kept for charge, which sends the count and not the price.
    m_chosenCount = countFor(inPrice);
    m_confirmText->SetText(Format(Terms::TEGATA_CONFIRM_FORMAT, inPrice, m_tegataName(), m_chosenCount));
    // A preview only: with 1000 in hand and a price of 600 it shows 400, and nothing is deducted
    // yet.
    m_afterReplenishmentText->SetText(std::to_string(PlayerData::Current().money - inPrice));
    showPopup(*m_confirmPopupGO);
}

Task<> TegataContent::charge(CancellationToken inToken)
{
    // Held until the coroutine ends, the wait for the server included, so a second press can't
    // charge twice.
    const InputLock lock;
    hidePopup(*m_confirmPopupGO);
    const SallyRecoverCostApi reply =
        co_await SallyApiRepository::SallyRecoverCost(PlayerData::Current().EventId, m_chosenCount, inToken);
    // Without a cost in the reply the old one is drawn again, still with the money read anew.
    updateInfo(reply.cost ? *reply.cost : m_cost);
    hidePopup(*m_selectPopupGO);
    // Any result other than this one gets the second text.
    const bool isBought = reply.result == SallyRecoverCostApi::RResult::Succsess;
    tell(Format(isBought ? Terms::TEGATA_CHARGE_SUCCESS : Terms::TEGATA_CHARGE_RECOVERED, m_tegataName()));
}

void TegataContent::tell(const std::string& inText)
{
    m_commonPopupText->SetText(inText);
    showPopup(*m_commonPopupGO);
}

// ---- The question before a sortie.

Task<bool> TegataContent::StartQuestVerify(CancellationToken inToken)
{
    // The shortage popup stays open after the no; its buttons work on their own, and the sortie
    // has to be started again after a refill or a purchase.
    if (!m_hasAnyTegata()) {
        showPopup(*m_shortagePopupGO);
        co_return false;
    }
    // Ends when the question is open. Derived classes may wait for the server in it, so the answer
    // is awaited only afterwards.
    co_await showStartQuestVerifyPopup(inToken);
    co_return co_await m_startAnswer.Next(inToken);
}

Task<> TegataContent::showStartQuestVerifyPopup(CancellationToken)
{
    updateStartQuestion();
    // From here until an answer is given, closing the shop brings the question back.
    m_isStartQuestPopup = true;
    showPopup(*m_startQuestPopupGO);
    // This is no coroutine: it hands back a finished task, so the caller goes straight on to wait
    // for the answer.
    return {};
}

void TegataContent::updateStartQuestion()
{
    m_startQuestButton->SetInteractable(canStartQuest());
    m_startQuestText->SetText(startQuestion());
}

std::string TegataContent::startQuestion() const
{
    // Without a pass the question asks about using a special item instead.
    return Format(hasTegata() ? Terms::TEGATA_START_QUEST : Terms::TEGATA_USE_SPECIAL_ITEM, m_tegataName());
}

void TegataContent::answerStartQuestion(bool inIsStart)
{
    // Sending comes last, so the popup and the flag are already reset when the waiting caller
    // resumes.
    hidePopup(*m_startQuestPopupGO);
    m_isStartQuestPopup = false;
    m_startAnswer.Send(inIsStart);
}

}
