/*
 * Lists the pieces that a map of the parallel past can yield, and can hide those the player
 * already has. onInitialize reads the items from the map's master row, loads their icons, builds
 * one row for each, and ends with filter(false), which shows them all. From then on the toggle
 * calls filter, which switches the existing rows on and off instead of building them anew.
 * Ownership comes from the arguments' constant PieceItemDic, so it stays as it was when the popup
 * opened.
 */
#include "Scripts/Scenes/QuestTop/Popups/AvailableArtifactPiecePopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AvailableArtifactPieceInfoView, m_iconImage, m_nameText)
VIEW(AvailableArtifactPiecePopup, m_heading, m_onlyNotOwnedToggle, m_warningMessageGO, m_itemListGO,
     m_artifactPieceInfoPrefab)

namespace {

// The words for "piece" go to a line of their own.
std::string nameInTwoLines(int inItemId, int inItemType)
{
    // The break goes in front of the localized word, which itself stays. If that word were
    // "piece", then "Blade piece" would become "Blade ", a break and "piece". A name without the
    // word is left as it is.
    const std::string& piece = LocalizationKeys::SCENE::QUESTTOP::POPUP_ARTIFACT_PIECE_OF_ARTIFACT;
    return Strings::Replace(CommonItemManager::GetItemName(inItemId, inItemType), piece, "\n" + piece);
}

}

void AvailableArtifactPieceInfoView::Set(int inItemId, Ref<Sprite> inIcon, const std::string& inName)
{
    m_itemId = inItemId;
    m_iconImage->SetSprite(inIcon);
    m_nameText->SetText(inName);
}

void AvailableArtifactPiecePopup::onAwake()
{
    answer(m_onlyNotOwnedToggle->Changed(), &AvailableArtifactPiecePopup::filter);
}

Task<> AvailableArtifactPiecePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const auto* const era = ParallelPastEpisodeMasterTable::GetData(inArguments->EpisodeId);
    const auto* const map = ParallelPastFieldMasterTable::GetData(inArguments->EpisodeId, inArguments->FieldId);
    const ItemColumn::Items items = ItemColumn::ReadFrom(map);

    m_assetController->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    for (const ItemColumn::Param& item : items)
        AssetLoadControllerExtension::RegisterItemIconSprite(*m_assetController, item.item_id, item.item_type,
                                                             SizeCategory::L);
    // With no items nothing has been registered, so there is nothing to wait for.
    if (!items.empty())
        co_await m_assetController->Load(inToken);

    // Without a master row the name is left empty, but the id is still passed on.
    m_heading->SetEpisode(inArguments->EpisodeId, era ? era->Name : "");
    m_heading->SetField(inArguments->FieldId, map ? map->Name : "");
    for (const ItemColumn::Param& item : items)
        addRow(item.item_id, item.item_type);
    // This also settles a map without items: no row is shown, so the list is hidden and the
    // warning appears.
    filter(false);
}

void AvailableArtifactPiecePopup::addRow(int inItemId, int inItemType)
{
    const auto row = ObjectUtil::InstantiatePrefabToObject<AvailableArtifactPieceInfoView>(*m_artifactPieceInfoPrefab,
                                                                                           *m_itemListGO);
    row->Set(inItemId,
             AssetContainerExtension::GetItemIconSprite(*m_assetController, inItemId, inItemType, SizeCategory::L),
             nameInTwoLines(inItemId, inItemType));
    m_availableArtifactPieceInfoList.emplace_back(row);
}

bool AvailableArtifactPiecePopup::isOwned(int inItemId) const
{
    // The values are searched by consumable_id, and the dictionary's key is not relied on. The
    // first match decides: an entry with num 0 counts as not owned, just like an item that has no
    // entry.
    for (const auto& [key, item] : m_arguments->PieceItemDic) {
        if (item.consumable_id == inItemId)
            return item.num > 0;
    }
    return false;
}

void AvailableArtifactPiecePopup::filter(bool inIsOnlyNotOwned)
{
    // Take three rows, the first with num 2, the second with num 0 and the third without an entry.
    // With the filter on, the last two stay visible. If all three were owned, the list would give
    // way to the warning.
    bool isAnyShown = false;
    for (const Ref<AvailableArtifactPieceInfoView>& row : m_availableArtifactPieceInfoList) {
        const bool isShown = !inIsOnlyNotOwned || !isOwned(row->ItemId());
        row->GetGameObject().SetActive(isShown);
        isAnyShown |= isShown;
    }
    m_itemListGO->SetActive(isAnyShown);
    m_warningMessageGO->SetActive(!isAnyShown);
}

}
