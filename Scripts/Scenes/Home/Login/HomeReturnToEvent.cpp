/*
 * Asks whether to resume an interrupted event sortie and carries out the answer. The question is
 * built from the event's row, and AskToReturn gets a callback that posts the discard and leaves
 * the server's reply in a shared object. On a return, the quest map is entered with the resume
 * flag untouched. After a discard, that reply updates the flag and the item counts, the settlement
 * is shown and home is loaded again. Without an event row the step does nothing.
 */
#include "Scripts/Scenes/Home/Login/HomeReturnToEvent.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// The callback that AskToReturn takes has no result, so the reply goes out through the pointer. A
// repeated attempt overwrites it.
Task<> postDiscard(std::shared_ptr<HomeDiscardEventApi> outReply, CancellationToken inToken)
{
    *outReply = co_await HomeApiRepository::DiscardEvent(inToken);
}

Task<> discardEvent(int inEventType, HomeDiscardEventApi inReply, CancellationToken inToken)
{
    PlayerData::Current().CanWeReturnToEvent = inReply.is_resume;
    // Copied here because the next line moves inReply away.
    const OrderedMap<int, RItem> counts = inReply.item;
    // Called before the counts are set, but awaited after. With 10 of an item, a prize of 2 and a
    // reply of 12, the settlement makes 12 and SetItemNums keeps 12; the other way round it would
    // end at 14.
    const Task<> settlement = EventKind::Of(inEventType).ShowSettlement(std::move(inReply), inToken);
    UserItemDataManager::SetItemNums(counts); // the settlement has added its prizes already, which these include
    co_await settlement;
    co_await HomeLinks::Leave(MorvekScene::Home, {}, inToken);
}

// The map resumes the sortie, because CanWeReturnToEvent is still set.
Task<> gotoQuestMap(CancellationToken inToken)
{
    PlayerData::Current().SetSallyType(SallyType::Event);
    MorvekSceneManager::Instance()->SetWallMaskActive(true);
    return HomeLinks::Leave(MorvekScene::QuestMap,
                            QuestMapChoice::FromHome(Make<QuestMapArguments>(Make<EventSallyData>())), inToken);
}

// A survey or a defensive battle can't be given up at home.
CommonPopupData questionOf(const EventMaster& inEvent)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    const bool isDefensive = EventConst::IsDefensiveBattleEvent(inEvent.Type);
    const std::string text =
        Format(isDefensive ? Terms::HOME_RETURN_YES_DEFENSIVE_BATTLE_TEXT : Terms::HOME_RETURN_YES_TEXT, inEvent.Name);
    // So a defensive battle gets its own text and one button, a survey the usual text and one
    // button, and other events the usual text with the yes-and-no line added and two buttons.
    if (isDefensive || EventConst::GetIsResearchEvent(inEvent.Type))
        return CommonPopupData(Terms::HOME_RETURN_TITLE_POPUP, text, CommonPopupType::Single)
            .ChangeButtonText(CommonPopupButtonType::Single, LocalizationKeys::COMMON::TEXT::COMMON_DECIDE);
    return {Terms::HOME_RETURN_TITLE_POPUP, text + LocalizationKeys::EVENT::COMMON::HOME_RETURN_YES_AND_NO_TEXT.Text(),
            CommonPopupType::YesNo};
}

}

Task<> HomeReturnToEvent::execute(CancellationToken inToken)
{
    const EventMaster* const event = EventMasterTable::GetData();
    if (!event)
        co_return;
    const auto reply = std::make_shared<HomeDiscardEventApi>();
    const bool isReturning =
        co_await LoginStepUtil::AskToReturn(questionOf(*event), std::bind_front(postDiscard, reply), inToken);
    // Only the chosen call is made. The reply is filled by then, because AskToReturn gives false
    // only after a discard has succeeded.
    co_await (isReturning ? gotoQuestMap(inToken) : discardEvent(event->Type, *reply, inToken));
}

}
