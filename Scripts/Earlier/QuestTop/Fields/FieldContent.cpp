/*
 * Shows the maps of one era as a row of thumbnails and publishes the selected one as an observable
 * value. The pictures of all rows in the map table are loaded in advance and kept by era and map,
 * and the same dictionary tells which maps an era has. Initialize hands over the records that
 * ChangeEpisode later filters by era. A tap, a change of era and a direct call all end in
 * SelectField, which keeps toggle, name and published value in step.
 */
#include "Scripts/Earlier/QuestTop/Fields/FieldContent.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Earlier/QuestTop/Fields/FieldThumbnail.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(FieldContent, m_fieldNameText, m_fieldThumbnailArray)

void FieldContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    for (const FieldMaster& row : FieldMasterTable::GetAllData()) {
        const std::pair place(row.EpisodeId, row.FieldId);
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleIconPath(Format("Field/Past/Field{}_{}", row.EpisodeId, row.FieldId),
                                                  AssetPathUtil::TypeEnum::png),
            [this, place](Sprite* picture) { m_thumbnailSpriteDic[place] = picture; });
    }
}

void FieldContent::Initialize(std::vector<SallyApi::REpisode> inEpisode, std::vector<SallyApi::RPowerful> inPowerful,
                              std::vector<SallyApi::RSeasonRewardList> inSeasonRewardList)
{
    m_episode = std::move(inEpisode);
    m_powerful = std::move(inPowerful);
    m_seasonRewardList = std::move(inSeasonRewardList);
    for (int fieldId = 1; const Ref<FieldThumbnail>& thumbnail : m_fieldThumbnailArray) {
        thumbnail->GetToggle().SetGroup(GetComponent<ToggleGroup>());
        // Each handler holds its own copy of the number. The toggle that the group switches off
        // reports too, and that report is ignored.
        answer(thumbnail->GetToggle().Changed(), [this, fieldId](bool isOn) {
            if (isOn)
                SelectField(fieldId);
        });
        ++fieldId;
    }
}

void FieldContent::ChangeEpisode(int inEpisodeId)
{
    // Set first, because pictureOf and SelectField look maps up under this era.
    m_episodeId = inEpisodeId;
    std::vector<SallyApi::REpisode> open;
    std::ranges::copy_if(m_episode, std::back_inserter(open),
                         [=](const auto& one) { return one.episode_id == inEpisodeId; });

    for (int fieldId = 1; const Ref<FieldThumbnail>& thumbnail : m_fieldThumbnailArray) {
        // A thumbnail without a picture is hidden: in an era with four maps, a fifth one
        // disappears.
        const Ref<Sprite>* const picture = pictureOf(fieldId);
        thumbnail->GetGameObject().SetActive(picture != nullptr);
        if (picture) {
            thumbnail->UpdateThumbnail(inEpisodeId, fieldId, *picture, open,
                                       SallyApi::OfField(m_seasonRewardList, inEpisodeId, fieldId),
                                       SallyApi::OfField(m_powerful, inEpisodeId, fieldId) != nullptr);
        }
        ++fieldId;
    }
    // The lowest open map is chosen whatever the order of the records: 3 and 2 give 2. If none is
    // open, map 1 is selected although it is closed.
    const auto first = std::ranges::min_element(open, {}, &SallyApi::REpisode::field_id);
    SelectField(first == open.end() ? 1 : first->field_id);
}

void FieldContent::SelectField(int inFieldId)
{
    // Must come before the index below. A number without a picture in this era, or beyond the
    // thumbnails, leaves the selection untouched.
    if (!pictureOf(inFieldId) || size_t(inFieldId) > m_fieldThumbnailArray.size())
        return;
    // Switched on silently, since a notification would lead through the handler from Initialize
    // back into SelectField.
    m_fieldThumbnailArray[size_t(inFieldId - 1)]->GetToggle().SetOnWithoutNotify(true);
    const FieldMaster* const row = FieldMasterTable::GetData(m_episodeId, inFieldId);
    m_fieldNameText->SetText(row ? row->FullName() : std::string());
    // Published last, when toggle and name already show the new map.
    m_updateField.Set(inFieldId);
}

const Ref<Sprite>* FieldContent::pictureOf(int inFieldId) const
{
    return Find(m_thumbnailSpriteDic, std::pair(m_episodeId, inFieldId));
}

}
