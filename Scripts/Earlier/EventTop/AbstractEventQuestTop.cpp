/*
 * Supplies what the events' tops share: a default injury message, an item display that follows
 * purchases, and a guide chosen by situation. A derived top passes in its own way of showing the
 * items and its own list of guides.
 */
#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

namespace Morvek {

VIEW(AbstractEventQuestTop)

std::string AbstractEventQuestTop::StartQuestInjuryMessage() const
{
    return LocalizationKeys::SCENE::QUESTTOP::START_QUEST_INJURY;
}

void AbstractEventQuestTop::showItems(std::function<void()> inShow, const Ref<Button>& inShopButton)
{
    // The first call has to come before the function is moved into the subscription, which leaves
    // it unspecified here.
    inShow();
    const Ref<PurchaseConfirmPopupManager> shop = PurchaseConfirmPopupManager::Instance();
    answer(shop->PurchaseObservable(), std::move(inShow));
    answer(inShopButton, [shop](CancellationToken token) { return shop->OpenByEventId(token); });
}

// The list is taken by value because the coroutine can outlast the caller's own, and the entry
// found points into it. A situation without an entry ends quietly.
Task<> AbstractEventQuestTop::playMessageFox(std::vector<RInfoForGuide> inInfos, int inSituation,
                                             CancellationToken inToken)
{
    if (const auto info = Find(inInfos, inSituation, &RInfoForGuide::situation))
        co_await MessageFoxManager::Instance()->PlayEventGuide(*info, inToken);
}

}
