#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class QuestMapSetsubunNew;

// The result of a bean-throwing battle is a plain one, but the way home settles the beans.
class ResultSetsubun : public ResultEvent {
public:
    ResultSetsubun(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    ~ResultSetsubun() override;

    Task<> HomeSallyProcess(CancellationToken inToken) override;

private:
    const Shared<QuestMapSetsubunNew> m_setsubunQuestMap;
};

}
