/*
 * Lays out an event's fields as toggles and publishes the selected one through m_updateField.
 * Initialize settles the starting field, fills the thumbnails and then lets each toggle write its
 * own id into that value. The order of the thumbnails matters: the first in the array stands for
 * field id 1, the next for 2, and so on.
 */
#include "Scripts/Earlier/EventTop/EventFieldContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(EventFieldThumbnail, m_thumbnailImage, m_mainName, m_subName, m_fixIconGO, m_selectToggle, m_disableImageGO)
VIEW(EventFieldContent, m_fieldThumbnailArray)

void EventFieldThumbnail::Initialize(int inFieldId, int inNowField, bool inIsFinished, Ref<Sprite> inPicture)
{
    const EventFieldMaster* const row = EventFieldMasterTable::GetData(inFieldId);
    m_thumbnailImage->SetSprite(inPicture);
    m_mainName->SetText(row ? row->Name : "");
    // A missing row or an empty second name hides the line altogether.
    m_subName->GetGameObject().SetActive(row && !row->SubName.empty());
    m_subName->SetText(row ? row->SubName : "");
    m_fixIconGO->SetActive(inIsFinished);
    // With 3 as the present field, fields 1 to 3 can be picked, while 4 is locked and covered by
    // the disabled picture.
    m_selectToggle->SetInteractable(inNowField >= inFieldId);
    m_disableImageGO->SetActive(inNowField < inFieldId);
}

Toggle& EventFieldThumbnail::GetToggle() const { return *m_selectToggle; }

std::string EventFieldContent::PicturePath(std::string_view inName)
{
    // The scene is named outright, so the path doesn't depend on which scene asks for it.
    return AssetPathUtil::GetAssetbundleEventMajorPath(inName, AssetPathUtil::TypeEnum::png,
                                                       SceneData::SceneNameOf(MorvekScene::QuestTop));
}

void EventFieldContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(PicturePath("EventFieldThumbnail"), m_thumbnailSprite);
}

void EventFieldContent::Initialize(const SallyApi::REvent& inEvent)
{
    const int last = PlayerData::Current().SelectEventFieldId;
    // The last field counts only if this event's reply has it, it is already open and there is a
    // thumbnail for it. With a last field of 5 and a present field of 3, the selection falls back
    // to 1.
    const bool isOpen =
        inEvent.field.Find(last) && last <= inEvent.now_field && size_t(last) <= m_fieldThumbnailArray.size();
    const int selected = isOpen ? last : 1;
    for (int fieldId = 1; const Ref<EventFieldThumbnail>& thumbnail : m_fieldThumbnailArray) {
        const SallyApi::REvent::RField* const field = inEvent.field.Find(fieldId);
        // Locked ones are missing in the reply.
        const bool isThere = EventFieldMasterTable::Find(
            {{&EventFieldMaster::EventId, PlayerData::Current().EventId}, {&EventFieldMaster::EventFieldId, fieldId}});
        // The master table decides what is shown, so a locked field stays visible although the
        // reply has no entry for it; it then counts as unfinished.
        thumbnail->GetGameObject().SetActive(isThere);
        if (isThere)
            thumbnail->Initialize(fieldId, inEvent.now_field, field && field->is_finish, getThumbnailSprite(fieldId));
        thumbnail->GetToggle().SetGroup(GetComponent<ToggleGroup>());
        // Set silently, since the selection is announced once, after the loop.
        thumbnail->GetToggle().SetOnWithoutNotify(fieldId == selected);
        // Changing the selection also switches the old toggle off; only the one going on may write
        // its id.
        answer(thumbnail->GetToggle().Changed(), [this, fieldId](bool isOn) {
            if (isOn)
                m_updateField.Set(fieldId);
        });
        ++fieldId;
    }
    // Comes last, so that listeners hear of the field when all thumbnails are ready.
    m_updateField.Set(selected);
}

}
