#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class DefensiveBattleUI;

// What the map asks about a sortie without a board: all that there is to see is the battlefield.
class DefensiveBattleMapSetter final : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    std::string GetMapPrefabPath() const override { return {}; }
    void SetAssetLoad(std::vector<Asset>&) override { } // its music starts with the battlefield
    void SetForwardAssetLoad(std::vector<Asset>&) override { }
    std::string GetMapTitleName() const override { return {}; }

private:
    bool isShownAfterStory() const override { return false; } // the battlefield has still to load
};

// The map of a training or a raid: the party holds out where it stands, for one battle of ten turns. The result asks it
// for the fade-in, the fox and the way back.
class DefensiveBattleQuestMap : public QuestMapEvent {
    COMPONENT(DefensiveBattleQuestMap, QuestMapEvent)
public:
    // A sortie that is resumed after its battle has no battlefield: its result is the first thing to be seen.
    bool IsResultFadeIn() const;
    Task<> FadeInEffect(CancellationToken inToken) { return fadeIn(std::move(inToken)); }

    bool IsResumed() const;
    void ReturnHome(); // where a resumed sortie ends

protected:
    // ---- The start-up. The fade-in waits for the battlefield.
    Task<> initializeQuest(CancellationToken inToken) override;
    void setAssetLoadList(std::vector<Asset>& ioAssetList) override;
    virtual std::string panelPath() const;
    bool canTakeScreenshot() const override { return false; }

    // ---- Its states.
    Task<> ReturnToIdle(CancellationToken inToken) override;
    Task<> battleProcess(CancellationToken inToken) override;

private:
    Task<> setBattleBackground(CancellationToken inToken);
    void UpdateTurnCount();
    Task<> showResult(CancellationToken inToken);

    Ref<DefensiveBattleUI> m_defensiveBattleUiClass;
};

class KunrenQuestMap final : public DefensiveBattleQuestMap {
    COMPONENT(KunrenQuestMap, DefensiveBattleQuestMap)
private:
    void setAssetLoadList(std::vector<Asset>& ioAssetList) override;
};

class RaidQuestMap final : public DefensiveBattleQuestMap {
    COMPONENT(RaidQuestMap, DefensiveBattleQuestMap)
private:
    std::string panelPath() const override;
};

}
