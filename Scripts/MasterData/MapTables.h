/*
 * Gives the tables of episodes, fields, layers and squares their common questions, as templates
 * over the row type. Each level is found by the numbers of the levels above it and its own, so a
 * square needs four. A concrete table passes itself as T and has to have the members that are
 * named here, such as EpisodeId or Item.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/ItemColumn.h"

// The maps of the normal sorties and those of the parallel past lie in tables of their own, which answer alike.
namespace Morvek {

template<class T>
class EpisodeTable : public AbstractMasterTable<T> {
    using Base = AbstractMasterTable<T>;

public:
    static const T* GetData(int inEpisodeId) { return Base::firstOrException({{&T::EpisodeId, inEpisodeId}}); }
    static std::vector<int> GetAllEpisodeIds() { return Base::column(&T::EpisodeId, Base::all()); }
    static int GetLastEpisodeId()
    {
        // The row can be null, and 0 then stands for no episode.
        const T* const row = Base::lastOrException();
        return row ? row->EpisodeId : 0;
    }
};

template<class T>
class FieldTable : public AbstractMasterTable<T> {
    using Base = AbstractMasterTable<T>;

public:
    using ItemColumn = Morvek::ItemColumn;

    static const T* GetData(int inEpisodeId, int inFieldId)
    {
        return Base::firstOrException({{&T::EpisodeId, inEpisodeId}, {&T::FieldId, inFieldId}});
    }
    static const T* GetLastData() { return Base::lastOrException(); }
    static std::span<const T> GetAllData() { return Base::all(); }
    // Includes the given episode itself and needs no row for it: 3 gives the rows of episodes up
    // to 3.
    static std::vector<const T*> GetDataUntillEpisode(int inEpisodeId)
    {
        return Base::where([=](const T& row) { return row.EpisodeId <= inEpisodeId; });
    }

    // One list for each field of the table, empty lists included, so the position tells the row.
    static std::vector<ItemColumn::Items> GetAllItem()
    {
        return ItemColumn::ReadEach(Base::column(&T::Item, Base::all()));
    }
    // Unlike GetAllItem this joins the lists into one, so it no longer tells which field an item
    // came from.
    static ItemColumn::Items GetItemsUntilEpisode(int inEpisodeId)
    {
        return ItemColumn::ReadAll(Base::column(&T::Item, GetDataUntillEpisode(inEpisodeId)));
    }
    // A missing row gives an empty list, which looks the same as a field without items.
    static ItemColumn::Items GetItem(int inEpisodeId, int inFieldId)
    {
        return ItemColumn::ReadFrom(GetData(inEpisodeId, inFieldId));
    }
};

template<class T>
class LayerTable : public AbstractMasterTable<T> {
public:
    static const T* GetData(int inEpisodeId, int inFieldId, int inLayerNum)
    {
        // The text describes the same condition for people: its places {0} to {2} follow the order
        // of the matches, and Layer_num is the member LayerId.
        return AbstractMasterTable<T>::firstOrException(
            {{&T::EpisodeId, inEpisodeId}, {&T::FieldId, inFieldId}, {&T::LayerId, inLayerNum}},
            "x.Episode_id == {0} && x.Field_id == {1} && x.Layer_num == {2}");
    }
};

template<class T>
class SquareTable : public AbstractMasterTable<T> {
    using Base = AbstractMasterTable<T>;

public:
    static const T* GetData(int inEpisodeId, int inFieldId, int inLayerNum, int inSquareId)
    {
        return Base::firstOrException({{&T::EpisodeId, inEpisodeId},
                                       {&T::FieldId, inFieldId},
                                       {&T::LayerId, inLayerNum},
                                       {&T::SquareId, inSquareId}},
                                      "x.Episode_id == {0} && x.Field_id == {1} && x.Layer_num == {2} && "
                                      "x.Square_id == {3}");
    }
    static std::vector<int> GetSquareIdList(int inEpisodeId, int inFieldId, int inLayerNum) // ascending
    {
        const auto rows =
            Base::where({{&T::EpisodeId, inEpisodeId}, {&T::FieldId, inFieldId}, {&T::LayerId, inLayerNum}});
        // Sorted here, so callers needn't rely on the order of the rows in the table.
        return Base::column(&T::SquareId, Base::sortedBy(&T::SquareId, rows));
    }
};

}
