#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Localization/LocalizeSettings.h"
#include "Scripts/Base/Localization/Sources/ITermSource.h"

namespace Engine {
class Culture;
}

namespace Morvek {

class LocalizeResourceManager;
class TermSourceMasterAsset;

// The language of the game and all its texts. Term sources are asked in order; the first that knows a key answers.
class Localization {
public:
    static constexpr std::string_view LANG_CODE_FORMAT = "##"; // the language's code in the path of an asset

    // Loads the forced language, or else the one of GetStartupLanguageName. True when a language is loaded.
    static Task<bool> Initialize(std::string inForceLanguageName = {});
    // The stored choice, the device's language or the first one, whichever is available and allowed first.
    static std::string GetStartupLanguageName();
    // Loads the terms of the language, then makes it the current one and renews all texts on the screen. False when
    // that failed, or when another change is still running. Forced, it loads the current language again.
    static Task<bool> ChangeLanguage(std::string inLanguageName, bool inForceChange = false);

    static bool IsInitialized() { return !CurrentLanguageName().empty(); }
    static bool IsChangingLanguage();
    static bool IsLanguageSupported(std::string_view inLanguageName);
    // Empty until a language is loaded, then "Japanese" and "ja", "English" and "en" or "Taiwanese" and "zhtw".
    static const std::string& CurrentLanguageName();
    static const std::string& CurrentLanguageCode();
    static const Culture& CurrentCulture();

    // The catalogues of term files, and the languages that they offer together.
    static void AddMaster(TermSourceMasterAsset& inMasterAsset);
    static const std::vector<std::string>& AvailableLanguages();

    // A source added by hand is asked last, until the next change of language.
    static void AddTermSource(Shared<ITermSource> inTermSource);
    static bool RemoveTermSource(std::string_view inTermSourceName);

    // The empty text when no source knows the key. The text lives until the language changes.
    static const std::string& GetTerm(std::string_view inLocalizeKey);
    static const std::string* TryGetTerm(std::string_view inLocalizeKey);
    static bool HasTerm(std::string_view inLocalizeKey) { return TryGetTerm(inLocalizeKey) != nullptr; }

    static void LocalizeAllText();
    // Whether the localisation tells in the log what it does.
    static bool IsDebugMode();

    static const RLocalizeSettings& Settings();
    static LocalizeResourceManager& ResourceManager();
    // Forgets every loader that was registered, and the localised assets.
    static void ResetResourceManager();

    // ---- Names that stay. Nothing here calls them.
    static bool ShouldInitialize() { return !IsInitialized() && !IsChangingLanguage(); }
    static bool AllowVerticalReading();
    struct LanguageChange {
        std::string oldLanguageName;
        std::string newLanguageName;
    };
    static const Observable<LanguageChange>& OnLanguageChanged();
    static void ClearMasters();
    static const std::vector<Ref<TermSourceMasterAsset>>& TermSourceMasterList();
    static void ClearAllTermSources();
    static bool HasTermSource(std::string_view inTermSourceName);
    static bool SetTermSourceFirst(std::string_view inTermSourceName);
    // Looks for all of them in the source that knew the last one first. Nothing when no source is loaded.
    static std::vector<std::string> GetTerms(std::span<const std::string> inLocalizeKeys);
    static std::vector<std::string> GetCategoryTerms(std::string_view inCategoryName);
    static void LocalizeAllResources(); // images, layouts and frames
    static void LocalizeAll();
    static void SetDebugMode(bool inIsDebugMode);

private:
    static Task<> loadTermSources(std::string inLanguageName);
    static void finishChange(const std::string& inLanguageName);
};

}
