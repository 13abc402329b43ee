/*
 * Supplies the lantern's own parts of the refill that CostRefill defines: the popups for shortage,
 * choice and confirmation, the purchase and the message about its outcome. Each popup is made by
 * PopupManager from an arguments object that carries its texts or numbers. The purchase goes to
 * the server and also brings back whether a free sortie is left, which stays readable in
 * CanFreeSally.
 */
#include "Scripts/Scenes/QuestTop/Modes/LanternRefill.h"

#include "Engine/Core/Format.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestTop/Popups/LanternRefillPopups.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::QUESTTOP;
using Popups = PopupInfoConstants::Scene::QuestTop;

}

std::string LanternRefill::GetLanternRecoveryTime()
{
    // The time is part of the localized term, and nothing is computed from a clock here.
    return LocalizeStringUtil::ParseTags(Terms::LANTERN_RECOVERY_TIME);
}

Task<Ref<AbstractShortageItemPopup>> LanternRefill::createShortagePopup(CancellationToken inToken)
{
    // The recovery time is set into the shortage text, so both parts have to be localized before
    // the popup is made.
    const auto arguments =
        Make<ShortageLanternPopup::Arguments>(Format(Terms::LANTERN_SHORTAGE, GetLanternRecoveryTime()));
    co_return co_await PopupManager::Instance()->Create(Popups::SHORTAGE_LANTERN, arguments, inToken);
}

Task<Ref<AbstractChargeItemSelectPopup>> LanternRefill::createSelectPopup(CancellationToken inToken)
{
    // Takes the current count and the recovery costs from the base class at the moment of the
    // call, so the popup offers what holds right then.
    const auto arguments = Make<ChargeLanternSelectPopup::Arguments>(Count(), SallyCost().recover);
    co_return co_await PopupManager::Instance()->Create(Popups::CHARGE_LANTERN_SELECT, arguments, inToken);
}

Task<Ref<AbstractChargeItemConfirmPopup>> LanternRefill::createConfirmPopup(int inKoban, int inCount,
                                                                            CancellationToken inToken)
{
    // The price goes in twice: within the sentence, and as a number of its own for the popup.
    const auto arguments =
        Make<ChargeLanternConfirmPopup::Arguments>(Format(Terms::LANTERN_REFILL_CONFIRM_2, inKoban, inCount), inKoban);
    co_return co_await PopupManager::Instance()->Create(Popups::CHARGE_LANTERN_CONFIRM, arguments, inToken);
}

Task<SallyRecoverCostApi> LanternRefill::buy(int inCount, CancellationToken inToken)
{
    SallyRecoverCostApi reply = co_await SallyApiRepository::SallyParallelPastRecoverCost(inCount, inToken);
    // Set only once the reply is there; a request that throws leaves the former value.
    CanFreeSally = reply.can_free_sally;
    co_return reply;
}

Task<> LanternRefill::tellResult(bool inIsBought, CancellationToken inToken)
{
    // A refill that wasn't bought gets the text for recovered lanterns instead of the one for a
    // successful charge. Both have the word for lantern filled in.
    return CommonPopupManager::Instance()->Tell(
        LocalizeStringUtil::ParseTags(Terms::LANTERN_REFILL),
        Format(inIsBought ? Terms::LANTERN_CHARGE_SUCCESS : Terms::LANTERN_CHARGE_RECOVERED, Terms::LANTERN.Text()),
        std::move(inToken));
}

}
