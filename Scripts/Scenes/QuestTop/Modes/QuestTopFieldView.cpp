/*
 * Builds the maps of one mode from the server's lists and the master tables, then shows one era of
 * them in a fixed set of rows. RegisterAssets names the sprites that createField later fetches
 * from the same loader, so the load has to finish between the two. UpdateEpisodeId filters the
 * maps by era, and both it and a pressed row end in select, which moves the selection flag,
 * updates the frames and sends the map to the listeners. The full list, the shown list and the
 * rows share the same data objects, so a changed flag is seen by all of them.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldView.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemView.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/StatusCells/DestroySwordIcon.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Morvek {

VIEW(QuestTopFieldView, m_episodeTitleIdText, m_episodeTitleText, m_fieldItemViewArray, m_fieldSwordTypeText,
     m_fieldEquipTypeText, m_fieldDestroySwordIcon, m_availableRecollectionButton, m_availableSwordButton,
     m_fieldOpenPartyButton)
VIEW(QuestTopParallelPastFieldView, m_artifactPieceButton, m_lanternContentView)

namespace {

AssetLoadController& sceneLoader() { return *MorvekSceneManager::Instance()->CurrentSceneAssetLoader(); }

// Of all eras up to that one.
template<class Table>
int fieldCountUntil(int inEpisodeId)
{
    // If eras 1, 2 and 3 have four maps each, an argument of 2 gives 4 + 4 + 0 = 8.
    int count = 0;
    for (const int era : Table::GetAllEpisodeIds())
        count += era <= inEpisodeId ? Table::GetData(era)->FieldNum : 0;
    return count;
}

ItemColumn::Items itemsOf(SallyMode inMode, int inEpisodeId, int inFieldId)
{
    return inMode == SallyMode::Past ? FieldMasterTable::GetItem(inEpisodeId, inFieldId)
                                     : ParallelPastFieldMasterTable::GetItem(inEpisodeId, inFieldId);
}

// Id, type and size have to agree with those in iconOf, or the sprite looked up later is not the
// one registered here.
void registerIcon(const auto& inItem)
{
    AssetLoadControllerExtension::RegisterItemIconSprite(sceneLoader(), inItem.item_id, inItem.item_type,
                                                         SizeCategory::M);
}

Sprite* iconOf(const auto& inItem)
{
    return AssetContainerExtension::GetItemIconSprite(sceneLoader(), inItem.item_id, inItem.item_type, SizeCategory::M);
}

}

void QuestTopFieldView::awake()
{
    // The rows are connected once and reused for each era, since a row sends whichever map it
    // holds at the time.
    for (const Ref<QuestTopFieldItemView>& row : m_fieldItemViewArray)
        answer(row->OnPressSelectEpisodeObservable(), &QuestTopFieldView::select);
    m_fieldDestroySwordIcon->SetAvailable(true);
}

const Observable<Unit>& QuestTopFieldView::OnPressAvailableRecollectionObservable() const
{
    return m_availableRecollectionButton->Clicked();
}

const Observable<Unit>& QuestTopFieldView::OnPressAvailableSwordObservable() const
{
    return m_availableSwordButton->Clicked();
}

const Observable<Unit>& QuestTopFieldView::OnPressFieldOpenPartyObservable() const
{
    return m_fieldOpenPartyButton->Clicked();
}

const Observable<Unit>& QuestTopParallelPastFieldView::OnClickArtifactPieceButton() const
{
    return m_artifactPieceButton->Clicked();
}

// ---- Building the list.

void QuestTopFieldView::UpdateResponseData(SallyMode inSallyMode, std::vector<SallyApi::REpisode> inEpisodeList,
                                           std::vector<SallyApi::RFieldCondition> inConditionList,
                                           std::vector<SallyApi::RPowerful> inPowerfulList,
                                           std::vector<SallyApi::RSeasonRewardList> inRewardList)
{
    // Only stores the lists; RegisterAssets and InitializeField both work from them later.
    m_sallyMode = inSallyMode;
    m_episodeApiList = std::move(inEpisodeList);
    m_fieldConditionApiList = std::move(inConditionList);
    m_powerfulApiList = std::move(inPowerfulList);
    m_rewardApiList = std::move(inRewardList);
}

void QuestTopFieldView::RegisterAssets()
{
    // Generic because the two modes read from different tables, whose rows offer the same ids and
    // item columns.
    const auto registerMaps = [this](const auto& rows) {
        for (const auto* const map : rows) {
            for (const ItemColumn::Param& item : ItemColumn::ReadFrom(map))
                registerIcon(item);
            sceneLoader().Register(thumbnailPathOf(map->EpisodeId, map->FieldId));
        }
    };
    // Goes by the highest era rather than by the listed maps, because InitializeField also makes
    // the locked maps of that era and they need their pictures too.
    const int highest = HighestEpisodeId(m_episodeApiList);
    if (m_sallyMode == SallyMode::Past)
        registerMaps(FieldMasterTable::GetDataUntillEpisode(highest));
    else
        registerMaps(ParallelPastFieldMasterTable::GetDataUntillEpisode(highest));
    // These items come from the server's reply and not from the tables, so they are registered
    // separately.
    for (const SallyApi::RRewardList& reward : m_rewardApiList)
        registerIcon(reward);
}

std::string QuestTopFieldView::thumbnailPathOf(int inEpisodeId, int inFieldId) const
{
    // Used for registering as well as for fetching, which keeps the two paths equal. Era 2, map 3
    // gives a name ending in Field2_3.
    return AssetPathUtil::GetAssetbundleIconPath(
        Format("Field/{}/Field{}_{}", FolderOf(m_sallyMode), inEpisodeId, inFieldId), AssetPathUtil::TypeEnum::png);
}

// The server lists the open maps in order; the rest of the last era follows them, locked.
void QuestTopFieldView::InitializeField()
{
    // The count comes from the tables, so it includes maps the server hasn't listed. The loop
    // appends to m_fieldItemList without emptying it and therefore counts on running once.
    const int highest = HighestEpisodeId(m_episodeApiList);
    const int count = m_sallyMode == SallyMode::Past ? fieldCountUntil<EpisodeMasterTable>(highest)
                                                     : fieldCountUntil<ParallelPastEpisodeMasterTable>(highest);

    // Lives outside the loop because a locked map takes its ids from the map of the pass before.
    SallyApi::REpisode map;
    for (size_t i = 0; i < size_t(count); ++i) {
        const bool isListed = i < m_episodeApiList.size();
        // With five maps listed, the last being 2-1, and a count of 8, the three remaining passes
        // give 2-2, 2-3 and 2-4. The old value is read before it is overwritten.
        map = isListed ? m_episodeApiList[i] : SallyApi::REpisode {map.episode_id, map.field_id + 1};
        m_fieldItemList.push_back(createField(map, isListed));
    }
}

Shared<QuestTopFieldItemData> QuestTopFieldView::createField(const SallyApi::REpisode& inMap, bool inIsUnlocked) const
{
    // Works for any row with an era and a map id, so the conditions, the strong enemies and the
    // rewards are all matched by the same test.
    const auto isHere = [&](const auto& row) {
        return row.episode_id == inMap.episode_id && row.field_id == inMap.field_id;
    };
    const auto condition = FindIf(m_fieldConditionApiList, isHere);
    const auto field = Make<QuestTopFieldItemData>(m_sallyMode, inMap.episode_id, inMap.field_id, condition);
    field->IsUnlocked = inIsUnlocked;
    field->IsCleared = inMap.is_clear;
    field->IsPowerful = std::ranges::any_of(m_powerfulApiList, isHere);
    // Needs the loader to have finished, as do the item icons below.
    field->FieldSprite = sceneLoader().GetAsset<Sprite>(thumbnailPathOf(inMap.episode_id, inMap.field_id));
    for (const ItemColumn::Param& item : itemsOf(m_sallyMode, inMap.episode_id, inMap.field_id))
        field->ItemNormalSpriteList.emplace_back(iconOf(item));
    // A map may have several season rewards, so the search goes on after a match.
    for (const SallyApi::RRewardList& reward : m_rewardApiList) {
        if (isHere(reward))
            field->ItemSeasonSpriteList.emplace_back(iconOf(reward));
    }
    return field;
}

// ---- Showing an era.

void QuestTopFieldView::UpdateEpisodeText(const EpisodeItemData& inEpisode)
{
    m_episodeTitleIdText->SetText(NumeralText(inEpisode.EpisodeId));
    m_episodeTitleText->SetText(inEpisode.EpisodeTitle);
}

void QuestTopFieldView::UpdateEpisodeId(int inEpisodeId, int inCurrentFieldId)
{
    // Copies the pointers, not the maps: erasing here leaves m_fieldItemList whole, and a flag set
    // through one list shows in the other.
    m_shownFields = m_fieldItemList;
    std::erase_if(m_shownFields, [=](const auto& field) { return field->EpisodeId != inEpisodeId; });
    // Rows beyond the era's maps are hidden but keep their old data, which is why select checks
    // the index again.
    for (size_t i = 0; i < m_fieldItemViewArray.size(); ++i) {
        m_fieldItemViewArray[i]->GetGameObject().SetActive(i < m_shownFields.size());
        if (i < m_shownFields.size())
            m_fieldItemViewArray[i]->UpdateData(m_shownFields[i]);
    }

    // Without maps there is nothing to set out for, and front() below needs at least one entry.
    m_fieldOpenPartyButton->SetInteractable(!m_shownFields.empty());
    if (m_shownFields.empty())
        return;
    // A locked map is never taken as the current one. If the id is unknown in this era or its map
    // is locked, the first map is selected instead.
    const auto current = FindIf(
        m_shownFields, [=](const auto& field) { return field->FieldId == inCurrentFieldId && field->IsUnlocked; });
    select(current ? *current : m_shownFields.front());
}

// Runs for a press and also for the selection that UpdateEpisodeId makes, so listeners hear of
// both.
void QuestTopFieldView::select(const Shared<QuestTopFieldItemData>& inField)
{
    // Goes through the maps of all eras, so that a map selected in another era loses its flag.
    // Maps are compared by pointer. This has to come before the frames, as SetSelectFrame reads
    // the flag to decide whether the row can be pressed.
    for (const Shared<QuestTopFieldItemData>& field : m_fieldItemList)
        field->IsSelected = field == inField;
    for (size_t i = 0; i < m_fieldItemViewArray.size(); ++i)
        m_fieldItemViewArray[i]->SetSelectFrame(i < m_shownFields.size() && m_shownFields[i] == inField);
    m_onPressSelectEpisodeSubject.Send(inField);
    setDescription(*inField);
}

void QuestTopFieldView::setDescription(const QuestTopFieldItemData& inField)
{
    m_fieldSwordTypeText->SetText(inField.FieldSwordType);
    m_fieldEquipTypeText->SetText(inField.FieldEquipType);
}

}
