/*
 * Keeps a record for each destination of the open eras and shows one era's on the cards.
 * InitializeField builds the records from the overview, and UpdateEpisodeId picks those of an era
 * into m_shownFields, where the index is that of the card. A press and UpdateEpisodeId both end in
 * select, which frames a card, fills the texts and announces the destination. The icons are
 * fetched while the records are built, so they must be loaded before InitializeField.
 */
#include "Scripts/Scenes/Conquest/ConquestFieldView.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestRewardMasterTable.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemView.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(ConquestFieldView, m_fieldItemViewArray, m_descriptionText, m_statusText, m_limitText)

static Sprite* iconOf(int inItemId, int inItemType)
{
    return CommonItemManager::Instance()->GetItemSprite(inItemId, inItemType, SizeCategory::M);
}

static ConquestFieldItemData::Sprites iconsOf(const ConquestRewardMasterTable::Rows& inRewards)
{
    ConquestFieldItemData::Sprites icons;
    for (const ConquestRewardMaster* const reward : inRewards)
        icons.push_back(iconOf(reward->ItemId, reward->ItemType));
    return icons;
}

void ConquestFieldView::awake()
{
    for (size_t card = 0; card < m_fieldItemViewArray.size(); ++card) {
        // The handler captures the card's index, not its destination, so it stays right when
        // another era is shown.
        answer(m_fieldItemViewArray[card]->OnPressObservable(), [this, card] { select(card); });
        answer(m_fieldItemViewArray[card]->UpdateRemainTimeObservable(),
               [this](int fieldId) { m_updateRemainTimeSubject.Send(fieldId); });
    }
}

void ConquestFieldView::SetAssetLoad(std::vector<Asset>& ioAssetList) const
{
    CommonItemManager& items = *CommonItemManager::Instance();
    for (const ConquestRewardMaster* const reward : ConquestRewardMasterTable::GetAllDropItemAsItem())
        items.AddCommonItemBundles(ioAssetList, reward->ItemId, reward->ItemType, SizeCategory::M);
    // The season's rewards come from the overview, so UpdateResponseData must have run before.
    items.AddRewardBundles(ioAssetList, m_overview.SeasonRewards, SizeCategory::M);
}

// ---- The destinations.

void ConquestFieldView::InitializeField()
{
    // New records are made each time; the cards hold the old ones until UpdateEpisodeId runs.
    m_fieldItemList.clear();
    for (const auto& [episodeId, fields] : m_overview.Limited) {
        int position = 0;
        for (const auto& [fieldId, state] : fields) {
            // Incremented before use, so the first destination of each limited era has position 1.
            ConquestFieldItemData& field = addField(episodeId, fieldId, ++position);
            field.IsUnlocked = state.is_active;
            field.IsCleared = state.is_clear;
            field.IsLimited = true;
        }
    }
    // Covers whole eras, including destinations that are still closed, so the last open era can
    // fill its cards. With 3 open eras of 4 destinations, ids 1 to 12 are added.
    for (int fieldId = 1; fieldId <= m_overview.LastOpenEpisode() * ConquestPlaces::NUM_FIELD; ++fieldId)
        addUsualField(fieldId);
}

ConquestFieldItemData& ConquestFieldView::addField(int inEpisodeId, int inFieldId, int inPosition)
{
    // Refers to the record itself and not to the list's element, so it stays valid when the list
    // grows.
    ConquestFieldItemData& field =
        *m_fieldItemList.emplace_back(Make<ConquestFieldItemData>(inEpisodeId, inFieldId, inPosition));
    field.OnConquestParty = m_overview.PartyAt(inFieldId);
    return field;
}

void ConquestFieldView::addUsualField(int inFieldId)
{
    ConquestFieldItemData& field = addField(ConquestPlaces::GetCurrentEpisodeFromField(inFieldId), inFieldId,
                                            ConquestPlaces::PositionOf(inFieldId));
    field.IsUnlocked = inFieldId <= m_overview.LastOpenField;
    // The last open destination is the one not yet cleared. If it is 6, then 1 to 5 are open and
    // cleared, 6 is open only, and 7 is closed.
    field.IsCleared = inFieldId < m_overview.LastOpenField;
    field.ItemNormalSpriteList = iconsOf(ConquestRewardMasterTable::GetNormalItemData(inFieldId));
    field.ItemHugeSpriteList = iconsOf(ConquestRewardMasterTable::GetHugeItemData(inFieldId));
    for (const auto& reward : m_overview.SeasonRewards) {
        if (reward.field_id == inFieldId)
            field.ItemSeasonSpriteList.push_back(iconOf(reward.item_id, reward.item_type));
    }
}

// ---- Showing and selecting.

void ConquestFieldView::UpdateSummaryResponse(int inCurrentFieldId)
{
    InitializeField();
    // Shows the same era again with the new records, so an era must have been chosen by
    // UpdateEpisodeId before.
    UpdateEpisodeId(m_currentEpisodeId, inCurrentFieldId);
}

void ConquestFieldView::UpdateEpisodeId(int inEpisodeId, int inCurrentFieldId)
{
    m_currentEpisodeId = inEpisodeId;
    m_shownFields = m_fieldItemList;
    // Erasing keeps the order of the rest, so the cards follow the era's order.
    std::erase_if(m_shownFields, [&](const Field& field) { return field->EpisodeId != inEpisodeId; });

    // The first card stays selected when no destination of the era has the given id.
    size_t selected = 0;
    for (size_t card = 0; card < m_fieldItemViewArray.size(); ++card) {
        // Each card needs a destination; an era with fewer than there are cards makes this throw.
        m_fieldItemViewArray[card]->UpdateData(m_shownFields.at(card));
        if (m_shownFields[card]->FieldId == inCurrentFieldId)
            selected = card;
    }
    m_limitText->SetActive(m_overview.Limited.Find(inEpisodeId) != nullptr);
    // Comes after the cards have their data, which SetSelectFrame reads.
    select(selected);
}

void ConquestFieldView::select(size_t inCard)
{
    for (size_t card = 0; card < m_fieldItemViewArray.size(); ++card)
        m_fieldItemViewArray[card]->SetSelectFrame(card == inCard);

    namespace Terms = LocalizationKeys::SCENE::CONQUEST;
    // A copy of the pointer keeps the record alive while it is announced, even if a receiver
    // rebuilds the lists.
    const Field field = m_shownFields.at(inCard);
    m_descriptionText->SetText(field->FieldDescription);
    m_statusText->SetText(field->OnConquestParty ? Terms::STATUS_DURING : Terms::STATUS_BEFORE);
    m_onPressSelectFieldSubject.Send(field);
}

}
