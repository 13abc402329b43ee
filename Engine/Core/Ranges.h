#pragma once

namespace Engine {

// Whether the range has that value, or an element with it: Contains(assets, path, &Asset::AssetPath).
template<class Range, class Value, class Projection = std::identity>
bool Contains(const Range& inRange, const Value& inValue, Projection inProjection = {})
{
    return std::ranges::find(inRange, inValue, inProjection) != std::ranges::end(inRange);
}

// The first element that passes the test, or none.
template<std::ranges::borrowed_range Range, class Test>
auto* FindIf(Range&& inRange, Test inTest)
{
    const auto found = std::ranges::find_if(inRange, std::move(inTest));
    return found == std::ranges::end(inRange) ? nullptr : &*found;
}

// The first element with that value, or none: Find(assets, path, &Asset::AssetPath). In a map, what the key leads to.
template<std::ranges::borrowed_range Range, class Value, class Projection = std::identity>
auto* Find(Range&& inRange, const Value& inValue, Projection inProjection = {})
{
    if constexpr (std::same_as<Projection, std::identity> && requires { inRange.find(inValue)->second; }) {
        const auto found = inRange.find(inValue);
        return found == inRange.end() ? nullptr : &found->second;
    } else {
        const auto found = std::ranges::find(inRange, inValue, std::move(inProjection));
        return found == std::ranges::end(inRange) ? nullptr : &*found;
    }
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
