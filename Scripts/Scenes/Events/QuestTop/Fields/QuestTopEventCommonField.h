#pragma once

#include "Scripts/Scenes/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

namespace Morvek {

class FieldDescriptionContentView;
class QuestTopEventFieldItem;

// A row for each field; rows that are left over hide. The field of the last sortie is selected, or else the first: that
// sortie may have been another event's, and the same field is still locked here.
class QuestTopEventCommonField : public AbstractQuestTopEventField {
    COMPONENT(QuestTopEventCommonField, AbstractQuestTopEventField)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

protected:
    void awake() override;
    Field& addField(const SallyApi::REvent& inEvent, const SallyApi::REvent::RField& inField, Ref<Sprite> inThumbnail);
    Field fieldOrFirst(int inFieldId) const; // none without any
    void onSelectField(Field inField);

    std::vector<Ref<QuestTopEventFieldItem>> m_fieldItemArray;

    std::vector<Field> m_fieldDataList;
    std::map<int, Ref<Sprite>> m_fieldSpriteDic;

private:
    OptionalRef<FieldDescriptionContentView> m_descriptionView;
};

// A survey shows only the field that the player has reached, in the first row, by the name and picture of its stage.
class AbstractQuestTopResearchField : public QuestTopEventCommonField {
    COMPONENT(AbstractQuestTopResearchField, QuestTopEventCommonField)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

protected:
    virtual int researchType() const; // one of EventConst's RESEARCH types
};

}
