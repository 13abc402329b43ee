/*
 * Leads the player from popup to popup to buy more of a sortie's cost with koban. The shortage
 * popup leads to the choice of an amount and the choice to a confirmation, where no goes back to
 * the choice and yes buys. Each step subscribes to its popup and returns; the subscription starts
 * the next step. The derived class makes the popups and sends the purchase.
 */
#include "Scripts/Scenes/QuestTop/Popups/CostRefill.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestTop/Popups/RefillPopups.h"

namespace Morvek {

Task<> CostRefill::OpenRefillPopup(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::EVENT::COMMON;
    const int money = PlayerData::Current().money;
    // One price within reach is enough: with 500 koban and prices of 300, 900 and 1800 the choice
    // opens. An empty price list ends in the message that koban are short.
    if (std::ranges::any_of(m_sallyCost.recover, [money](int price) { return price <= money; }))
        return openSelectPopup(std::move(inToken));
    return CommonPopupManager::Instance()->Tell(Terms::KOBAN_NOT_ENOUGH, Terms::KOBAN_SHORTAGE, std::move(inToken));
}

Task<> CostRefill::OpenShortagePopup(CancellationToken inToken)
{
    const Ref<AbstractShortageItemPopup> popup = co_await createShortagePopup(inToken);
    popup->OnChargeObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](const Unit&) {
        popup->Close(inToken).Forget();
        self->openSelectPopup(inToken).Forget();
    });
}

Task<> CostRefill::openSelectPopup(CancellationToken inToken)
{
    const Ref<AbstractChargeItemSelectPopup> popup = co_await createSelectPopup(inToken);
    popup->OnSelectObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](int koban) {
        popup->Close(inToken).Forget();
        self->openConfirmPopup(koban, inToken).Forget();
    });
}

Task<> CostRefill::openConfirmPopup(int inKoban, CancellationToken inToken)
{
    const int priceOfOne = m_sallyCost.recover.empty() ? 0 : m_sallyCost.recover.front();
    // buy takes a count, not koban: if one costs 300, then 900 koban make 3. Without a price, or
    // with a price of 0, the count is 0 and the division is skipped.
    const int count = priceOfOne == 0 ? 0 : inKoban / priceOfOne;
    const Ref<AbstractChargeItemConfirmPopup> popup = co_await createConfirmPopup(inKoban, count, inToken);
    popup->OnNoObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](const Unit&) {
        popup->Close(inToken).Forget();
        self->openSelectPopup(inToken).Forget();
    });
    // Unlike no, yes leaves the popup open; charge closes it once the reply is there.
    popup->OnYesObservable().Subscribe(*popup, [self = Shared(this), count, popup, inToken](const Unit&) {
        self->charge(count, popup, inToken).Forget();
    });
}

Task<> CostRefill::charge(int inCount, Ref<AbstractChargeItemConfirmPopup> inPopup, CancellationToken inToken)
{
    const SallyRecoverCostApi reply = co_await buy(inCount, inToken);
    // A reply without a cost keeps the old one, which is still sent to the observers.
    if (reply.cost)
        m_sallyCost = *reply.cost;
    m_onUpdateCostSubject.Send(m_sallyCost);
    inPopup->Close(inToken).Forget();
    tellResult(reply.result == SallyRecoverCostApi::RResult::Succsess, inToken).Forget();
}

}
