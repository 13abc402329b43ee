#pragma once

#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"

namespace Morvek {

class FieldConditionContent;

// The places of a free search, with what the selected one is like.
class QuestTopEventEdoField final : public QuestTopEventCommonField {
    COMPONENT(QuestTopEventEdoField, QuestTopEventCommonField)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;

private:
    Ref<FieldConditionContent> m_fieldConditionContent;
};

// The tab of the free search. Its keys open the chests in the cellars.
class QuestTopEventEdo final : public AbstractQuestTopEventTegata {
    COMPONENT(QuestTopEventEdo, AbstractQuestTopEventTegata)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

private:
    std::string orientationLink() const override;
    std::vector<int> usefulItems() const override;
    static Task<> openTreasureBox(CancellationToken inToken);

    Ref<Button> m_openTreasureBoxButton;
};

}
