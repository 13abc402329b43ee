#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The first of some per-language settings that is meant for that language, or none.
template<class T>
const T* FindLanguageRow(const std::vector<T>& inRows, const std::string& inLanguageCode)
{
    return Find(inRows, inLanguageCode, &T::LanguageCode);
}

}
