/*
 * Keeps the registry that leads from an event type to the object answering for it, and holds the
 * default answers. Kinds enter themselves on construction; Of looks them up by type, and OfSortie
 * does so for the sortie under way. MakeArguments uses the latter to turn the server's reply into
 * what the map takes.
 */
#include "Scripts/Scenes/Events/EventKind.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Battle/Driver/BattleHolder.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

auto& kindsByType()
{
    // Being local to the function, the map is made at its first use, so kinds that are globals in
    // other source files can register whatever the order of initialisation.
    static std::map<int, const EventKind*> s_kinds;
    return s_kinds;
}

const ComponentType* findBattleDriver() { return EventKind::Of(BattleData::GetEventTypeByEventId()).BattleDriver(); }
// The constant exists for its initialiser, which hands the lookup to BattleHolder during static
// initialisation.
[[maybe_unused]] const bool s_isDriverFound = (BattleHolder::FindEventDriver = findBattleDriver);

}

// Stores a bare pointer, so a kind has to live as long as lookups are made. A second kind of the
// same type would replace the first.
EventKind::EventKind(int inEventType) { kindsByType()[inEventType] = this; }

const EventKind& EventKind::Of(int inEventType)
{
    // Made by the default constructor, so it isn't registered; an unknown type gets its default
    // answers and callers need no null check.
    static const EventKind s_none;
    const auto kind = Find(kindsByType(), inEventType);
    return kind ? **kind : s_none;
}

const std::map<int, const EventKind*>& EventKind::All() { return kindsByType(); }

const EventKind& EventKind::OfSortie()
{
    const int type = BattleData::GetEventTypeByEventId();
    // Having no type is normal outside an event; it is an error only when both the sortie and the
    // player's state say that an event is on.
    if (type == EventConst::NONE_TYPE && BattleData::IsEvent() && PlayerData::Current().IsEvent())
        throw std::runtime_error("このイベントは「EventMaster」で存在していません！");
    return Of(type);
}

Shared<QuestMapArguments> EventKind::MakeArguments(int inFieldId, const SallyEventSallyApi& inReply)
{
    const auto sortie = Make<EventSallyData>();
    sortie->SetSallyParams(inFieldId, inReply);
    sortie->CreatePartyForSally();
    const Shared<EventData> event = OfSortie().MakeEventData();
    // A kind without a record of its own leaves this null, and the map's arguments then carry no
    // event.
    if (event)
        event->SetEventStartParameter(inReply);
    return Make<QuestMapArguments>(sortie, event);
}

Shared<EventData> EventKind::MakeEventData() const { return {}; }

Shared<AbstractQuestMapSetter> EventKind::MakeMap(MapHolder&, const QuestMapArguments&) const { return {}; }

Shared<AbstractResultSetter> EventKind::MakeResult(const Shared<ResultPopupArguments>&, ResultHolder&) const
{
    return {};
}

std::string EventKind::RestartLabel() const { throw std::runtime_error("未対応のイベント"); }

void EventKind::ListRewards(EventRewardListArguments&, const SallyApi::REvent&) const
{
    throw std::logic_error("Argumentsを追加して下さい");
}

std::string EventKind::EarlierTopPanel() const
{
    return AssetPathUtil::GetAssetbundleEventCommonPathByScene("EventQuestTopCommonContent",
                                                               AssetPathUtil::TypeEnum::prefab);
}

Task<> EventKind::ShowSettlement(HomeDiscardEventApi, CancellationToken) const { return {}; }

// Home has no manager of its own.
QuestMapRewardManager& EventKind::makeTelopManager()
{
    MorvekSoundManager::StopBgm();
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    return GameObject::Create("GoHomeTelop").AddComponent<QuestMapRewardManager>();
}

Task<> EventKind::removeAfter(Ref<GameObject> inHolder, Task<> inTelop)
{
    // The guard lives in the coroutine, so the holder is destroyed when the wait ends, also when
    // the telop throws.
    const Finally remove([inHolder] { Destroy(inHolder); });
    co_await inTelop;
}

}
