#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

namespace Morvek {

// The base of the events' results. The quest top that they lead to opens on the event's tab.
class ResultEvent : public AbstractResultSetter {
public:
    using AbstractResultSetter::AbstractResultSetter;

    bool IsEventReturnToMap() const override;
    Task<> HomeSallyProcess(CancellationToken inToken) override;

protected:
    bool isWin() const { return m_arguments->Result().rank != BattleData::Rank::Lose; }
    std::string injuryText() const; // why the party goes home: its leader, or else the secretary, is badly hurt
};

}
