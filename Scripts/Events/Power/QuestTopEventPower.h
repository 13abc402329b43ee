#pragma once

#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopFieldTab.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"

namespace Morvek {

// How often one master was beaten.
class QuestTopEventPowerBoss final : public Component {
    COMPONENT(QuestTopEventPowerBoss, Component)
public:
    void Show(int inDefeatCount);

private:
    Ref<Text> m_valueText;
};

// The fields of the power event, with what can be found there once, and their masters' counters.
class QuestTopEventPowerField final : public QuestTopEventCommonField {
    COMPONENT(QuestTopEventPowerField, QuestTopEventCommonField)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

private:
    void showOnetimeItems(int inFieldId, const std::vector<SallyApi::REvent::RExpansion::RFieldItem>& inItems);

    std::vector<Ref<QuestTopEventPowerBoss>> m_bossDefeatedArray; // by the master's number, from 1
};

class QuestTopEventPower final : public AbstractQuestTopFieldTab {
    COMPONENT(QuestTopEventPower, AbstractQuestTopFieldTab)
    std::string orientationLink() const override;
};

}
