#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// One localised text under its key. The two categories are the first parts of the key.
class Term {
public:
    Term() = default;
    Term(std::string inLocalizeKey, std::string inValue);

    const std::string& LocalizeKey() const { return m_localizeKey; }
    const std::string& Value() const { return m_value; }
    const std::string& MainCategory() const { return m_mainCategory; }
    const std::string& SubCategory() const { return m_subCategory; }
    void SetLocalizeKey(std::string inLocalizeKey);

    bool IsLocalizeKey(std::string_view inLocalizeKey, bool inIsCaseSensitive) const;
    bool IsValue(std::string_view inValue, bool inIsCaseSensitive) const;
    bool IsMainCategory(std::string_view inMainCategory, bool inIsCaseSensitive) const;
    bool IsSubCategory(std::string_view inSubCategory, bool inIsCaseSensitive) const;

    // By keys, as the current language sorts them: below 0 when this term comes first.
    int CompareTo(const Term& inOther) const;

private:
    std::string m_localizeKey;
    std::string m_value;
    std::string m_mainCategory;
    std::string m_subCategory;
};

}
