#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// What the fox says: line breaks and special codes of a table's text as they are shown.
std::string ToFoxText(std::string_view inText);

template<class T>
class FoxTextTable : public AbstractMasterTable<T> {
public:
    static std::string GetFoxText(std::string_view inFileName)
    {
        const T* const row = AbstractMasterTable<T>::firstOrException({{&T::FileName, inFileName}});
        return row ? ToFoxText(row->Text) : std::string();
    }
};

}
