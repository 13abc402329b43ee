/*
 * Picks the result setter that fits the battle and builds it over the popup's arguments and the
 * result holder. chooseMaker reads the scene and the player's state and returns a function
 * pointer, which setupResult calls at once.
 */
#include "Scripts/Battle/Result/Setters/SetupResult.h"

#include "Scripts/Battle/Result/Setters/ResultNormal.h"
#include "Scripts/Battle/Result/Setters/ResultParallelPast.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Events/Koban/ResultKoban.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

using Maker = Shared<AbstractResultSetter> (*)(const Shared<ResultPopupArguments>&, ResultHolder&);

// Gives each setter class a function of the one signature Maker, so that they can share a table.
template<class Setter>
Shared<AbstractResultSetter> makeSetter(const Shared<ResultPopupArguments>& inArguments, ResultHolder& inResultHolder)
{
    return Make<Setter>(inArguments, inResultHolder);
}

// By the type of the event. A type without a row gets the normal setter.
const std::map<int, Maker> EVENT_SETTERS {
    {EventConst::KOBAN_TYPE, makeSetter<ResultKoban>},
};

Maker chooseMaker()
{
    const PlayerData& player = PlayerData::Current();
    // Asked first, so practice gets the normal setter even while an event sally is selected.
    if (MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice))
        return makeSetter<ResultNormal>;
    if (player.IsSelectEventSally() && player.IsEvent()) {
        const int type = BattleData::GetEventTypeByEventId();
        // Only NONE_TYPE throws. Another type without a row falls through to the last line, where
        // a parallel past sally still gets its own setter.
        if (type == EventConst::NONE_TYPE)
            throw std::runtime_error("このイベントは「EventMaster」で存在していません！");
        if (const auto row = EVENT_SETTERS.find(type); row != EVENT_SETTERS.end())
            return row->second;
    }
    return player.IsParallelPastSally() ? makeSetter<ResultParallelPast> : makeSetter<ResultNormal>;
}

}

Shared<AbstractResultSetter> setupResult(const Shared<ResultPopupArguments>& inArguments, ResultHolder& inResultHolder)
{
    return chooseMaker()(inArguments, inResultHolder);
}

}
