/*
 * Prepares the texts and amounts that the purchase result popup shows. A table ties certain item
 * ids to a limit of the player, and IncreaseSlotData uses it to note the limit before the purchase
 * and, once the reply is there, how far it has grown. PurchaseResultPopupArguments wraps this for
 * goods in general, so it has to be made before paying and updated afterwards.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseResultPopupArguments.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::POPUP::PURCHASE;
namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

// Member pointers let one piece of code read any limit: "before" from the player's data, "after"
// from the server's reply.
struct SlotKind {
    int itemId;
    IncreaseSlotType type;
    int PlayerData::* before;
    int IUserParam::* after;
    TermKey unit;
    std::optional<TermKey> held; // what a holding limit is for; none for slots
    TermKey description;
};

constexpr SlotKind SLOT_KINDS[] {
    {10, IncreaseSlotType::Sword, &PlayerData::MaxSword, &IUserParam::max_sword, CommonTerms::UNIT_SWORD,
     LocalizationKeys::SWORD::COMMON::TITLE_SWORD, Terms::RESULT_DESCRIPTION_INCREASESLOT_SWORD},
    {11, IncreaseSlotType::Forge, &PlayerData::ForgeSlot, &IUserParam::forge_slot, CommonTerms::UNIT_SLOT_FORGE,
     std::nullopt, Terms::RESULT_DESCRIPTION_INCREASESLOT_FORGE},
    {12, IncreaseSlotType::Repair, &PlayerData::RepairSlot, &IUserParam::repair_slot, CommonTerms::UNIT_SLOT_REPAIR,
     std::nullopt, Terms::RESULT_DESCRIPTION_INCREASESLOT_REPAIR},
    {16, IncreaseSlotType::Produce, &PlayerData::MaxEquip, &IUserParam::max_equip, CommonTerms::UNIT,
     CommonTerms::PRODUCE, Terms::RESULT_DESCRIPTION_INCREASESLOT_PRODUCE},
    {3009, IncreaseSlotType::Artifact, &PlayerData::MaxArtifact, &IUserParam::max_artifact, CommonTerms::UNIT,
     CommonTerms::ARTIFACT, Terms::RESULT_DESCRIPTION_INCREASESLOT_ARTIFACT},
};

}

// An id outside the table leaves Type at None and m_afterField null, which marks goods that raise
// no limit.
IncreaseSlotData::IncreaseSlotData(int inItemId)
{
    const auto kind = Find(SLOT_KINDS, inItemId, &SlotKind::itemId);
    if (!kind)
        return;
    Type = kind->type;
    Title = kind->held ? StringExtensions::ToFormat(Terms::TITLE_INCREASESLOT_FORMAT, kind->held->Text())
                       : CommonTerms::INCREASESLOT.Text();
    Description = kind->description.Text();
    m_before = PlayerData::Current().*kind->before;
    m_afterField = kind->after;
    Unit = LocalizeStringUtil::ParseTags(kind->unit.Text(), {m_before}); // a unit may have a plural
}

// The second amount is the growth, not the new limit: 50 before and 60 in the reply give 50 and
// 10. Without a matched item nothing is set.
void IncreaseSlotData::UpdateAfterData(const IUserParam& inResponse)
{
    if (m_afterField)
        BeforeAfterAmountData.emplace(m_before, inResponse.*m_afterField - m_before, true, Unit);
}

// Description reads the member Goods, as inGoods has been moved from; this relies on Goods being
// declared before it.
PurchaseResultPopupArguments::PurchaseResultPopupArguments(GoodsData inGoods)
    : Goods(std::move(inGoods)), Title(Terms::TITLE_PURCHASE.Text()), Description(Goods.PurchaseCompleteMessage)
{
    if (Description.empty())
        Description = StringExtensions::ToFormat(Terms::DESCRIPTION_PURCHASED, Goods.Name);
    // The qualified name is needed because the member IncreaseSlotData hides the type inside this
    // struct.
    if (const Morvek::IncreaseSlotData slots(Goods.ItemId); slots.Type != IncreaseSlotType::None) {
        Type = ResultType::IncreaseSlot;
        Title = slots.Title;
        IncreaseSlotData = slots;
    }
}

// IncreaseSlotData stays empty here whatever the item is, so UpdateData changes nothing.
PurchaseResultPopupArguments::PurchaseResultPopupArguments(GoodsData inGoods, std::string inDescription)
    : Goods(std::move(inGoods)), Description(std::move(inDescription)), Type(ResultType::Special)
{
}

void PurchaseResultPopupArguments::UpdateData(const IUserParam& inResponse)
{
    if (IncreaseSlotData)
        IncreaseSlotData->UpdateAfterData(inResponse);
}

}
