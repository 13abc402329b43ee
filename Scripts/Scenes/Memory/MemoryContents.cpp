/*
 * Turns the player's choices in the two memory tabs into lists and sends them to whoever fills the
 * view. Each control ends in publish, which asks the tab's chosenList for a list, puts it in order
 * and sends it on. The scene tab also keeps a menu and an id, from which both its title and its
 * list follow. Initialize must come before SetActiveContent, since the lists are read through the
 * stored data pointer.
 */
#include "Scripts/Scenes/Memory/MemoryContents.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneSheetMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneCategoryMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"

namespace Morvek {

VIEW(AbstractMemoryContent, m_orderButton)
VIEW(RecollectionContent, m_uncollectedOnlyToggle)
VIEW(SceneContent, m_dropdown, m_titleText, m_storyMenu, m_parallelPastMenu)

namespace {

namespace Terms = LocalizationKeys::SCENE::MEMORY;
using SortOrder = ScrollviewSortAscDesc::SortOrderEnum;

std::string joined(const std::string& inKind, std::string_view inName)
{
    return Format(LocalizationKeys::COMMON::TEXT::JOIN_SPACE_FORMAT, inKind, inName);
}

}

void AbstractMemoryContent::Initialize(const MemoryData& inData)
{
    m_data = &inData;
    m_orderButton->SetSortOrder(SortOrder::Ascending);
    answer(m_orderButton->AscDescButton(), [this] {
        m_orderButton->UpdateSortOrder();
        publish();
    });
}

void AbstractMemoryContent::SetActiveContent(bool inIsActive)
{
    GetGameObject().SetActive(inIsActive);
    if (!inIsActive)
        return;
    // Runs before the list goes out, so the controls already match what is sent.
    onShown();
    publish();
}

void AbstractMemoryContent::publish()
{
    // The list is a copy, so reversing it leaves the shared data in its ascending order.
    MemoryList list = chosenList();
    if (m_orderButton->CurrentSortOrder == SortOrder::Descending)
        std::ranges::reverse(list.Entries);
    m_updateDataSubject.Send(list);
}

void RecollectionContent::Initialize(const MemoryData& inData)
{
    AbstractMemoryContent::Initialize(inData);
    answer(m_uncollectedOnlyToggle->Changed(), [this] { publish(); });
}

MemoryList RecollectionContent::chosenList() const
{
    MemoryList list = data().SceneDataList;
    // Drops the opened entries, leaving those still to be collected.
    if (m_uncollectedOnlyToggle->IsOn())
        std::erase_if(list.Entries, [](const MemoryItemData& entry) { return entry.IsOpened; });
    return list;
}

void SceneContent::Initialize(const MemoryData& inData)
{
    AbstractMemoryContent::Initialize(inData);
    DropdownData sheets, categories {Terms::STORY_RUBY};
    for (const EventSceneSheetMaster& sheet : EventSceneSheetMasterTable::GetAllData())
        sheets.CategoryDataList.push_back({std::string(sheet.Name), sheet.EventSceneSheetId});
    for (const SceneCategoryMaster& category : SceneCategoryMasterTable::GetAllData())
        categories.CategoryDataList.push_back({std::string(category.Name), category.CategoryId});
    // The order has to match SceneDropdownType, because the index of the chosen dropdown is cast
    // to it below: 0 is Event, 1 is Story, 2 is ParallelPast. The last holds a single entry with
    // id 0.
    m_dropdown->Initialize({sheets, categories, {Terms::PARALLEL_PAST, {{Terms::PARALLEL_PAST, 0}}}});
    m_storyMenu->SetActive(!inData.StorySceneDataDic.empty());
    m_parallelPastMenu->SetActive(!inData.ParallelPastSceneDataList.Entries.empty());
    answer(m_dropdown->SelectedCategoryObservable(), [this](const MorvekDropdown::Selection& chosen) {
        select(SceneDropdownType(chosen.DropdownIndex), chosen.CategoryId);
    });

    // The research settings are asked for only when the current event is of that type; otherwise
    // the sheet is 0.
    const int sheet = BattleData::IsResearchEventByType()
        ? EventMasterTable::GetSettings<EventSettings::SettingsColumnForResearchBase>().event_scene_sheet_id
        : 0;
    // Opens on the sheet of the running event if the player has scenes of it; if not, the default
    // id stays.
    if (inData.EventSceneDataDic.contains(sheet))
        m_selectedId = sheet;
}

void SceneContent::select(SceneDropdownType inMenu, int inId)
{
    m_menu = inMenu;
    m_selectedId = inId;
    m_titleText->SetText(title());
    publish();
}

void SceneContent::onShown()
{
    const bool isSheet = m_menu == SceneDropdownType::Event; // whose ids have gaps
    // The dropdown wants a position, not an id. Event sheets look theirs up; story category 3
    // becomes position 2, which relies on categories being numbered from 1 without gaps.
    m_dropdown->SetSelectCategory(int(m_menu),
                                  isSheet ? EventSceneSheetMasterTable::GetSheetIndex(m_selectedId) : m_selectedId - 1);
    m_titleText->SetText(title());
}

std::string SceneContent::SheetTitle(int inSheetId)
{
    return joined(Terms::RESEARCH, EventSceneSheetMasterTable::GetName(inSheetId));
}

std::string SceneContent::title() const
{
    if (m_menu == SceneDropdownType::ParallelPast)
        return Terms::PARALLEL_PAST;
    return m_menu == SceneDropdownType::Story ? joined(Terms::STORY, SceneCategoryMasterTable::GetName(m_selectedId))
                                              : SheetTitle(m_selectedId);
}

MemoryList SceneContent::chosenList() const
{
    // The parallel past is one list without ids, so it is answered before the lookup.
    if (m_menu == SceneDropdownType::ParallelPast)
        return data().ParallelPastSceneDataList;
    // at throws for an id that the chosen dictionary lacks, so m_selectedId has to fit m_menu;
    // select sets both before it publishes.
    return (m_menu == SceneDropdownType::Story ? data().StorySceneDataDic : data().EventSceneDataDic).at(m_selectedId);
}

}
