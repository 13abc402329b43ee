#pragma once

#include "Scripts/Earlier/EventTop/AbstractQuestTopContent.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Morvek {

// How one line of the raid stands.
class RaidQuestTopBattlefrontInfo final : public Component {
    COMPONENT(RaidQuestTopBattlefrontInfo, Component)
public:
    void Initialize(const std::string& inName, const std::string& inStatus, bool inIsBoss);

private:
    Ref<Text> m_battlefrontNameText, m_statusText;
    Ref<GameObject> m_bossIconGO_JP, m_bossIconGO_EN; // the latter for every other language
};

// The raid on either quest top: how its lines stand, and the way to its own screen.
class QuestTopRaidContent final : public AbstractQuestTopContent {
    COMPONENT(QuestTopRaidContent, AbstractQuestTopContent)
public:
    void Initialize(int inFieldId, QuestTopPartyScrollController* inParties, const SallyApi::REvent& inEvent) override;
    void UpdateFieldInfo(int inFieldId) override;

private:
    Ref<GameObject> m_battlefrontRootGO, m_battlefrontPrefab;
    EventSettings::SettingsColumnForRaid m_eventSettings;
    OrderedMap<int, ControllerRaid::RField> m_fieldData;
};

// The raid's tab. No party is chosen here.
class QuestTopEventRaid final : public AbstractQuestTopEvent {
    COMPONENT(QuestTopEventRaid, AbstractQuestTopEvent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent&) override
    {
        m_content->SetAssetLoad(ioAssetList);
    }
    void Initialize(const SallyApi::REvent& inEvent) override { m_content->Initialize(0, nullptr, inEvent); }

private:
    Ref<QuestTopRaidContent> m_content;
};

}
