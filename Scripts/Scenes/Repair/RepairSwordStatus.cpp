/*
 * Works out what a repair takes and shows it beside what the player holds. The time comes from the
 * sword's level, its damage and the rate of its type; the costs come ready in the entry, and
 * campaigns can lower both. SetRepairInfo and CanPay share the same two helpers for costs and
 * holdings, so the display and the check can't disagree.
 */
#include "Scripts/Scenes/Repair/RepairSwordStatus.h"

#include "Engine/Core/Strings.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(RepairSwordStatus, m_repairTimeOffGO, m_repairTimeOnGO, m_repairTimeText, m_costTextArray,
     m_resourceBeforeAfterAmountArray, m_helpBillItemAmount, m_helpBillItemBeforeAmountText)

namespace {

using Amounts = std::array<int, 4>;

// Added once for a repair, however large the damage.
constexpr float PREPARATION_SECONDS = 30;

// The seconds that one point of damage takes are base + perLevel * level.
struct LevelBand {
    // lastLevel still belongs to the band.
    int lastLevel, base, perLevel;
};
// Sorted by lastLevel for the binary search; the INT_MAX band at the end makes sure that one is
// found for every level.
constexpr LevelBand LEVEL_BANDS[] {{11, 0, 10},  {14, 60, 5},   {19, 70, 5},      {26, 80, 5},
                                   {35, 90, 5},  {46, 100, 5},  {59, 110, 5},     {74, 120, 5},
                                   {91, 130, 5}, {100, 140, 5}, {INT_MAX, 150, 5}};

// The table holds the rate as text. A missing sword or type, or text that isn't a number, gives 0,
// which leaves only the preparation time in the estimate.
float repairRateOf(int inSwordId)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    const SwordTypeMaster* const type = sword ? SwordTypeMasterTable::GetData(sword->TypeReal) : nullptr;
    return type ? Strings::ToFloat(type->RepairRate).value_or(0) : 0;
}

Amounts costsOf(const RepairSwordStatus::Entry& inSword, RepairCampaigns inCampaigns)
{
    if (inCampaigns.IsResourcesZero)
        return {};
    return {inSword.care_charcoal, inSword.care_steel, inSword.care_coolant, inSword.care_file};
}

// In the same order as costsOf, since the two arrays are compared and shown index by index.
Amounts heldResources()
{
    const PlayerData& player = PlayerData::Current();
    return {player.charcoal, player.steel, player.coolant, player.file};
}

}

// At level 20 with 10 damage and a rate of 1, the band ending at 26 gives 80 + 5 * 20 = 180
// seconds a point, so 1800 + 30 = 1830 seconds, or 915 at half time. No damage takes no time, not
// even the preparation.
int RepairSwordStatus::EstimateSeconds(int inLevel, int inDamage, float inRate, RepairCampaigns inCampaigns)
{
    if (inDamage < 1 || inCampaigns.IsTimeZero)
        return 0;
    // The first band whose lastLevel isn't below the level: 11 falls in the first one, 12 in the
    // second.
    const LevelBand& band = *std::ranges::lower_bound(LEVEL_BANDS, inLevel, {}, &LevelBand::lastLevel);
    const float work = inRate * float(band.base + band.perLevel * inLevel) * float(inDamage);
    const int seconds = int(work + PREPARATION_SECONDS);
    return inCampaigns.IsTimeHalf ? seconds / 2 : seconds;
}

bool RepairSwordStatus::CanPay(const Entry& inSword, RepairCampaigns inCampaigns)
{
    // Compares pair by pair, so each resource must cover its own cost; holding exactly the cost is
    // enough.
    return std::ranges::equal(heldResources(), costsOf(inSword, inCampaigns), std::greater_equal());
}

void RepairSwordStatus::SetRepairInfo(const Entry& inSword, RepairCampaigns inCampaigns)
{
    showValues(true);
    const int seconds =
        EstimateSeconds(inSword.level, inSword.hp_max - inSword.hp, repairRateOf(inSword.sword_id), inCampaigns);
    m_repairTimeText->SetText(TimeSpanExtensions::ToHourClockString(std::chrono::seconds(seconds)));

    const Amounts held = heldResources(), costs = costsOf(inSword, inCampaigns);
    // Both view arrays need at least four entries, or at() throws.
    for (size_t i = 0; i < costs.size(); ++i) {
        m_costTextArray.at(i)->SetText(std::to_string(costs[i]));
        m_resourceBeforeAfterAmountArray.at(i)->SetBeforeAfter({held[i], costs[i], false, ""});
    }
}

void RepairSwordStatus::ResetRepairInfo()
{
    showValues(false);
    // showValues doesn't hide the cost texts, so they are emptied here.
    for (const Ref<Text>& cost : m_costTextArray)
        cost->SetText("");
}

void RepairSwordStatus::showValues(bool inIsShown)
{
    m_repairTimeOnGO->SetActive(inIsShown);
    m_repairTimeOffGO->SetActive(!inIsShown);
    for (const Ref<BeforeAfterAmount>& amount : m_resourceBeforeAfterAmountArray)
        amount->GetGameObject().SetActive(inIsShown);
}

void RepairSwordStatus::UpdateHelpBillNum(bool inIsTicked)
{
    const int held = UserItemDataManager::GetItemNum(ItemData::ID_HELP_BILL);
    // The two displays stand in for each other: the ticked one is set up with a use of one bill,
    // the other shows just the number held.
    m_helpBillItemAmount->GetGameObject().SetActive(inIsTicked);
    m_helpBillItemAmount->SetBeforeAfter({held, inIsTicked ? 1 : 0, false, ""});
    m_helpBillItemBeforeAmountText->GetGameObject().SetActive(!inIsTicked);
    m_helpBillItemBeforeAmountText->SetText(std::to_string(held));
}

}
