/*
 * Fills the rows of a scroll view with story scenes and passes on which one is selected. SetItems
 * stores the entries and gives the list only their number; refresh then fills a row by its index
 * when the list asks for it. After Dispose there is no atlas loader, and refresh leaves the rows
 * alone.
 */
#include "Scripts/Common/Memories/MemoryScrollViewContent.h"

namespace Morvek {

VIEW(MemoryScrollView)
VIEW(MemoryScrollViewContent, m_scrollView)

void MemoryScrollViewContent::Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer)
{
    m_atlasLoader.emplace();
    m_atlasLoader->Initialize(std::move(inLoadedAssetContainer));
    // Subscribed once per row object, not per refresh, as a row shows many scenes in turn.
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<MemoryScrollViewItem>& row) {
        row->Initialize();
        answer(row->OnSelectObservable(), [this](int sceneId) { m_onSelectSubject.Send(sceneId); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this](const Ref<MemoryScrollViewItem>& row) { refresh(*row); });
    // Comes last, so that rows made during it already meet the handlers above.
    m_scrollView->InitializeScrollview();
}

void MemoryScrollViewContent::SetItems(std::vector<MemoryItemData> inEntries)
{
    // Stored before the count is set, so that a row refreshed by that call reads the new entries.
    m_entries = std::move(inEntries);
    m_scrollView->SetItemCount(int(m_entries.size()));
}

void MemoryScrollViewContent::Dispose()
{
    if (m_atlasLoader)
        m_atlasLoader->Dispose();
    m_atlasLoader.reset();
}

void MemoryScrollViewContent::refresh(MemoryScrollViewItem& ioRow)
{
    // A negative index becomes a huge size_t, so this one comparison turns it away too.
    if (!m_atlasLoader || size_t(ioRow.ItemIndex()) >= m_entries.size())
        return;
    const MemoryItemData& entry = m_entries[size_t(ioRow.ItemIndex())];
    std::vector<MemorySwordIcon::SwordIcon> icons;
    for (const int swordId : entry.SwordIdList)
        icons.push_back(MemorySwordIcon::Load(*m_atlasLoader, swordId));
    ioRow.Set(entry, icons);
}

}
