/*
 * Sorts swords and filters them by type and by further filters. Presses in the popup change the
 * preview, applying copies it over the applied setting, and Sort follows the applied one. For the
 * order, each sword gets a short row of numbers that is compared from front to back. Filters of
 * one group are alternatives to each other, while the rest must all hold.
 */
#include "Scripts/Common/Sorting/SortSwordController.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

namespace {

using Filter = OtherSortEnum;
using Sword = const SwordBaseData&;

// Filters of which a sword needs to pass only one, when several are chosen.
constexpr Filter CARRIED[] {Filter::HasEquipment, Filter::HasHorse, Filter::HasRessurection, Filter::HasArtifact};
constexpr Filter INJURIES[] {Filter::MinorInjury, Filter::MediumInjury, Filter::SeriousInjury};

// Choosing one of a pair takes the other away.
constexpr std::pair<Filter, Filter> EXCLUSIVE_OPTIONS[] {
    {Filter::NormalSword, Filter::KiwameSword},    {Filter::HasNoEquipment, Filter::HasEquipment},
    {Filter::HasNoEquipment, Filter::HasHorse},    {Filter::HasNoEquipment, Filter::HasRessurection},
    {Filter::HasNoEquipment, Filter::HasArtifact}, {Filter::DutyUnlocked, Filter::YukataUnlocked},
};

bool hasSoldiers(Sword inSword)
{
    return inSword.EquipSerialIdOne > 0 || inSword.EquipSerialIdTwo > 0 || inSword.EquipSerialIdThree > 0
        || inSword.EquipSerialIdFour > 0;
}

bool hasAmulet(Sword inSword) { return inSword.EquipItemId == 1 || inSword.EquipItemId == 2; }

bool hasPicture(Sword inSword, int inImageFlg)
{
    // The sign is tested first, so a negative ImageFlg counts as having no picture and is not
    // passed on.
    return inSword.ImageFlg >= 0 && SwordData::IsSwordImageUnlocked(inSword.ImageFlg, inImageFlg);
}

bool passes(Sword inSword, Filter inFilter)
{
    switch (inFilter) {
    case Filter::NormalSword:
        return !inSword.MasterIsKiwame;
    case Filter::KiwameSword:
        return inSword.MasterIsKiwame;
    case Filter::HasNoEquipment:
        return !hasSoldiers(inSword) && inSword.HorseSerialId <= 0 && !hasAmulet(inSword);
    case Filter::HasEquipment:
        return hasSoldiers(inSword);
    case Filter::HasHorse:
        return inSword.HorseSerialId > 0;
    case Filter::HasRessurection:
        return hasAmulet(inSword);
    case Filter::HasArtifact:
        return inSword.ArtifactSerialId1 > 0;
    case Filter::MinorInjury:
        return SwordData::GetInjury(inSword.Hp, inSword.HpMax) == SwordData::MINOR_INJURY;
    case Filter::MediumInjury:
        return SwordData::GetInjury(inSword.Hp, inSword.HpMax) == SwordData::MEDIUM_INJURY;
    case Filter::SeriousInjury:
        return SwordData::GetInjury(inSword.Hp, inSword.HpMax) == SwordData::SERIOUS_INJURY;
    case Filter::DutyUnlocked:
        return hasPicture(inSword, SwordData::IMAGE_FLG_PRIVATE);
    case Filter::YukataUnlocked:
        return hasPicture(inSword, SwordData::IMAGE_FLG_YUKATA);
    case Filter::Favorite:
        return inSword.Protect == SwordData::PROTECTION_ACTIVE_FAVORITE;
    default:
        return true; // the kinds of gifts say nothing of a sword
    }
}

// A sword without hit points of any kind counts as unhurt: 0 / 0 would be in no order at all.
float healthOf(Sword inSword) { return inSword.HpMax > 0 ? float(inSword.Hp) / float(inSword.HpMax) : 1; }

// Keys that count one after another, the smallest first.
using SortKey = std::array<double, 5>;

// Negated parts sort from high to low, the others from low to high. By NormalLevel, level 50 gives
// -50 and stands before level 30 with -30; if level and experience are equal, the lower album
// number comes first, then the higher serial id. Parts that an order does not name are 0 and
// decide nothing.
SortKey keyOf(Sword inSword, DisplayOrderEnum inOrder)
{
    const double level = inSword.Level, exp = double(inSword.Exp);
    const double album = inSword.MasterOrderNumber, serial = inSword.SerialId;
    switch (inOrder) {
    case DisplayOrderEnum::NormalLevel:
        return {-level, -exp, album, -serial};
    case DisplayOrderEnum::FalroLevel:
        return {-double(inSword.FalroLevel), -inSword.FalroExpForSorting, album, -serial};
    case DisplayOrderEnum::AlbumId:
        return {-album, -level, -serial};
    case DisplayOrderEnum::InjuryAmount:
        // The most hurt come first: 20 of 80 hit points give 0.25, which stands before the 1 of an
        // unhurt sword.
        return {healthOf(inSword), -level, -exp, album, -serial};
    case DisplayOrderEnum::NewArrival:
        return {double(inSword.NewArrivalOrderNum)};
    case DisplayOrderEnum::GetDate:
    case DisplayOrderEnum::OtherItems:
        break;
    }
    return {-serial};
}

// Each key is worked out once, not at every comparison.
void sortBy(DisplayOrderEnum inOrder, SortSwordController::Swords& ioSwords)
{
    struct Entry {
        SortKey key;
        SwordBaseData* sword;
    };
    // Keeps the swords alive while ioSwords is empty, since the entries hold only bare pointers.
    const SortSwordController::Swords held = std::exchange(ioSwords, {});
    std::vector<Entry> entries;
    entries.reserve(held.size());
    for (const Shared<SwordBaseData>& sword : held)
        entries.push_back({keyOf(*sword, inOrder), sword.Get()});
    // Stable, so that swords with equal keys stay in the order in which they were given.
    std::ranges::stable_sort(entries, [](const Entry& a, const Entry& b) { return a.key < b.key; });
    ioSwords.reserve(held.size());
    for (const Entry& entry : entries)
        ioSwords.emplace_back(entry.sword);
}

}

SortSwordController::SortSwordController(int inStartSwordType, DisplayOrderEnum inStartDisplayOrder)
    : m_startSwordType(inStartSwordType), m_startSortEnum(inStartDisplayOrder)
{
    // A virtual call in a constructor does not reach an override, so a derived class that adds to
    // the reset has to call its own again.
    SortSwordController::onResetSelection();
}

void SortSwordController::onResetSelection()
{
    // Both settings get the same start, so a cancel right afterwards changes nothing in these
    // fields. The direction is not reset and keeps its value.
    for (SwordSortSetting* const setting : {&m_applied, &m_preview}) {
        setting->SwordTypeHashSet = {m_startSwordType};
        setting->SortType = m_startSortEnum;
        setting->OtherHashSet.clear();
    }
}

void SortSwordController::SetOtherSortType(OtherSortEnum inFilter)
{
    toggle(m_preview.OtherHashSet, inFilter);
    bool hasOpposite = false;
    for (const auto& [one, other] : EXCLUSIVE_OPTIONS) {
        if (inFilter != one && inFilter != other)
            continue;
        // A filter can stand in several pairs, so the loop runs on: HasNoEquipment takes away all
        // four of its opposites, while HasHorse takes away just HasNoEquipment.
        m_preview.OtherHashSet.erase(inFilter == one ? other : one);
        hasOpposite = true;
    }
    // Such a press can change toggles other than the pressed one, so an update is needed.
    if (hasOpposite)
        triggerUpdate();
}

SortPopupResetArguments SortSwordController::OnPressCancelSort()
{
    m_preview = m_applied;
    return previewArguments();
}

bool SortSwordController::filterSword(const SwordBaseData& inSword) const
{
    const auto passesOneOf = [&](std::span<const Filter> group) {
        // Only chosen members of the group count; otherwise a filter that is off could let a sword
        // through.
        return std::ranges::any_of(
            group, [&](Filter filter) { return HasSpecificOtherSortActivated(filter) && passes(inSword, filter); });
    };
    // With HasHorse, HasArtifact and Favorite chosen, a favourite that has a horse but no artifact
    // passes. Without any filter every sword passes, as all_of holds for an empty set.
    return std::ranges::all_of(m_applied.OtherHashSet, [&](Filter filter) {
        if (Contains(CARRIED, filter))
            return passesOneOf(CARRIED);
        if (Contains(INJURIES, filter))
            return passesOneOf(INJURIES);
        return passes(inSword, filter);
    });
}

SortSwordController::Swords SortSwordController::Sort(Swords& ioSwords) const
{
    // Sorting comes before filtering, so the kept swords are in order too.
    sortBy(m_applied.SortType, ioSwords);
    Swords kept;
    for (const Shared<SwordBaseData>& sword : ioSwords) {
        if (hasType(m_applied.SwordTypeHashSet, sword->MasterType) && filterSword(*sword))
            kept.push_back(sword);
    }
    return kept;
}

SortSwordController::Swords SortSwordController::OnPressSortSwordsButton(Swords& ioSwords)
{
    ApplyPreview();
    return Sort(ioSwords);
}

}
