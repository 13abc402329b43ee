/*
 * Offers readable names for any enumeration that EnumNames can list. The templates only turn the
 * type into its names and values into numbers; the private functions do the work without knowing
 * the type. A value must equal its position in the name list, so enumerations have to count from 0
 * without gaps.
 */
#pragma once

#include "Engine/Core/Enum.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Names of enumeration values as people read them: "myValue2" is "My Value 2".
class LocalizeEnumUtil {
public:
    using Names = std::span<const std::string_view>;

    static std::string FormatEnumString(std::string_view inEnumString);

    template<class E>
    static std::vector<std::string> GetNiceEnumNames()
    {
        return niceNames(EnumNames<E>(), {});
    }
    template<class E>
    static std::vector<std::string> GetNiceEnumNamesExcept(std::initializer_list<E> inExcludeValues)
    {
        std::vector<size_t> excluded;
        // The number is used as a position in the name list by niceNames.
        for (const E value : inExcludeValues)
            excluded.push_back(size_t(value));
        return niceNames(EnumNames<E>(), excluded);
    }
    template<class E>
    static bool CompareNiceEnumName(E inValue, std::string_view inNiceEnumName)
    {
        return isSame(EnumName(inValue), inNiceEnumName);
    }
    // The value 0 when no name fits.
    template<class E>
    static E GetValeuFromNiceEnumName(std::string_view inNiceEnumName)
    {
        // Casts the position straight back to a value.
        return E(findValue(EnumNames<E>(), inNiceEnumName));
    }

private:
    static std::vector<std::string> niceNames(Names inNames, const std::vector<size_t>& inExcluded);
    static bool isSame(std::string_view inName, std::string_view inNiceEnumName);
    static size_t findValue(Names inNames, std::string_view inNiceEnumName);
};

}
