/*
 * Turns the fields of the server's event into rows to choose from, and tells listeners which one
 * is chosen. SetAssetLoad files the thumbnails in a map, by field id or, for a survey, by stage,
 * and Initialize reads them by the same keys, so loading has to finish between the two. The first
 * selection and later taps both go through onSelectField, which keeps the flags, rows, description
 * and listeners in step.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldDescriptionContentView.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItem.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(QuestTopEventCommonField, m_fieldItemArray, m_descriptionView)
VIEW(AbstractQuestTopResearchField)

namespace {

// An event without research data counts as stage 0.
int stageOf(const SallyApi::REvent& inEvent) { return inEvent.research ? inEvent.research->progress_status : 0; }

}

void QuestTopEventCommonField::awake()
{
    for (const Ref<QuestTopEventFieldItem>& row : m_fieldItemArray)
        answer(row->OnSelectFieldObservable(), &QuestTopEventCommonField::onSelectField);
}

void QuestTopEventCommonField::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    addItemIcons(ioAssetList);
    const bool hasSeveral = EventConst::GetIsFourFieldBySeveralImageType();
    // Each field has its own entry even when they all use one picture, so Initialize can look it
    // up by id in both cases.
    for (const auto& [key, field] : inEvent.field)
        ioAssetList.emplace_back(hasSeveral ? thumbnailPath(field.field_id) : thumbnailPath(),
                                 m_fieldSpriteDic[field.field_id]);
}

void QuestTopEventCommonField::Initialize(const SallyApi::REvent& inEvent)
{
    // The returned reference is used at once, because adding the next field may move the list's
    // elements.
    for (const auto& [key, field] : inEvent.field)
        addField(inEvent, field, m_fieldSpriteDic[field.field_id])->TakeCondition();

    for (size_t place = 0; place < m_fieldItemArray.size(); ++place) {
        QuestTopEventFieldItem& row = *m_fieldItemArray[place];
        row.GetGameObject().SetActive(place < m_fieldDataList.size());
        if (place < m_fieldDataList.size())
            row.UpdateData(m_fieldDataList[place]);
    }
    // Comes after the rows have their data, since selecting compares each row's field with the
    // chosen one. An event without fields selects nothing and sends nothing.
    if (const Field selected = fieldOrFirst(PlayerData::Current().SelectEventFieldId))
        onSelectField(selected);
}

QuestTopEventCommonField::Field& QuestTopEventCommonField::addField(const SallyApi::REvent& inEvent,
                                                                    const SallyApi::REvent::RField& inField,
                                                                    Ref<Sprite> inThumbnail)
{
    const int id = inField.field_id;
    // The id also serves as the number shown. Fields open in the order of their ids: with
    // now_field 2, fields 1 and 2 are unlocked and 3 is locked.
    return m_fieldDataList.emplace_back(
        Make<QuestTopEventFieldItemData>(id, id, inEvent.now_field >= id, inField.is_finish, inThumbnail));
}

QuestTopEventCommonField::Field QuestTopEventCommonField::fieldOrFirst(int inFieldId) const
{
    for (const Field& field : m_fieldDataList) {
        if (field->FieldId == inFieldId && field->IsUnlocked)
            return field;
    }
    // The first field is the answer even if it is locked itself.
    return m_fieldDataList.empty() ? nullptr : m_fieldDataList.front();
}

void QuestTopEventCommonField::onSelectField(Field inField)
{
    // The flags must be set before the rows are told, because SetSelect reads IsSelected to decide
    // whether a row can be pressed. Listeners come last, when the view already agrees with the
    // choice. The field must not be none, as its texts are read here.
    for (const Field& field : m_fieldDataList)
        field->IsSelected = field == inField;
    for (const Ref<QuestTopEventFieldItem>& row : m_fieldItemArray)
        row->SetSelect(row->Data() == inField);
    if (m_descriptionView)
        m_descriptionView->SetTexts(inField->FieldSwordType, inField->FieldEquipType);
    m_onSelectFieldSubject.Send(inField);
}

int AbstractQuestTopResearchField::researchType() const { return EventConst::RESEARCH_NONE_TYPE; }

void AbstractQuestTopResearchField::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    addItemIcons(ioAssetList);
    // One picture serves the whole survey, filed under its stage and not under a field id.
    ioAssetList.emplace_back(thumbnailPath(stageOf(inEvent)), m_fieldSpriteDic[stageOf(inEvent)]);
}

void AbstractQuestTopResearchField::Initialize(const SallyApi::REvent& inEvent)
{
    const int stage = stageOf(inEvent);
    for (const auto& [key, field] : inEvent.field)
        addField(inEvent, field, m_fieldSpriteDic[stage])->TakeResearchCondition(researchType(), stage);
    const Field reached = fieldOrFirst(inEvent.now_field);
    if (!reached)
        return;

    QuestTopEventFieldItem& row = *m_fieldItemArray.at(0);
    row.UpdateData(reached);
    // The stage's name has to follow UpdateData, which writes the field's own name into the title.
    // That name stays if the settings have none for this stage.
    const auto settings = EventMasterTable::GetSettings<EventSettings::SettingsColumnForResearchBase>();
    if (const std::string* const stageName = settings.progress_status.Find(stage))
        row.SetFieldTitleText(*stageName);
    onSelectField(reached);
}

}
