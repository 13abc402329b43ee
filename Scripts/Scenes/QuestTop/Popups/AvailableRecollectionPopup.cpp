/*
 * Shows the recollections that belong to one map, with or without those tied to no map, and how
 * many of them the player has opened. The model gathers its entries in Initialize and answers
 * later questions from that list without changing it. The popup fills the heading and the model,
 * prepares the scroll content, and then draws through updateView, which also runs when either
 * toggle changes.
 */
#include "Scripts/Scenes/QuestTop/Popups/AvailableRecollectionPopup.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Memories/MemoryScrollViewContent.h"
#include "Scripts/Common/Memories/MemoryUtil.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(AvailableRecollectionPopup, m_heading, m_scrollContent, m_warningMessage, m_uncollectedToggle, m_unspecifiedToggle,
     m_recollectionCountText)

namespace {

// A single zero is enough to make an entry unspecified.
bool isSpecified(const MemoryItemData& inEntry) { return inEntry.EpisodeId != 0 && inEntry.FieldId != 0; }

}

void AvailableRecollectionPopupModel::Initialize(int inEpisodeId, int inFieldId,
                                                 const std::vector<int>& inOpenedSceneList)
{
    for (const SceneMaster* scene : MemoryUtil::GetExcludeUnreleasedSwordInSceneMasterList()) {
        const std::pair place {scene->EpisodeId, scene->FieldId};
        // Two kinds of scene pass: those at (0, 0) and those of this very map. For map (2, 3),
        // scenes at (2, 3) and (0, 0) are kept, while those at (2, 4) or (2, 0) are dropped.
        if (place != std::pair(0, 0) && place != std::pair(inEpisodeId, inFieldId))
            continue;
        const bool isOpened = Contains(inOpenedSceneList, scene->SceneId);
        // The reference points into the vector and may dangle after the next emplace_back, so the
        // entry is completed within this turn of the loop.
        MemoryItemData& entry = m_recollectionList.emplace_back(scene->OrderNum, scene->SceneId, isOpened, 0);
        entry.IsSelectable = false;
        entry.SetId(scene->EpisodeId, scene->FieldId);
        MemoryUtil::SetData(entry);
    }
}

std::vector<MemoryItemData> AvailableRecollectionPopupModel::GetSortedList(bool inIsUncollectedOnly,
                                                                           bool inIncludesUnspecified) const
{
    std::vector<MemoryItemData> list = m_recollectionList;
    // This works on a copy, so an entry that is filtered out now can return with the next change
    // of a toggle. erase_if keeps the others in the order in which Initialize gathered them.
    std::erase_if(list, [=](const MemoryItemData& entry) {
        return (inIsUncollectedOnly && entry.IsOpened) || (!inIncludesUnspecified && !isSpecified(entry));
    });
    return list;
}

std::string AvailableRecollectionPopupModel::GetRecollectionCountText(bool inIncludesUnspecified) const
{
    // Passing false keeps the count independent of the uncollected toggle. With 4 of the map's 10
    // opened and 1 of 3 unspecified ones, the numbers are 4 and 10, or 5 and 13 when the
    // unspecified are included.
    const std::vector<MemoryItemData> all = GetSortedList(false, inIncludesUnspecified);
    const auto opened = std::ranges::count(all, true, &MemoryItemData::IsOpened);
    return Format(LocalizationKeys::COMMON::TEXT::RATIO, int(opened), int(all.size()));
}

std::string AvailableRecollectionPopupModel::GetWarningText(bool inIsListEmpty, bool inIncludesUnspecified) const
{
    namespace Terms = LocalizationKeys::POPUP::AVAILABLE_RECOLLECTION;
    if (!inIsListEmpty)
        return {};
    // If the list is empty while the unspecified are left out, either the map has no entry of its
    // own, or it has some and all of them are opened and filtered out. any_of tells these two
    // cases apart.
    const bool isAllCollected = inIncludesUnspecified || std::ranges::any_of(m_recollectionList, isSpecified);
    return isAllCollected ? Terms::TEXT_NO_NOT_COLLECTED : Terms::TEXT_NO_NOT_SPECIFIED;
}

void AvailableRecollectionPopup::onAwake()
{
    answer(m_uncollectedToggle->Changed(), &AvailableRecollectionPopup::updateView);
    answer(m_unspecifiedToggle->Changed(), &AvailableRecollectionPopup::updateView);
}

Task<> AvailableRecollectionPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    const EpisodeMaster* const era = EpisodeMasterTable::GetData(inArguments->EpisodeId);
    const FieldMaster* const map = FieldMasterTable::GetData(inArguments->EpisodeId, inArguments->FieldId);
    m_heading->SetEpisode(inArguments->EpisodeId, era ? era->Name : "");
    m_heading->SetField(inArguments->FieldId, map ? map->FullName() : "");

    m_model.Initialize(inArguments->EpisodeId, inArguments->FieldId, inArguments->SceneList);
    // The content is initialized before updateView hands it the first items.
    m_scrollContent->Initialize();
    updateView();
    return {};
}

void AvailableRecollectionPopup::updateView()
{
    const bool includesUnspecified = m_unspecifiedToggle->IsOn();
    std::vector<MemoryItemData> list = m_model.GetSortedList(m_uncollectedToggle->IsOn(), includesUnspecified);
    // The list is moved away further down, so whatever asks whether it is empty has to come before
    // that.
    m_warningMessage->SetActive(list.empty());
    m_warningMessage->SetText(m_model.GetWarningText(list.empty(), includesUnspecified));
    m_recollectionCountText->SetText(m_model.GetRecollectionCountText(includesUnspecified));
    m_scrollContent->SetItems(std::move(list));
    // A changed filter gives a different list, in which the old scroll position has no meaning.
    m_scrollContent->GoToStart();
}

}
