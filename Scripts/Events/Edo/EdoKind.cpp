/*
 * Binds the data, map, result and battle driver of the free search to its event type. It also
 * tells of the keys when a search is settled outside its map.
 */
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
#include "Scripts/Scenes/Events/EventKindOf.h"

namespace Morvek {

VIEW(BattleEdo)

namespace {

// The free search.
class EdoKind final : public EventKindOf<EdoData, QuestMapEdoNew, ResultEdo, EventSettings::SettingsColumnForEdo> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* BattleDriver() const override { return &BattleEdo::StaticType(); }
    bool HasPartyInfo() const override { return true; }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_SEARCH; }

    Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const override
    {
        if (!inReply.freesearch || !inReply.freesearch->settle_up)
            co_return;
        const ControllerFreesearch::RSettleUp settleUp = *inReply.freesearch->settle_up;
        // Stored before the telop is considered, so that the count is right even when no line is
        // to be shown. With a takeout of 3 and a total of 12, the player's items say 12 and the
        // line says 3.
        UserItemDataManager::SetItemNum(EdoData::KeyItemId, settleUp.total);
        if (!inReply.freesearch->is_play_telop)
            co_return;
        const std::vector<QuestMapRewardItemData> keys {
            {{ItemType::CONSUMABLES, EdoData::KeyItemId},
             Format(LocalizationKeys::EVENT::EDO::RETURN_HOME_WITH_KEY, EdoData::KeyItemName(), settleUp.takeout)}};
        // The last argument is the one for which the map passes CheckCanMovement: true presents
        // this as a return with points left, not as a search that ran out of them.
        co_await playGoHomeTelop<QuestMapRewardEdo>(
            Make<QuestMapRewardEdoData>(keys, QuestMapRewardEdoData::ReturnTypeEnum::GoHome, true), inToken);
    }
};

const EdoKind KIND {EventConst::EDO_TYPE};

}

}
