/*
 * Ties the event's data, map, result, settings, earlier map and battle driver into one constant
 * object, and plays a settlement that comes with a home reply. Such a settlement goes into a fresh
 * HanabiData, is announced by the go-home title, and with points it goes on to the result panel
 * and the fox's message. The class adds no state of its own: what a settlement needs lives in the
 * locals of its coroutine.
 */
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Events/Hanabi/BattleHanabi.h"
#include "Scripts/Events/Hanabi/Earlier/HanabiQuestMap.h"
#include "Scripts/Events/Hanabi/HanabiData.h"
#include "Scripts/Events/Hanabi/HanabiResultPanel.h"
#include "Scripts/Events/Hanabi/QuestMapHanabiNew.h"
#include "Scripts/Events/Hanabi/QuestMapRewardHanabi.h"
#include "Scripts/Events/Hanabi/ResultHanabi.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKindOf.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"

namespace Morvek {

VIEW(BattleHanabi)

namespace {

// The fireworks event.
class HanabiKind final
    : public EventKindOf<HanabiData, QuestMapHanabiNew, ResultHanabi, EventSettings::SettingsColumnForHanabi> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* EarlierMap() const override { return &HanabiQuestMap::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleHanabi::StaticType(); }
    bool WarnsOfInjury() const override { return true; }
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override
    {
        outList.TakePoints(inEvent, EventReward::PossessionItems(inEvent.hanabi));
    }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_HANABI; }

    Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const override
    {
        if (!inReply.hanabi)
            co_return;
        // No sortie is running on a map here, so a temporary HanabiData takes the settlement. That
        // way the drops are counted and the points are tested by the same code as on the map.
        const auto data = Make<HanabiData>();
        data->TakeSettleUp(inReply.hanabi->settle_up);
        // The empty item list and the GoHome ending reduce this screen to its title; the rewards
        // follow in the result panel.
        co_await playGoHomeTelop<QuestMapRewardHanabi>(
            Make<QuestMapRewardHanabiData>(std::vector<QuestMapRewardItemData>(),
                                           QuestMapRewardHanabiData::ReturnTypeEnum::GoHome),
            inToken);
        // This test also guards the panel, which reads takeout without a check of its own.
        if (!data->HasSettleUpPoint())
            co_return;
        // False picks the plain battle background instead of the fireworks.
        co_await HanabiResultPanel::Play(*data->SettleUp, false, inToken);
        co_await playFox(inReply.hanabi->info, inToken);
    }

private:
    static Task<> playFox(std::vector<RInfoForSituation> inInfos, CancellationToken inToken)
    {
        // The list is taken by value, so the entry found in it stays alive in the coroutine while
        // the fox speaks. Without an entry for the return the fox stays away.
        const auto info = Find(inInfos, int(TextInfoData::FoxSituation::EventReturn), &RInfoForSituation::situation);
        if (!info)
            co_return;
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(info->file_name),
                                                               inToken);
    }
};

const HanabiKind KIND {EventConst::HANABI_TYPE};

}

}
