#pragma once

#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

// A kind of event by its record, its map, its result and the record of its settings, if it has any of its own. What
// else it answers stands in a class that derives from this:
//     class KobanKind final
//         : public EventKindOf<KobanData, QuestMapKobanNew, ResultKoban, EventSettings::SettingsColumnForKoban>
template<class Data, class Map, class Result, class Column = EventSettings::AbstractSettingsColumn,
         std::derived_from<EventKind> Base = EventKind>
class EventKindOf : public Base {
public:
    using Base::Base;

    EventKind::TypeGetter Settings() const override { return TypeOf<Column>; }
    Shared<EventData> MakeEventData() const override { return Make<Data>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<Map>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<Result>(inArguments, inResultHolder);
    }
};

}
