#pragma once

#include "Scripts/Scenes/QuestMap/AbstractQuestMap.h"

namespace Morvek {

// What the earlier quest map's scene names as its controller. It runs no sortie itself: when it wakes it makes way for
// the map class of the sortie, which takes over what the scene has set.
class QuestMapHolder : public AbstractQuestMap {
    COMPONENT(QuestMapHolder, AbstractQuestMap)
public:
    static constexpr int ERROR_ID = 99; // the type of an event for which nothing starts

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override { return {}; }

protected:
    void awake() override { addQuestMapScript(); }

private:
    void addQuestMapScript();
};

}
