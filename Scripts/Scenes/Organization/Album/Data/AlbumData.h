#pragma once

#include "Scripts/Common/Sorting/SortEnums.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"

namespace Morvek {

// Every released sword, and those of them that the player's filter lets through. Its swords stay where they are for as
// long as it lives.
class AlbumData {
public:
    using Swords = std::vector<const AlbumSwordData*>;
    enum class Order { Ascending, Descending }; // by sword id
    struct FilterFlag {
        enum : int {
            None = 0,
            TypeDagger = 1,
            TypeShortSword = 2,
            TypeSword = 4,
            TypeLongSword = 8,
            TypeLargeSword = 16,
            TypeSpear = 32,
            TypeHalberd = 64,
            TypeRareSword = 128,
            TypeLargeSwordOgre = 256,
            TypeTsurugi = 512,
            AllTypes = 1023,
            SymbolUbu = 1024, // and the upgraded forms
            SymbolKiwame = 2048,
            AllSymbols = 3072,
            New = 4096,      // only those
            Unlocked = 8192, // only those
        };
    };
    static constexpr int DEFAULT_FILTER_FLAGS = FilterFlag::AllTypes | FilterFlag::AllSymbols;

    AlbumData(std::span<const SwordMaster* const> inRows, const OrganizationIndexApi::RAlbum& inAlbum);
    AlbumData(const AlbumData&) = delete;

    const std::vector<AlbumSwordData>& AllSwordDataList() const { return m_allSwordDataList; }
    const Swords& FilteredSwordDataList() const { return m_filteredSwordDataList; }
    int AllSwordCount() const { return int(m_allSwordDataList.size()); }
    int UnlockedSwordCount() const;

    int FilterFlags() const { return m_filterFlags; }
    Order SortOrder() const { return m_sortOrder; }
    void SetFilter(int inFlags) { SetFilterAndSortOrder(inFlags, m_sortOrder); }
    void SetSortOrder(Order inOrder) { SetFilterAndSortOrder(m_filterFlags, inOrder); }
    void SetFilterAndSortOrder(int inFlags, Order inOrder);

    void UpdateSwordSogonData(const AlbumAnniversaries& inAnniversaries);

    // Between the flags and the choices of the sort popup, in which all and none are the same.
    static std::set<int> FilterFlagsToSwordTypeHashSet(int inFlags);
    static int SwordTypeHashSetToFilterFlags(const std::set<int>& inTypes);
    static std::set<OtherSortEnum> FilterFlagsToOtherSortTypeHashSet(int inFlags);
    static int OtherSortTypeHashSetToFilterFlags(const std::set<OtherSortEnum>& inForms);

private:
    bool passes(const AlbumSwordData& inSword) const;

    std::vector<AlbumSwordData> m_allSwordDataList;
    Swords m_filteredSwordDataList;
    int m_filterFlags = DEFAULT_FILTER_FLAGS;
    Order m_sortOrder = Order::Ascending;
};

}
