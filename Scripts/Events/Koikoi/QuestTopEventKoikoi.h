#pragma once

#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"

namespace Morvek {

class FieldConditionContent;
class FieldItemView;

// The fields of the flower cards, with what can be found on the selected one and the places on its way.
class QuestTopEventKoikoiField final : public QuestTopEventCommonField {
    COMPONENT(QuestTopEventKoikoiField, QuestTopEventCommonField)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;

private:
    Ref<FieldItemView> m_fieldItemView;
    Ref<FieldConditionContent> m_fieldConditionContent;
};

// The tab of the event of flower cards. Its musical instruments pay for tunes in the collection.
class QuestTopEventKoikoi final : public AbstractQuestTopEventTegata {
    COMPONENT(QuestTopEventKoikoi, AbstractQuestTopEventTegata)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

private:
    std::string orientationLink() const override;

    Ref<EventItemContent> m_instrumentContent;
    Ref<Button> m_collectionButton;
};

}
