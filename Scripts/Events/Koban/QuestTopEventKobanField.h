#pragma once

#include "Scripts/Scenes/Events/QuestTop/Fields/AbstractQuestTopEventField.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItem.h"

namespace Morvek {

class FieldDescriptionContentView;

// The only field's row. It tells of the floor on the dial, and there is nothing to press.
class QuestTopFieldItemKoban final : public QuestTopEventFieldItemDetail {
    COMPONENT(QuestTopFieldItemKoban, QuestTopEventFieldItemDetail)
public:
    void UpdateFromLayer(int inDifficulty, bool inIsCleared);

private:
    void awake() override;
};

// The gold-coin event has one field, which is always selected.
class QuestTopEventKobanField final : public AbstractQuestTopEventField {
    COMPONENT(QuestTopEventKobanField, AbstractQuestTopEventField)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;
    void UpdateDifficulty(int inLayer, int inClearedFloors); // and that floor is the player's choice

private:
    Ref<QuestTopFieldItemKoban> m_fieldItem;
    Ref<FieldDescriptionContentView> m_descriptionView;

    int m_eventFieldId = 0;
    Ref<Sprite> m_fieldThumbnail;
};

}
