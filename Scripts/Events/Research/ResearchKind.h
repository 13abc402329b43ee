#pragma once

#include "Scripts/Scenes/Events/EventKindOf.h"

namespace Morvek {

// What all surveys answer. What they give is paid as it is found, so that nothing is left to settle.
class AbstractResearchKind : public EventKind {
public:
    using EventKind::EventKind;

    const ComponentType* EarlierMap() const override;
    const ComponentType* BattleDriver() const override;
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override;
};

// A survey by its record, its map, its result and the record of its settings:
//     const ResearchKind<KofuData, QuestMapKofuNew, ResultKofu, EventSettings::SettingsColumnForKofu> KIND {
//         EventConst::KOFU_TYPE};
template<class Data, class Map, class Result, class Column>
using ResearchKind = EventKindOf<Data, Map, Result, Column, AbstractResearchKind>;

// One that today's quest top doesn't know.
template<class Data, class Map, class Result, class Column>
class EarlierResearchKind final : public ResearchKind<Data, Map, Result, Column> {
public:
    using ResearchKind<Data, Map, Result, Column>::ResearchKind;

    bool IsOnEarlierMapOnly() const override { return true; }
};

}
