/*
 * Fills one row of the scene list and the sword icons in it. MemorySwordIcon::Load requests an
 * icon's sprites from a shared loader and returns handlers, which Set then gives to the images of
 * a newly made icon. The row's Set is called again for each scene the row comes to show, so it has
 * to switch parts off as well as on. The select button sends the scene id that Set stored last.
 */
#include "Scripts/Common/Memories/MemoryScrollViewItem.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(MemorySwordIcon, m_iconImage, m_backgroundImage, m_kiwameImage)
VIEW(MemoryScrollViewItem, m_numberText, m_titleText, m_nameText, m_swordConditionText, m_information, m_episode,
     m_episodeText, m_episodeNumberText, m_region, m_regionTitleText, m_regionText, m_regionNumberText, m_condition,
     m_conditionText, m_iconList, m_swordIconPrefab, m_selectButton, m_mask)

namespace {

// An id of 0 means no particular place, so its number is hidden.
void showNumber(Text& outText, int inId)
{
    outText.SetText(NumeralText(inId));
    outText.GetGameObject().SetActive(inId != 0);
}

}

MemorySwordIcon::SwordIcon MemorySwordIcon::Load(AsyncAtlasLoadController& ioLoader, int inSwordId)
{
    const auto load = [&ioLoader](const std::string& atlas, const std::string& sprite) {
        return ioLoader.Load(atlas, sprite, AsyncTaskController::TaskPriority::High);
    };
    const std::string frames = AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::Portrait::ICON_ATLAS_PATH,
                                                                       AssetPathUtil::TypeEnum::spriteatlas);
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    // A sword without master data gets the background of rarity 1 and no third sprite.
    return {.IconHandler = load(SwordData::GetPortraitPath(inSwordId), AssetPathUtil::toPadLeft(inSwordId)),
            .BackgroundHandler = load(frames, "rarity_bg" + AssetPathUtil::toPadLeft(sword ? sword->Rarity : 1, 2)),
            .KiwameHandler = sword && sword->IsKiwame() ? load(frames, "Chara_Kiwame") : nullptr};
}

void MemorySwordIcon::Set(const SwordIcon& inIcon)
{
    m_iconImage->Set(inIcon.IconHandler, AsyncImage::WaitDisplayType::Gray);
    m_backgroundImage->Set(inIcon.BackgroundHandler, AsyncImage::WaitDisplayType::Gray);
    // A null handler hides the image and isn't passed on to it.
    m_kiwameImage->GetGameObject().SetActive(bool(inIcon.KiwameHandler));
    if (inIcon.KiwameHandler)
        m_kiwameImage->Set(inIcon.KiwameHandler, AsyncImage::WaitDisplayType::Hide);
}

void MemoryScrollViewItem::Initialize()
{
    // The id is read when the button is pressed, not now, so one subscription serves the row for
    // all scenes it shows.
    answer(m_selectButton, [this] { m_onSelectSubject.Send(m_sceneId); });
}

void MemoryScrollViewItem::Set(const MemoryItemData& inEntry, const std::vector<MemorySwordIcon::SwordIcon>& inIcons)
{
    m_sceneId = inEntry.SceneId;
    m_numberText->SetText(std::to_string(inEntry.OrderNumber));
    m_titleText->SetText(inEntry.Title);
    m_nameText->SetText(inEntry.SwordNames);
    m_swordConditionText->SetText(inEntry.AddSwordNames);
    // Set in both directions, because the row may have shown a scene with another need before.
    m_swordConditionText->GetGameObject().SetActive(!inEntry.AddSwordNames.empty());

    // Alpha 0 hides the block while its object stays active. The texts inside are then left as
    // they were, unseen, until a scene with a description comes.
    m_information->SetAlpha(inEntry.IsDescriptionVisible ? 1 : 0);
    if (inEntry.IsDescriptionVisible) {
        showEpisode(inEntry);
        showRegion(inEntry);
        m_conditionText->SetText(inEntry.Condition);
        m_condition->SetActive(!inEntry.Condition.empty());
    }
    showIcons(inIcons);
    m_mask->SetActive(!inEntry.IsOpened);
    m_selectButton->GetGameObject().SetActive(inEntry.IsSelectable);
}

void MemoryScrollViewItem::showEpisode(const MemoryItemData& inEntry)
{
    // Type looks at the event sheet first: a scene with a sheet id above 0 counts as Event
    // whatever its scene id, so its episode is hidden.
    m_episode->SetActive(inEntry.Type() == MemoryType::Nomal);
    m_episodeText->SetText(inEntry.Episode);
    showNumber(*m_episodeNumberText, inEntry.EpisodeId);
}

void MemoryScrollViewItem::showRegion(const MemoryItemData& inEntry)
{
    // Nomal, Event and Story scenes show the region, Nomal under one heading and the other two
    // under another. ParallelPast gets its texts set too, but they stay hidden.
    m_region->SetActive(inEntry.Type() != MemoryType::ParallelPast);
    m_regionTitleText->SetText(inEntry.Type() == MemoryType::Nomal ? LocalizationKeys::COMMON::TEXT::QUEST_AREA
                                                                   : LocalizationKeys::SCENE::MEMORY::LOCATION);
    m_regionText->SetText(inEntry.Field);
    showNumber(*m_regionNumberText, inEntry.FieldId);
}

void MemoryScrollViewItem::showIcons(const std::vector<MemorySwordIcon::SwordIcon>& inIcons)
{
    // Walks over a copy of the child list, since destroying a child at once would change the list
    // during the loop.
    for (GameObject* const old : std::vector(m_iconList->Children()))
        DestroyNow(old);
    // Icons are made anew, so their number and order follow inIcons; an empty vector leaves the
    // row without faces.
    for (const MemorySwordIcon::SwordIcon& icon : inIcons)
        ObjectUtil::InstantiatePrefabToObject<MemorySwordIcon>(*m_swordIconPrefab, *m_iconList, false)->Set(icon);
}

}
