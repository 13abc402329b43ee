#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Edo/BattleEdo.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/Events/Edo/QuestMapEdoNew.h"
#include "Scripts/Events/Edo/QuestMapRewardEdo.h"
#include "Scripts/Events/Edo/ResultEdo.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleEdo)

namespace {

// The free search.
class EdoKind final : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<EventSettings::SettingsColumnForEdo>; }
    Shared<EventData> MakeEventData() const override { return Make<EdoData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapEdoNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* BattleDriver() const override { return &BattleEdo::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultEdo>(inArguments, inResultHolder);
    }
    bool HasPartyInfo() const override { return true; }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_SEARCH; }

    Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const override
    {
        if (!inReply.freesearch || !inReply.freesearch->settle_up)
            co_return;
        const ControllerFreesearch::RSettleUp settleUp = *inReply.freesearch->settle_up;
        UserItemDataManager::SetItemNum(EdoData::KeyItemId, settleUp.total);
        if (!inReply.freesearch->is_play_telop)
            co_return;
        const std::vector<QuestMapRewardItemData> keys {
            {{ItemType::CONSUMABLES, EdoData::KeyItemId},
             Format(LocalizationKeys::EVENT::EDO::RETURN_HOME_WITH_KEY, EdoData::KeyItemName(), settleUp.takeout)}};
        co_await playGoHomeTelop<QuestMapRewardEdo>(
            Make<QuestMapRewardEdoData>(keys, QuestMapRewardEdoData::ReturnTypeEnum::GoHome, true), inToken);
    }
};

const EdoKind KIND {EventConst::EDO_TYPE};

}

}
