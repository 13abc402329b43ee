/*
 * Turns asset paths from a form with a placeholder for the language code into the form for one
 * language and back, and converts between full paths, project paths and paths below a Resources
 * folder. Placeholders become codes by plain text replacement, while the way back has to look at
 * the neighbouring characters, since a short code can also occur inside a word. The current code
 * and the base path are asked of Localization when a method runs, so a result that is kept does
 * not follow a change of language.
 */
#include "Scripts/Base/Localization/LocalizePathUtil.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Strings.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

constexpr std::string_view RESOURCES_FOLDER = "Resources/";

bool startsWithBasePath(std::string_view inPath)
{
    // For a path shorter than the base, substr gives the whole path, which then differs in length
    // and does not match. An empty base matches whatever the path is.
    const std::string& base = Localization::Settings().asset_base_path;
    return StringExtensions::OrdinalIgnoreCaseEquals(inPath.substr(0, base.size()), base);
}

// Works in place. The ends of the path count as slashes, so a code may stand first or last: for
// "ja", "ja/ninja/ja-atlas" becomes "##/ninja/##-atlas", where the "ja" in "ninja" is passed over
// because an "n" stands before it.
void replaceLanguageCode(std::string& ioPath, const std::string& inCode, std::string_view inReplacement)
{
    for (size_t at = 0; (at = ioPath.find(inCode, at)) != std::string::npos;) {
        const size_t end = at + inCode.size();
        const char before = at == 0 ? '/' : ioPath[at - 1];
        const char after = end == ioPath.size() ? '/' : ioPath[end];
        if (before == '/' && (after == '/' || after == '-')) {
            ioPath.replace(at, inCode.size(), inReplacement);
            // Going on behind the inserted text keeps the search from finding the code again in
            // its own replacement, which would not end when the two are equal.
            at += inReplacement.size();
        } else {
            at = end;
        }
    }
}

std::string replaceLanguageCodes(std::string_view inPath, std::string_view inReplacement)
{
    std::string path(inPath);
    for (const std::string& language : Localization::AvailableLanguages()) {
        const std::string code = LanguageDefinitions::NameToCode(language, true);
        // An empty code would be found at the same place again and again, and the loop in
        // replaceLanguageCode would not end.
        if (!code.empty())
            replaceLanguageCode(path, code, inReplacement);
    }
    return path;
}

}

std::string LocalizePathUtil::ReplacePlaceholderWithLanguage(std::string_view inPath, std::string_view inLanguageCode)
{
    return Strings::Replace(inPath, Localization::LANG_CODE_FORMAT, inLanguageCode);
}

std::string LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(std::string_view inPath)
{
    return ReplacePlaceholderWithLanguage(inPath, Localization::CurrentLanguageCode());
}

std::string LocalizePathUtil::GetLocalizedAssetPath(std::string_view inLocalizeKey)
{
    return ReplacePlaceholderWithCurrentLanguage(inLocalizeKey);
}

std::string LocalizePathUtil::ReplaceLanguageCodeWithPlaceholder(std::string_view inAssetPath)
{
    return replaceLanguageCodes(inAssetPath, Localization::LANG_CODE_FORMAT);
}

std::string LocalizePathUtil::ReplaceLanguageCodeWithCurrent(std::string_view inAssetPath)
{
    return replaceLanguageCodes(inAssetPath, Localization::CurrentLanguageCode());
}

bool LocalizePathUtil::IsLocalizedBundleName(std::string_view inBundleName)
{
    // The hyphen belongs to the test: without it, "ja" would also claim a bundle called "japan".
    return inBundleName.starts_with(Localization::CurrentLanguageCode() + '-');
}

std::string LocalizePathUtil::AddBasePathAndCurrentLanguage(std::string_view inAssetPath)
{
    const std::string& base = Localization::Settings().asset_base_path;
    if (base.empty() || startsWithBasePath(inAssetPath))
        return ReplacePlaceholderWithCurrentLanguage(inAssetPath);
    // Slashes are trimmed on both sides of the joint so that exactly one stands there: "Assets/"
    // and "/UI/##-atlas" give "Assets/UI/ja-atlas" in Japanese.
    const std::string_view folder = std::string_view(base).substr(0, base.find_last_not_of('/') + 1);
    // A path of nothing but slashes gives npos, and min turns that into its full length, since
    // remove_prefix must not go past the end.
    inAssetPath.remove_prefix(std::min(inAssetPath.find_first_not_of('/'), inAssetPath.size()));
    return ReplacePlaceholderWithCurrentLanguage(Format("{}/{}", folder, inAssetPath));
}

std::string LocalizePathUtil::RemoveBasePath(std::string_view inPath)
{
    // Cuts by length, as the path may spell the base in another case: with "Assets/",
    // "assets/UI/Card" becomes "UI/Card".
    if (startsWithBasePath(inPath))
        inPath.remove_prefix(Localization::Settings().asset_base_path.size());
    return std::string(inPath);
}

std::string LocalizePathUtil::ToResourceFolderPath(std::string_view inProjectAssetPath)
{
    const size_t folder = inProjectAssetPath.rfind(RESOURCES_FOLDER);
    if (folder == std::string_view::npos)
        return {};
    const std::string_view path = inProjectAssetPath.substr(folder + RESOURCES_FOLDER.size());
    const size_t dot = path.rfind('.');
    // A dot counts as the start of an extension only when no slash follows it, so "UI.v2/Card"
    // stays whole while "Localize/Common.csv" loses ".csv".
    const bool hasExtension = dot != std::string_view::npos && path.find('/', dot) == std::string_view::npos;
    return std::string(hasExtension ? path.substr(0, dot) : path);
}

std::string LocalizePathUtil::ToSlashFilePath(std::string inFilePath)
{
    std::ranges::replace(inFilePath, '\\', '/');
    return inFilePath;
}

std::string LocalizePathUtil::ToProjectPath(std::string inFullFilePath)
{
    const std::string path = ToSlashFilePath(std::move(inFullFilePath));
    // The folder comes from ToFullPath with an empty path, so both directions use the same root.
    // The comparison is by characters and minds case, which is why the backslashes are turned
    // first.
    const std::string folder = ToFullPath({});
    return path.starts_with(folder) ? path.substr(folder.size()) : std::string();
}

std::string LocalizePathUtil::ToFullPath(std::string_view inProjectPath) { return Resources::Folder() / inProjectPath; }

}
