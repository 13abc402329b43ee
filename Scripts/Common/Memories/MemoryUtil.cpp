/*
 * Makes the texts for lists of story scenes out of the master tables. SetData finds the scene's
 * display row by its id and fills the entry from it through the other functions. IsOpened chooses
 * between two sets of swords and faces and can keep the title back, so it must be right before
 * SetData runs, and SetData must run again when it changes. Apart from that, one function lists
 * the scenes that contain no unreleased sword.
 */
#include "Scripts/Common/Memories/MemoryUtil.h"

#include "Engine/Core/Format.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneDisplayInfoMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::MEMORY;

// A missing row gives an empty name, so a gap in a table leaves a blank instead of failing.
std::string nameOf(const auto* inRow) { return inRow ? std::string(inRow->Name) : ""; }

std::string displayNameOf(int inSwordId)
{
    if (inSwordId == 0)
        return Terms::UNKNOWN_TEXT;
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    if (!sword || !sword->IsKiwame())
        return nameOf(sword);
    // The term is trimmed so that no blank of its own gets between it and the name.
    return nameOf(sword) + std::string(Strings::Trim(LocalizationKeys::SWORD::TYPE::ULTIMATE_2.Text()));
}

}

void MemoryUtil::SetData(MemoryItemData& ioEntry)
{
    const SceneDisplayInfoMaster* const info = SceneDisplayInfoMasterTable::GetData(ioEntry.SceneId);
    // Without a display row the entry keeps what it has, which is blank texts and no faces for a
    // new one.
    if (!info)
        return;

    // Faces and names come from separate lists of the row, so a sword can be named without its
    // face being shown, or the other way round.
    const std::span<const int> faces = ioEntry.IsOpened ? info->ImageAfter : info->ImageBefore;
    ioEntry.Title = GetTitleName(ioEntry, *info);
    ioEntry.SwordNames = CreateSwordText(ioEntry.IsOpened ? info->AppearAfter : info->AppearBefore);
    ioEntry.AddSwordNames = CreateSwordConditionText(info->AppearAdditional);
    ioEntry.Episode = GetEpisodeName(ioEntry.EpisodeId, *info);
    ioEntry.Field = GetFieldName(ioEntry.FieldId, *info);
    ioEntry.Condition = info->PlaceCondition;
    ioEntry.SwordIdList.assign(faces.begin(), faces.end());
}

std::string MemoryUtil::GetTitleName(const MemoryItemData& inEntry, const SceneDisplayInfoMaster& inInfo)
{
    // Both must hold for the title to be withheld; an opened scene shows it whatever HideTitle
    // says.
    if (!inEntry.IsOpened && inInfo.HideTitle)
        return Terms::UNKNOWN_TEXT;
    switch (inEntry.Type()) {
    case MemoryType::Nomal:
        return nameOf(SceneMasterTable::GetData(inEntry.SceneId));
    case MemoryType::Event:
        // Events are looked up by sheet and scene together, the other kinds by scene id alone.
        return nameOf(EventSceneDetailMasterTable::GetData(inEntry.EventSceneSheetId, inEntry.SceneId));
    case MemoryType::Story:
        return nameOf(StorySceneMasterTable::GetData(inEntry.SceneId));
    case MemoryType::ParallelPast:
        return nameOf(ParallelPastSceneDetailMasterTable::GetData(inEntry.SceneId));
    }
    // Reached only by a value outside the enum.
    return {};
}

std::string MemoryUtil::CreateSwordText(std::span<const int> inSwordIds)
{
    std::string names;
    for (const int id : inSwordIds)
        LocalizeStringUtil::AppendToList(names, displayNameOf(id));
    return names;
}

std::string MemoryUtil::CreateSwordConditionText(std::span<const int> inSwordIds)
{
    // No swords give an empty text rather than a sentence with a gap; the list row hides its line
    // by that.
    return inSwordIds.empty() ? "" : Format(Terms::CONDITIONS_MORE_NEED, CreateSwordText(inSwordIds));
}

std::string MemoryUtil::GetEpisodeName(int inEpisodeId, const SceneDisplayInfoMaster& inInfo)
{
    // The id decides, not the row's text: with 0 the general term is shown even if PlaceEpisode is
    // filled.
    return inEpisodeId == 0 ? Terms::NOT_SPECIFIED.Text() : std::string(inInfo.PlaceEpisode);
}

std::string MemoryUtil::GetFieldName(int inFieldId, const SceneDisplayInfoMaster& inInfo)
{
    return inFieldId == 0 ? Terms::NOT_SPECIFIED.Text() : std::string(inInfo.PlaceField);
}

std::vector<const SceneMaster*> MemoryUtil::GetExcludeUnreleasedSwordInSceneMasterList()
{
    std::set<int> unreleased;
    for (const SwordMaster* sword : SwordMasterTable::GetUnreleasedPlayerSword())
        unreleased.insert(sword->SwordId);

    std::vector<const SceneMaster*> scenes = SceneMasterTable::GetSortedSceneMasterList();
    // One unreleased sword is enough: a scene with swords 3 and 7 goes if only 7 is unreleased. A
    // scene without swords stays, and the rest keep their sorted order.
    std::erase_if(scenes, [&](const SceneMaster* scene) {
        return std::ranges::any_of(scene->SwordIds, [&](int id) { return unreleased.contains(id); });
    });
    return scenes;
}

}
