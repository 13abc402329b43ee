#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Paths of assets that differ by language. "##" stands for the language's code: "UI/Card/FontSprite/##-atlas-Card".
class LocalizePathUtil {
public:
    static std::string ReplacePlaceholderWithLanguage(std::string_view inPath, std::string_view inLanguageCode);
    static std::string ReplacePlaceholderWithCurrentLanguage(std::string_view inPath);
    // What the key of a localised image stands for now.
    static std::string GetLocalizedAssetPath(std::string_view inLocalizeKey);
    // The reverse, for codes that are a whole element of the path or begin one before a hyphen.
    static std::string ReplaceLanguageCodeWithPlaceholder(std::string_view inAssetPath);
    static std::string ReplaceLanguageCodeWithCurrent(std::string_view inAssetPath);
    // Whether the bundle belongs to the current language: "ja-common".
    static bool IsLocalizedBundleName(std::string_view inBundleName);

    // The asset base path of the settings compares without regard to case.
    static std::string AddBasePathAndCurrentLanguage(std::string_view inAssetPath);
    static std::string RemoveBasePath(std::string_view inPath);

    // What follows the last "Resources/", without its extension. Empty when nothing does.
    static std::string ToResourceFolderPath(std::string_view inProjectAssetPath);
    static std::string ToSlashFilePath(std::string inFilePath);
    // Between the full path of a file and its path in the program's folder. Empty when it lies elsewhere.
    static std::string ToProjectPath(std::string inFullFilePath);
    static std::string ToFullPath(std::string_view inProjectPath);
};

}
