/*
 * Keeps a text with its key and the two categories derived from that key. The key is set only
 * through SetLocalizeKey, which keeps the categories in step with it. The Is... tests share one
 * comparison, while CompareTo sorts by the rules of the current culture.
 */
#include "Scripts/Base/Localization/Term.h"

#include "Engine/Data/Culture.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizeCategoryUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

// Without case sensitivity the comparison is ordinal, so unlike CompareTo it doesn't depend on the
// current language.
bool isEqual(const std::string& inOne, std::string_view inOther, bool inIsCaseSensitive)
{
    return inIsCaseSensitive ? inOne == inOther : StringExtensions::OrdinalIgnoreCaseEquals(inOne, inOther);
}

}

Term::Term(std::string inLocalizeKey, std::string inValue) : m_value(std::move(inValue))
{
    // Goes through the setter so that the categories are filled in as well.
    SetLocalizeKey(std::move(inLocalizeKey));
}

void Term::SetLocalizeKey(std::string inLocalizeKey)
{
    m_localizeKey = std::move(inLocalizeKey);
    // Parses the member, since the parameter has been moved from by now.
    std::tie(m_mainCategory, m_subCategory) = LocalizeCategoryUtil::Parse(m_localizeKey);
}

bool Term::IsLocalizeKey(std::string_view inLocalizeKey, bool inIsCaseSensitive) const
{
    return isEqual(m_localizeKey, inLocalizeKey, inIsCaseSensitive);
}

bool Term::IsValue(std::string_view inValue, bool inIsCaseSensitive) const
{
    return isEqual(m_value, inValue, inIsCaseSensitive);
}

bool Term::IsMainCategory(std::string_view inMainCategory, bool inIsCaseSensitive) const
{
    return isEqual(m_mainCategory, inMainCategory, inIsCaseSensitive);
}

bool Term::IsSubCategory(std::string_view inSubCategory, bool inIsCaseSensitive) const
{
    return isEqual(m_subCategory, inSubCategory, inIsCaseSensitive);
}

int Term::CompareTo(const Term& inOther) const
{
    // The order can differ between languages, so a list sorted with this may need sorting again
    // after a change of language.
    return Localization::CurrentCulture().Compare(m_localizeKey, inOther.m_localizeKey);
}

}
