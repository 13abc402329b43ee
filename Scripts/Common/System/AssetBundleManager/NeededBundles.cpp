/*
 * Builds the lists of bundle name prefixes that the platforms' managers need or leave out.
 * Patterns are filled in with the current language and then with a value, and the results are
 * gathered in order.
 */
#include "Scripts/Common/System/AssetBundleManager/NeededBundles.h"

#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"

namespace Morvek {

void NeededBundles::Add(Patterns inPatterns, std::string_view inValue)
{
    // The language goes in first, then the value; a pattern without {0} comes out without the
    // value.
    for (const std::string_view pattern : inPatterns)
        m_prefixes.push_back(Format(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(pattern), inValue));
}

void NeededBundles::AddSwords(Patterns inPatterns, bool (*inIsNeeded)(const SwordMaster&, std::string_view))
{
    for (const SwordMaster* sword : SwordMasterTable::GetPlayerSword()) {
        const std::string id = AssetPathUtil::toPadLeft(sword->SwordId);
        for (const std::string_view pattern : inPatterns) {
            // The test is given the unfilled pattern, so it can judge the kind of bundle but not
            // the finished name.
            if (inIsNeeded(*sword, pattern))
                Add({&pattern, 1}, id);
        }
    }
}

std::vector<std::string> NeededBundles::Excluded(std::string_view inOtherPlatform)
{
    // With the language en and webgl- this gives webgl- and en-webgl-, so the localized bundles go
    // too.
    std::vector<std::string> prefixes {std::string(inOtherPlatform),
                                       Format("{}-{}", Localization::CurrentLanguageCode(), inOtherPlatform)};
    for (const std::string& language : MorvekLocalizeUtils::GetExcludedLanguages())
        prefixes.push_back(language + '-');
    return prefixes;
}

}
