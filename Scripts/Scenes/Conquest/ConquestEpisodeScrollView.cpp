/*
 * Turns the overview of the eras into a list with one selected entry. episodeIds sets the order,
 * limited eras first, and the selection is an index into it. UpdateResponseData, SetAssetLoad, the
 * loading and InitializeScrollview must follow in this order, because each entry takes its picture
 * and season icon when it is made. Taps and arrows both end in select, which marks the entry,
 * refreshes list and arrows, and announces the choice.
 */
#include "Scripts/Scenes/Conquest/ConquestEpisodeScrollView.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestMasterTable.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemView.h"

namespace Morvek {

VIEW(ConquestEpisodeScrollViewItem, EpisodeView)
VIEW(ConquestEpisodeScrollView, m_leftButton, m_rightButton)

// ---- The entries.

void ConquestEpisodeScrollView::UpdateResponseData(ConquestOverview inOverview)
{
    m_overview = std::move(inOverview);
    // The count serves as a limit for indexes, so the open eras must stand at the front of the
    // list. One limited era and usual eras 1 to 3 open give 4, and the arrows reach index 3.
    m_maxClickableEpisode = int(std::ranges::count_if(episodeIds(), [this](int id) { return isOpen(id); }));
    if (m_itemList.empty())
        return;
    // The entries are changed in place, so the cells and the selection keep referring to the same
    // objects.
    for (const Shared<EpisodeItemData>& entry : m_itemList) {
        entry->UpdateEpisodeUnlockStatus(isOpen(entry->EpisodeId));
        entry->UpdateSeason(seasonIconOf(entry->EpisodeId) != nullptr);
    }
    UpdateScrollview();
    updateArrows();
}

std::vector<int> ConquestEpisodeScrollView::episodeIds() const
{
    std::vector<int> ids;
    for (const auto& [id, fields] : m_overview.Limited)
        ids.push_back(id);
    for (const ConquestMaster& row : ConquestMasterTable::GetAllData()) {
        // Limited eras come from the overview alone; one that it does not list is left out even if
        // the table has a row for it.
        if (!ConquestPlaces::IsLimited(row.ConquestId))
            ids.push_back(row.ConquestId);
    }
    return ids;
}

bool ConquestEpisodeScrollView::isOpen(int inEpisodeId) const
{
    // A limited era is open by being listed, whatever its id. For the others the id decides: with
    // 3 as the last open era, 3 is open and 4 is not.
    return m_overview.Limited.Find(inEpisodeId) || inEpisodeId <= m_overview.LastOpenEpisode();
}

// Of several, the first.
Sprite* ConquestEpisodeScrollView::seasonIconOf(int inEpisodeId) const
{
    for (const auto& reward : m_overview.SeasonRewards) {
        if (ConquestPlaces::GetCurrentEpisodeFromField(reward.field_id) == inEpisodeId)
            return CommonItemManager::Instance()->GetItemSprite(reward.item_id, reward.item_type, SizeCategory::M);
    }
    return nullptr;
}

void ConquestEpisodeScrollView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    for (const int id : episodeIds()) {
        // Era 12 gives Field/##/EpisodeThum12 if it is limited and Field/Past/EpisodeThum12 if
        // not, before the placeholder is replaced.
        const std::string path = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
            Format("Field/{}/EpisodeThum{}", m_overview.Limited.Find(id) ? "##" : "Past", id));
        // The index operator creates the era's slot, and a std::map keeps references to its
        // elements valid while further eras are added.
        ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleIconPath(path, AssetPathUtil::TypeEnum::png),
                                 m_pictures[id]);
    }
}

Shared<EpisodeItemData> ConquestEpisodeScrollView::makeEntry(int inEpisodeId)
{
    const bool isLimited = m_overview.Limited.Find(inEpisodeId);
    // A limited era is not looked up, so its name stays empty, as it does when the row is not
    // found.
    const ConquestMaster* const row = isLimited ? nullptr : ConquestMasterTable::GetData(inEpisodeId);
    return Make<EpisodeItemData>(inEpisodeId, row ? MorvekSpecifics::TextCutOutMemoryOf(row->Name) : "",
                                 m_pictures[inEpisodeId], seasonIconOf(inEpisodeId), isOpen(inEpisodeId), isLimited,
                                 "");
}

// ---- The list.

void ConquestEpisodeScrollView::InitializeScrollview()
{
    // The entries must exist before the items are added, since onItemUpdated reads them by slot.
    // They are appended without clearing, so this is meant to run once.
    for (const int id : episodeIds())
        m_itemList.push_back(makeEntry(id));
    AbstractScrollview::InitializeScrollview();
    createPoolingObjects<ConquestEpisodeScrollViewItem>();
    addAllItems(int(m_itemList.size()));
    answer(m_leftButton, [this] { step(-1); });
    answer(m_rightButton, [this] { step(1); });
    // Needs at least one era, as the access by index throws on an empty list.
    select(0);
}

void ConquestEpisodeScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    answer(dynamic_cast<ConquestEpisodeScrollViewItem&>(inItem).EpisodeView->OnPressSelectEpisodeObservable(),
           [this](const Shared<EpisodeItemData>& entry) {
               // The index is looked up from the reported entry, because a pooled cell can show
               // different entries over time.
               select(int(std::ranges::find(m_itemList, entry) - m_itemList.begin()));
           });
}

void ConquestEpisodeScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    dynamic_cast<ConquestEpisodeScrollViewItem&>(inItem).EpisodeView->UpdateData(m_itemList.at(size_t(inSlot)));
}

void ConquestEpisodeScrollView::select(int inIndex)
{
    m_currentSelectedEpisode = inIndex;
    const Shared<EpisodeItemData> selected = m_itemList.at(size_t(inIndex));
    for (const Shared<EpisodeItemData>& entry : m_itemList)
        entry->SetSelection(entry == selected);
    UpdateScrollview();
    updateArrows();
    m_onPressSelectEpisodeSubject.Send(selected);
}

void ConquestEpisodeScrollView::step(int inDirection)
{
    // There is no range check here: the range is kept by updateArrows, which disables the arrow
    // that would lead out of it.
    select(m_currentSelectedEpisode + inDirection);
    GoToSlot(m_currentSelectedEpisode);
}

void ConquestEpisodeScrollView::updateArrows()
{
    m_leftButton->SetInteractable(m_currentSelectedEpisode > 0);
    // With 4 reachable eras the right arrow is disabled at index 3.
    m_rightButton->SetInteractable(m_currentSelectedEpisode < m_maxClickableEpisode - 1);
}

}
