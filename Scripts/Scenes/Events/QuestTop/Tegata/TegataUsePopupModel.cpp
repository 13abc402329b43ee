/*
 * Asks the player before a sortie that costs a pass, and supplies the event's texts, popups and
 * purchase call to the refill of CostRefill. A question is built by questionOf() from settings,
 * count and event items, then shown by ask(), which remembers the item decided on for
 * UseSallyItemId(). Without pass or item ConfirmOrRefill() goes to the shortage popup instead.
 * Initialize() has to come first, as cost, name and icon are read from then on.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataUsePopupModel.h"

#include "Engine/Core/Format.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/Events/EventMasterSettingsColumnUtil.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataRefillPopups.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::COMMON;
using Popups = PopupInfoConstants::Events;

}

void TegataUsePopupModel::Initialize(ControllerSally::RCost inSallyCost, Settings inSettings)
{
    SetSallyCost(std::move(inSallyCost));
    m_settings = std::move(inSettings);
    // The name goes into nearly every text below, so an empty one is filled in here, once.
    if (m_settings.TegataName.empty())
        m_settings.TegataName = Terms::TEGATA_ITEM;
}

std::string TegataUsePopupModel::TegataRecoveryTimeText()
{
    return LocalizeStringUtil::ParseTags(EventMasterSettingsColumnUtil::GetCostRecoveryTime());
}

bool TegataUsePopupModel::HasSpecialPass()
{
    return std::ranges::any_of(EventItemContent::ItemsOfEvent(),
                               [](int itemId) { return UserItemDataManager::CheckHasItem(itemId); });
}

// ---- The question.

Task<bool> TegataUsePopupModel::ConfirmOrRefill(CancellationToken inToken)
{
    // With a pass the first message is asked, with an item alone the second: 2 passes and 1 item
    // still ask about the pass.
    if (HasAnyTegata())
        co_return co_await ask(
            questionOf(Format(HasTegata() ? Terms::TEGATA_START_QUEST : Terms::TEGATA_USE_SPECIAL_ITEM, TegataName())),
            inToken);
    co_await OpenShortagePopup(inToken);
    // False even if the refill succeeded: the player has to set out anew, and the next question
    // then sees the new count.
    co_return false;
}

Task<bool> TegataUsePopupModel::OpenConfirmPopup(std::string inMessage, int inGauge, int inGaugeMax,
                                                 Ref<GameObject> inGaugePrefab,
                                                 std::function<void(GameObject&, int, int)> inInitializeGauge,
                                                 CancellationToken inToken)
{
    const Shared<Question> question = questionOf(std::move(inMessage));
    // A set prefab is what makes IsBonus() true, and with it the popup shows the gauge in place of
    // the passes. It has to be in the question before ask() creates the popup.
    question->BonusGaugePrefab = inGaugePrefab;
    question->InitializeGauge = std::move(inInitializeGauge);
    question->BonusGauge = inGauge;
    question->MaxBonusGauge = inGaugeMax;
    return ask(question, std::move(inToken));
}

Shared<TegataUsePopupModel::Question> TegataUsePopupModel::questionOf(std::string inMessage) const
{
    const auto question =
        Make<Question>(m_settings.IsContinue ? Terms::CONTINUE_CONFIRM_TEGATA_POPUP_TITLE : Terms::CONFIRM_FRONT_LINE,
                       std::move(inMessage), EventItemContent::ItemsOfEvent(), m_settings.IsShopButtonActive);
    question->TegataName = TegataName();
    // Taken at this moment, so a question is built anew each time it is asked.
    question->TegataCount = Count();
    question->IsActiveWarningText = m_settings.IsActiveWarningText;
    return question;
}

Task<bool> TegataUsePopupModel::ask(Shared<Question> inQuestion, CancellationToken inToken)
{
    // One item gets the single layout; none at all falls to the multiple one, as do two or more.
    const auto& kind = inQuestion->ItemList.size() == 1 ? Popups::START_QUEST_CONFIRM_SINGLE_TEGATA
                                                        : Popups::START_QUEST_CONFIRM_MULTIPLE_TEGATA;
    const Ref<StartQuestConfirmTegataPopup> popup =
        co_await PopupManager::Instance()->Create(kind, inQuestion, inToken);
    const std::optional<int> itemId = co_await popup->AnswerAsync(inToken);
    // A popup closed without a decision gives no value: the last id stays and the answer is false.
    // After item 7, calling it off leaves 7, while deciding for a pass sets 0.
    m_useSallyItemId = itemId.value_or(m_useSallyItemId);
    co_return itemId.has_value();
}

// ---- The refill.

Task<Ref<AbstractShortageItemPopup>> TegataUsePopupModel::createShortagePopup(CancellationToken inToken)
{
    // May be null; the message then carries an empty name in place of the event's.
    const EventMaster* const event = EventMasterTable::GetData();
    const auto arguments = Make<ShortageTegataPopup::Arguments>(
        Format(Terms::TEGATA_NOT_ENOUGH, TegataName()),
        Format(Terms::TEGATA_SHORTAGE, TegataName(), event ? event->Name : "", TegataRecoveryTimeText()),
        m_settings.IsShopButtonActive);
    co_return co_await PopupManager::Instance()->Create(Popups::SHORTAGE_TEGATA, arguments, inToken);
}

Task<Ref<AbstractChargeItemSelectPopup>> TegataUsePopupModel::createSelectPopup(CancellationToken inToken)
{
    // Count and icon are those of the model, so the popup shows the same passes as the tab; the
    // recover list of the cost goes on to the base.
    const auto arguments = Make<ChargeTegataSelectPopup::Arguments>(
        Format(Terms::TEGATA_REFILL_TEGATA_CONFIRM, TegataName()), Format(Terms::TEGATA_REFILL_TEXT_2, TegataName()),
        TegataName(), Count(), m_settings.TegataIcon, SallyCost().recover);
    co_return co_await PopupManager::Instance()->Create(Popups::CHARGE_TEGATA_SELECT, arguments, inToken);
}

Task<Ref<AbstractChargeItemConfirmPopup>> TegataUsePopupModel::createConfirmPopup(int inKoban, int inCount,
                                                                                  CancellationToken inToken)
{
    // The values must keep the order of the text's places: price, name, amount.
    const auto arguments = Make<ChargeTegataConfirmPopup::Arguments>(
        Format(Terms::TEGATA_REFILL_TEGATA_CONFIRM, TegataName()),
        Format(Terms::TEGATA_CONFIRM_FORMAT, inKoban, TegataName(), inCount), inKoban);
    co_return co_await PopupManager::Instance()->Create(Popups::CHARGE_TEGATA_CONFIRM, arguments, inToken);
}

Task<SallyRecoverCostApi> TegataUsePopupModel::buy(int inCount, CancellationToken inToken)
{
    // The event is read from the player's data at the moment of purchase, not kept by the model.
    return SallyApiRepository::SallyRecoverCost(PlayerData::Current().EventId, inCount, std::move(inToken));
}

Task<> TegataUsePopupModel::tellResult(bool inIsBought, CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(
        Format(Terms::TEGATA_REFILL_TEGATA_CONFIRM, TegataName()),
        Format(inIsBought ? Terms::TEGATA_CHARGE_SUCCESS : Terms::TEGATA_CHARGE_RECOVERED, TegataName()),
        std::move(inToken));
}

}
