#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/EnumerableExtensions.h"

#include <list>

namespace Morvek {

class ListExtensions {
public:
    // Appends what the list didn't hold before the call; what the other one repeats comes as often.
    template<class T>
    static void AddRangeDistinct(std::vector<T>& ioList, const std::vector<T>& inOther)
    {
        const std::set<T> known = EnumerableExtensions::ToHashSet(ioList);
        std::ranges::copy_if(inOther, std::back_inserter(ioList), [&](const T& one) { return !known.contains(one); });
    }
};

class IReadOnlyListExtension {
public:
    // The position of the first element that the test accepts, or -1.
    template<std::ranges::random_access_range List, class Test>
    static int FindIndex(const List& inList, const Test& inTest)
    {
        const auto found = std::ranges::find_if(inList, inTest);
        return found == inList.end() ? -1 : int(found - inList.begin());
    }
};

class LinkedListExtensions {
public:
    // The first element that the test accepts, or none.
    template<class T, class Test>
    static T* Find(std::list<T>& inList, const Test& inTest)
    {
        return FindIf(inList, inTest);
    }
};

}
