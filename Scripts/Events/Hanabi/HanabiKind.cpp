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
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleHanabi)

namespace {

// The fireworks event.
class HanabiKind final : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<EventSettings::SettingsColumnForHanabi>; }
    Shared<EventData> MakeEventData() const override { return Make<HanabiData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapHanabiNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &HanabiQuestMap::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleHanabi::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultHanabi>(inArguments, inResultHolder);
    }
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
        const auto data = Make<HanabiData>();
        data->TakeSettleUp(inReply.hanabi->settle_up);
        co_await playGoHomeTelop<QuestMapRewardHanabi>(
            Make<QuestMapRewardHanabiData>(std::vector<QuestMapRewardItemData>(),
                                           QuestMapRewardHanabiData::ReturnTypeEnum::GoHome),
            inToken);
        if (!data->HasSettleUpPoint())
            co_return;
        co_await HanabiResultPanel::Play(*data->SettleUp, false, inToken);
        co_await playFox(inReply.hanabi->info, inToken);
    }

private:
    static Task<> playFox(std::vector<RInfoForSituation> inInfos, CancellationToken inToken)
    {
        const auto info =
            std::ranges::find(inInfos, int(TextInfoData::FoxSituation::EventReturn), &RInfoForSituation::situation);
        if (info == inInfos.end())
            co_return;
        std::vector<std::string> pages;
        for (const std::string& fileName : info->file_name)
            pages.push_back(EventFoxTextMasterTable::GetFoxText(fileName));
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::Create(pages), inToken);
    }
};

const HanabiKind KIND {EventConst::HANABI_TYPE};

}

}
