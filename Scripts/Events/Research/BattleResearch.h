#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// A battle of a survey. The stories that it brings are told on the map, by ResearchData, and not at home.
class BattleResearch : public BattleEvent {
    COMPONENT(BattleResearch, BattleEvent)
protected:
    // The usual line-up, or the one that welcomes a sword who joins in this battle.
    Shared<BattleEffectMemberContent> getMemberContentClass() override;
    void setupSceneJson(const JsonValue&) override { }
    void setupSceneAlbumJson(const JsonValue&) override { }
};

}
