#pragma once

namespace Engine {

// Whether the range has that value, or an element with it: Contains(assets, path, &Asset::AssetPath).
template<class Range, class Value, class Projection = std::identity>
bool Contains(const Range& inRange, const Value& inValue, Projection inProjection = {})
{
    return std::ranges::find(inRange, inValue, inProjection) != std::ranges::end(inRange);
}

// Appends what the list lacks, and tells whether it did.
template<class T>
bool AddOnce(std::vector<T>& ioList, const std::type_identity_t<T>& inValue)
{
    const bool isNew = !Contains(ioList, inValue);
    if (isNew)
        ioList.push_back(inValue);
    return isNew;
}

}
