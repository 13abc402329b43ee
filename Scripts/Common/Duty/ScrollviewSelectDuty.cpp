/*
 * Offers the swords that can fill one duty slot. SetSelectSwordData takes the slot and the whole
 * assignment, finds the partner and its talks, and sortData then filters and orders the party. The
 * rows are filled from the resulting list, and a sword that shares a talk with the partner shows
 * the partner's icon. These icons come from atlases queued in SetAssetLoad, so they have to be
 * loaded before such rows are drawn.
 */
#include "Scripts/Common/Duty/ScrollviewSelectDuty.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordLists/ScrollviewSelectDutyItem.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Morvek {

VIEW(ScrollviewSelectDuty, m_specialDutyToggle)

bool ScrollviewSelectDuty::SelectSwordData::IsSpecialDuty(const SwordBaseData& inSword) const
{
    // The rows were fetched for the partner, so finding the sword on either side is enough.
    // Without a partner the list is empty and the answer is false; showPartner relies on that.
    return std::ranges::any_of(DutyTalkMasterList, [&](const DutyTalkMaster* talk) {
        return talk->LeftSwordId == inSword.SwordId || talk->RightSwordId == inSword.SwordId;
    });
}

void ScrollviewSelectDuty::awake()
{
    ScrollviewSwordSort::awake();
    // Restored without notifying and before the subscription, so loading the saved choice neither
    // sorts nor saves.
    m_specialDutyToggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::DUTY_SPECIAL_ICON_TOGGLE, false));
    answer(m_specialDutyToggle->Changed(), [this](bool isOn) {
        sortData();
        SaveUtill::SetBoolean(PlayerPrefsKeyData::DUTY_SPECIAL_ICON_TOGGLE, isOn);
    });
}

void ScrollviewSelectDuty::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ScrollviewSwordSort::SetAssetLoad(ioAssetList);
    SpecialDutyIconAssetLoad(ioAssetList);
}

void ScrollviewSelectDuty::SpecialDutyIconAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Grouped by path, so an atlas shared by several swords is requested once. The set drops
    // second copies of a sword.
    std::map<std::string, std::set<int>> swordIdsByAtlas;
    for (const SwordPtr& sword : swordPartyData().SwordList)
        swordIdsByAtlas[SwordData::GetPortraitPath(sword->SwordId)].insert(sword->SwordId);

    for (const auto& [path, swordIds] : swordIdsByAtlas) {
        // The ids are captured by value because the map is gone when the atlas arrives. The list
        // may be gone too, hence the test.
        ioAssetList.emplace_back(path, [self = Ref(this), swordIds](SpriteAtlas* atlas) {
            if (!self || !atlas)
                return;
            for (const int swordId : swordIds)
                self->m_specialDutySwordIconDic[swordId] = atlas->Find(SwordData::GetStringId(swordId));
        });
    }
    ioAssetList.emplace_back(CommonAssets::AtlasPath(AssetData::Common::Portrait::ICON_ATLAS_PATH),
                             m_portraitIconAtlas);
}

void ScrollviewSelectDuty::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    // The casts in onItemInitialized and onItemUpdated depend on this row type; another would
    // throw std::bad_cast.
    createPoolingObjects<ScrollviewSelectDutyItem>();
    setupSort();
    initializeSort();
}

void ScrollviewSelectDuty::SetSelectSwordData(DutyConstants::SlotType inSlot, const SerialIds& inAssignment)
{
    // Built from scratch, so partner and talks of the slot chosen before can't linger.
    SelectSwordData data {.DutyType = DutyConstants::DutyOf(inSlot), .AllSwordIdList = inAssignment};
    // Slots pair up as 0-1, 2-3 and 4-5, and flipping the lowest bit gives the other one: 3 ^ 1 =
    // 2, 4 ^ 1 = 5. The Default type is kept out of this indexing.
    if (data.DutyType != DutyConstants::DutyType::Default)
        data.Partner = swordPartyData().GetSwordBySerialId(inAssignment[size_t(inSlot) ^ 1]);
    if (data.Partner)
        data.DutyTalkMasterList = DutyTalkMasterTable::GetTalkList(int(data.DutyType), data.Partner->SwordId);
    m_selectSwordData = std::move(data);
    sortData();
}

void ScrollviewSelectDuty::sortData()
{
    // Collected by BaseId, so one assigned form rules out the others. The sword now in this slot
    // is left out as well, since the assignment covers all six slots.
    std::set<int> assignedBaseIds;
    for (const int serialId : m_selectSwordData.AllSwordIdList) {
        if (const SwordPtr sword = swordPartyData().GetSwordBySerialId(serialId))
            assignedBaseIds.insert(sword->BaseId);
    }
    // Without a partner no sword is special, and the filter would empty the list; the toggle is
    // ignored then.
    const bool isSpecialOnly = m_specialDutyToggle->IsOn() && m_selectSwordData.Partner;

    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    std::erase_if(m_swordSortedList, [&](const SwordPtr& sword) {
        return assignedBaseIds.contains(sword->BaseId) || (isSpecialOnly && !m_selectSwordData.IsSpecialDuty(*sword));
    });
    // Called last, so the base class finds the filtered list.
    ScrollviewSwordSort::sortData();
}

// ---- Rows.

void ScrollviewSelectDuty::onItemInitialized(AbstractScrollviewItem& inItem)
{
    ScrollviewSwordSort::onItemInitialized(inItem);
    auto& row = dynamic_cast<ScrollviewSelectDutyItem&>(inItem);
    row.InitializeButtons();
    // Kept for SetParameterHightlight, which goes through the rows later.
    m_itemList.push_back(&row);
    // Passes the presses of the rows on through one subject, so a listener subscribes once for the
    // whole list.
    answer(row.OnPressSelectButtonObservable(), [this](int serialId) { m_onPressSelectButtonSubject.Send(serialId); });
}

void ScrollviewSelectDuty::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    auto& row = dynamic_cast<ScrollviewSelectDutyItem&>(inItem);
    const SwordPtr& sword = m_swordSortedList.at(size_t(inSlot));
    // Rows are reused for other swords, so the icon has to be released when it doesn't apply.
    if (m_selectSwordData.IsSpecialDuty(*sword))
        showPartner(row);
    else
        row.ReleaseSpecialDutyIcon();
    showSword(row, sword);
}

void ScrollviewSelectDuty::showPartner(ScrollviewSelectDutyItem& ioRow)
{
    const SwordBaseData& partner = *m_selectSwordData.Partner;
    // The icon shows the partner, not the row's own sword. Its rarity is written with two digits,
    // so 3 becomes "03" in the background's name. An icon that has not been loaded is passed on
    // empty.
    ioRow.SetSpecialDutyIcon(
        m_specialDutySwordIconDic[partner.SwordId],
        m_portraitIconAtlas->Find(Format(DutyConstants::RARITY_BG_PATH, Format("{:02}", partner.Rarity))),
        partner.MasterIsKiwame ? m_portraitIconAtlas->Find(DutyConstants::CHARA_KIWAME_PATH) : nullptr);
}

void ScrollviewSelectDuty::SetParameterHightlight()
{
    // Uses the stored duty type and the rows made so far, so it belongs after SetSelectSwordData.
    for (const Ref<ScrollviewSelectDutyItem>& row : m_itemList)
        row->GetSwordHelper().StatusSwordView->SetDutyParameterHighlight(m_selectSwordData.DutyType);
}

}
