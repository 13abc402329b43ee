#pragma once

#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

namespace Morvek {

class AbstractQuestMapSetter;
class AbstractResultSetter;
class MapHolder;
class ResultHolder;
class ResultPopupArguments;
struct EventRewardListArguments;
struct HomeDiscardEventApi;
struct QuestMapArguments;
struct SallyEventSallyApi;

// All that differs between the types of event, for the screens that they share. Each type has one of these in its own
// folder, which registers itself:
//     const KobanKind KIND {EventConst::KOBAN_TYPE};
// An answer may be missing: then the type has what a normal sortie has.
class EventKind : public OutlivesItsTasks {
public:
    using TypeGetter = const Type& (*)();

    EventKind() = default; // without any answer
    explicit EventKind(int inEventType);
    EventKind(const EventKind&) = delete;
    virtual ~EventKind() = default;

    static const EventKind& Of(int inEventType);
    static const std::map<int, const EventKind*>& All(); // by their type
    // That of the sortie that is under way, if it belongs to an event. Throws for an event that the tables don't know.
    static const EventKind& OfSortie();

    // What the map takes, from the reply that grants a sortie of the running event.
    static Shared<QuestMapArguments> MakeArguments(int inFieldId, const SallyEventSallyApi& inReply);

    // The record of EventMaster's settings for it, which the packer checks them by.
    virtual TypeGetter Settings() const { return TypeOf<EventSettings::AbstractSettingsColumn>; }
    virtual Shared<EventData> MakeEventData() const; // the record of a sortie, still empty
    virtual Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const;
    virtual const ComponentType* EarlierMap() const { return nullptr; }   // a QuestMapEvent, for the earlier quest map
    virtual bool IsOnEarlierMapOnly() const { return false; }             // today's quest top doesn't know the event
    virtual const ComponentType* BattleDriver() const { return nullptr; } // a BattleEvent
    virtual Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                                    ResultHolder& inResultHolder) const;
    virtual const ComponentType* EarlierResult() const { return nullptr; } // a QuestResultEvent of its own
    // Whether its result books what a battle drops; otherwise the battle does.
    virtual bool IsDropBookedByResult() const { return !IsOnEarlierMapOnly(); }
    // On the earlier quest map: whether the result shows the party's state, and whether the menu warns before it leads
    // on with somebody who is seriously injured.
    virtual bool HasPartyInfo() const { return false; }
    virtual bool WarnsOfInjury() const { return false; }
    // In today's question whether to go on after a battle: the player's level, where no panel takes its place, and a
    // warning of serious wounds.
    virtual bool ShowsLevelAfterBattle() const { return false; }
    virtual bool WarnsOfInjuryAfterBattle() const { return true; }
    // Of the button that begins the map again. Throws where no result offers that.
    virtual std::string RestartLabel() const;
    // All that it gives, for a tab whose view has a RewardButton. Throws where no tab has one.
    virtual void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const;
    virtual std::string EarlierTopPanel() const; // the view beside the event's own on the earlier quest top
    // What the server has paid for a sortie that is given up at home. Home is loaded anew afterwards.
    virtual Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const;

protected:
    // For ShowSettlement: the presentation that would end the sortie on its map. It stays, below what follows.
    template<std::derived_from<QuestMapRewardBase> T>
    static Task<> playGoHomeTelop(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken)
    {
        QuestMapRewardManager& manager = makeTelopManager();
        return removeAfter(&manager.GetGameObject(), manager.PlayRewardEffect<T>(std::move(inData), false, inToken));
    }

private:
    static QuestMapRewardManager& makeTelopManager();
    static Task<> removeAfter(Ref<GameObject> inHolder, Task<> inTelop);
};

}
