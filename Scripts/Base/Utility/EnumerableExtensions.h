#pragma once

#include "Engine/Core/Random.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the game asks of lists and maps beyond the standard library.
class EnumerableExtensions {
public:
    // Also of a list that may be missing.
    template<class List>
    static bool IsNullOrEmpty(const List& inList)
    {
        if constexpr (requires { inList.has_value(); })
            return !inList.has_value() || inList->empty();
        else
            return inList.empty();
    }
    // Throws for an empty list.
    template<class T>
    static const T& RandomAt(const std::vector<T>& inList)
    {
        return inList[size_t(Random::Range(0, int(inList.size())))];
    }
    template<class T>
    static std::vector<T> Shuffle(std::vector<T> inList)
    {
        for (size_t i = inList.size(); i > 1; --i)
            std::swap(inList[i - 1], inList[size_t(Random::Range(0, int(i)))]);
        return inList;
    }
    static std::string FirstOrEmpty(const std::vector<std::string>& inList)
    {
        return inList.empty() ? std::string() : inList.front();
    }
    // The value of the key, or the type's default.
    template<class Map>
    static typename Map::mapped_type SafeGet(const Map& inMap, const typename Map::key_type& inKey)
    {
        const auto found = Find(inMap, inKey);
        return found ? *found : typename Map::mapped_type();
    }
    // Throws for a key that is there already.
    template<class Map, class Pairs>
    static void AddRange(Map& ioMap, const Pairs& inPairs)
    {
        for (const auto& [key, value] : inPairs) {
            if (!ioMap.emplace(key, value).second)
                throw std::invalid_argument("The key is there already");
        }
    }
    // What is there and passes the test. The test never meets what is missing.
    template<class T, class Test>
    static std::vector<T> ExceptNullWhere(const std::vector<T>& inList, const Test& inTest)
    {
        std::vector<T> found;
        std::ranges::copy_if(inList, std::back_inserter(found), [&](const T& one) { return one && inTest(one); });
        return found;
    }
    template<class T, class Items>
    static void Reset(std::vector<T>& outList, const Items& inNewItems)
    {
        outList = std::vector<T>(inNewItems.begin(), inNewItems.end());
    }
    template<class T>
    static std::set<T> ToHashSet(const std::vector<T>& inSource)
    {
        return std::set<T>(inSource.begin(), inSource.end());
    }
};

}
