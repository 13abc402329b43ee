/*
 * Builds lists of bundle name beginnings: those that are needed, gathered in m_prefixes, and those
 * to leave out. AddSwords passes each match on to Add, which puts in the language and the value.
 */
#include "Scripts/System/AssetBundleManager/NeededBundles.h"

#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

void NeededBundles::Add(Patterns inPatterns, std::string_view inValue)
{
    // The language goes in before the value: with "en" and "000012", "##-sword-{0}" becomes
    // "en-sword-000012".
    for (const std::string_view pattern : inPatterns)
        m_prefixes.push_back(Format(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(pattern), inValue));
}

void NeededBundles::AddSwords(Patterns inPatterns, bool (*inIsNeeded)(const SwordMaster&, std::string_view))
{
    for (const SwordMaster* sword : SwordMasterTable::GetPlayerSword()) {
        const std::string id = AssetPathUtil::toPadLeft(sword->SwordId);
        for (const std::string_view pattern : inPatterns) {
            // Add takes a span, so the single pattern is passed as a span of length one. It is
            // read only during the call.
            if (inIsNeeded(*sword, pattern))
                Add({&pattern, 1}, id);
        }
    }
}

std::vector<std::string> NeededBundles::Excluded(Patterns inOtherPlatforms)
{
    std::vector<std::string> prefixes;
    for (const std::string_view platform : inOtherPlatforms) {
        // Each platform gives two beginnings, for instance "webgl" and "en-webgl", since a
        // bundle's name may start with the language.
        prefixes.emplace_back(platform);
        prefixes.push_back(Format("{}-{}", Localization::CurrentLanguageCode(), platform));
    }
    // The hyphen ends the language code. Without it "en" would also be the beginning of "enemy".
    for (const std::string& language : MorvekLocalizeUtils::GetExcludedLanguages())
        prefixes.push_back(language + '-');
    return prefixes;
}

}
