#include "Scripts/Common/Memories/MemoryScrollViewContent.h"

#include "Scripts/Common/PlayerState/Swords/SwordData.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"

namespace Morvek {

VIEW(MemoryScrollView)
VIEW(MemoryScrollViewContent, m_scrollView)

void MemoryScrollViewContent::Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer)
{
    m_atlasLoader.emplace();
    m_atlasLoader->Initialize(std::move(inLoadedAssetContainer));
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<MemoryScrollViewItem>& row) {
        row->Initialize();
        answer(row->OnSelectObservable(), [this](int sceneId) { m_onSelectSubject.Send(sceneId); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this](const Ref<MemoryScrollViewItem>& row) { refresh(*row); });
    m_scrollView->InitializeScrollview();
}

void MemoryScrollViewContent::SetItems(std::vector<MemoryItemData> inEntries)
{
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
    if (!m_atlasLoader || size_t(ioRow.ItemIndex()) >= m_entries.size())
        return;
    const MemoryItemData& entry = m_entries[size_t(ioRow.ItemIndex())];
    std::vector<MemorySwordIcon::SwordIcon> icons;
    for (const int swordId : entry.SwordIdList)
        icons.push_back(loadIcon(swordId));
    ioRow.Set(entry, icons);
}

MemorySwordIcon::SwordIcon MemoryScrollViewContent::loadIcon(int inSwordId)
{
    const auto load = [this](const std::string& atlas, const std::string& sprite) {
        return m_atlasLoader->Load(atlas, sprite, AsyncTaskController::TaskPriority::High);
    };
    const std::string frames = AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::Portrait::ICON_ATLAS_PATH,
                                                                       AssetPathUtil::TypeEnum::spriteatlas);
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    return {.IconHandler = load(SwordData::GetPortraitPath(inSwordId), AssetPathUtil::toPadLeft(inSwordId)),
            .BackgroundHandler = load(frames, "rarity_bg" + AssetPathUtil::toPadLeft(sword ? sword->Rarity : 1, 2)),
            .KiwameHandler = sword && sword->IsKiwame() ? load(frames, "Chara_Kiwame") : nullptr};
}

}
