/*
 * Builds the album from the sword rows and the server's reply, and keeps a filtered, sorted view
 * of it. The full list owns the swords, while the filtered one only points into it and is built
 * anew on each change of filter or order. The static methods turn filter flags into the sets used
 * by the sort popup and back.
 */
#include "Scripts/Scenes/Organization/Album/Data/AlbumData.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

using Flag = AlbumData::FilterFlag;

constexpr int ALL_TYPES = int(SortSwordType::All);
constexpr int LAST_TYPE = int(SwordTypeEnum::Tsurugi);

int flagOfType(int inType)
{
    // The check keeps the shift within the type flags. As every sword is tested when the filter is
    // applied, a row with an unknown type makes the constructor throw.
    if (inType < 1 || inType > LAST_TYPE)
        throw std::logic_error(Format("There is no sword type {}.", inType));
    return 1 << AlbumConstants::ToIndex(inType);
}

// The two rare types are listed with their common kin too.
int flagsThatAdmit(const SwordMaster& inSword)
{
    const SwordTypeEnum type = inSword.GetSwordType();
    return flagOfType(inSword.Type) | (type == SwordTypeEnum::RareSword ? Flag::TypeSword : Flag::None)
        | (type == SwordTypeEnum::LargeSwordOgre ? Flag::TypeLargeSword : Flag::None);
}

}

AlbumData::AlbumData(std::span<const SwordMaster* const> inRows, const OrganizationIndexApi::RAlbum& inAlbum)
{
    for (const SwordMaster* row : inRows) {
        const auto entry = Find(inAlbum.sword, row->SwordId, &ControllerOrganization::Album::RSword::sword_id);
        m_allSwordDataList.emplace_back(*row, entry, inAlbum.anniversary);
    }
    // Must come after the loop: the filtered list points into m_allSwordDataList, whose elements
    // may move while it grows.
    SetFilter(DEFAULT_FILTER_FLAGS);
}

int AlbumData::UnlockedSwordCount() const
{
    return int(std::ranges::count_if(m_allSwordDataList, &AlbumSwordData::IsUnlocked));
}

void AlbumData::SetFilterAndSortOrder(int inFlags, Order inOrder)
{
    m_filterFlags = inFlags;
    m_sortOrder = inOrder;
    m_filteredSwordDataList.clear();
    for (const AlbumSwordData& sword : m_allSwordDataList) {
        if (passes(sword))
            m_filteredSwordDataList.push_back(&sword);
    }
    std::ranges::sort(m_filteredSwordDataList, {}, &AlbumSwordData::SwordId);
    if (inOrder == Order::Descending)
        std::ranges::reverse(m_filteredSwordDataList);
}

bool AlbumData::passes(const AlbumSwordData& inSword) const
{
    const auto has = [this](int flags) { return (m_filterFlags & flags) != 0; };
    // Type and form each need one matching flag, so a filter with no type flag lets nothing
    // through. New and Unlocked narrow the list only when set. For example, TypeSword | SymbolUbu
    // (4 + 1024 = 1028) lists a rare sword that is not kiwame, locked or not.
    return has(flagsThatAdmit(inSword.SwordMaster()))
        && has(inSword.SwordMaster().IsKiwame() ? Flag::SymbolKiwame : Flag::SymbolUbu)
        && (!has(Flag::New) || inSword.IsNew()) && (!has(Flag::Unlocked) || inSword.IsUnlocked());
}

// Changes the swords in place, so the filtered pointers stay good; the filter does not read this
// data and need not run again.
void AlbumData::UpdateSwordSogonData(const AlbumAnniversaries& inAnniversaries)
{
    for (AlbumSwordData& sword : m_allSwordDataList)
        sword.UpdateSogonDate(inAnniversaries);
}

std::set<int> AlbumData::FilterFlagsToSwordTypeHashSet(int inFlags)
{
    std::set<int> types;
    for (int type = 1; type <= LAST_TYPE; ++type) {
        if (inFlags & flagOfType(type))
            types.insert(type);
    }
    // None and all both become ALL_TYPES alone, so flags without a type come back from the reverse
    // method as AllTypes.
    return types.empty() || types.size() == LAST_TYPE ? std::set {ALL_TYPES} : types;
}

int AlbumData::SwordTypeHashSetToFilterFlags(const std::set<int>& inTypes)
{
    if (inTypes.empty() || inTypes.contains(ALL_TYPES))
        return Flag::AllTypes;
    int flags = Flag::None;
    // Numbers outside 1 to LAST_TYPE are passed over without an error.
    for (int type = 1; type <= LAST_TYPE; ++type)
        flags |= inTypes.contains(type) ? flagOfType(type) : Flag::None;
    return flags;
}

std::set<OtherSortEnum> AlbumData::FilterFlagsToOtherSortTypeHashSet(int inFlags)
{
    // Both forms or neither give the empty set; the mask drops the type, New and Unlocked bits
    // first.
    switch (inFlags & Flag::AllSymbols) {
    case Flag::SymbolUbu:
        return {OtherSortEnum::NormalSword};
    case Flag::SymbolKiwame:
        return {OtherSortEnum::KiwameSword};
    default:
        return {};
    }
}

int AlbumData::OtherSortTypeHashSetToFilterFlags(const std::set<OtherSortEnum>& inForms)
{
    const bool hasUbu = inForms.contains(OtherSortEnum::NormalSword);
    // Equal answers mean both or neither was chosen, and either way the form does not limit the
    // list.
    if (hasUbu == inForms.contains(OtherSortEnum::KiwameSword))
        return Flag::AllSymbols;
    return hasUbu ? Flag::SymbolUbu : Flag::SymbolKiwame;
}

}
