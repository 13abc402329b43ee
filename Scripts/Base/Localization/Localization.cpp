/*
 * Holds the language of the game and answers term keys from the sources loaded for it. Masters
 * must be added first, since a language counts as supported only when one of them offers it.
 * Initialize picks a name and hands it to ChangeLanguage, which lets loadTermSources refill the
 * list of sources and then finishChange set name, code, culture and font. TryGetTerm walks that
 * list from its front. Everything lives in the one s_state, so a change replaces the sources for
 * all callers at once.
 */
#include "Scripts/Base/Localization/Localization.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/Culture.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Text/Font.h"
#include "Scripts/Base/Localization/Assets/LocalizeResourceManager.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/Localization/ClassLogger.h"
#include "Scripts/Base/Localization/ILocalizable.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Localization/MissingTerms.h"
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"
#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

namespace {

// Holds the language's name, not its code. Under another key, choices already saved would not be
// found.
constexpr const char* LANGUAGE_PREFERENCE = "UserLanguage";
constexpr ClassLogger LOGGER("Localization");
constexpr TermKey OWN_WORDS {"COMMON-TEXT-OWN_WORDS"}; // names that no dictionary has, with blanks between

struct State {
    Ref<LocalizeSettings> settings;
    Shared<LocalizeResourceManager> resourceManager;
    std::vector<Ref<TermSourceMasterAsset>> masters;
    std::vector<std::string> availableLanguages;
    // No entry may be null: findSource and the lookups dereference each one without a check.
    std::vector<Shared<ITermSource>> termSources;

    bool isChanging = false;
    std::string languageName;
    std::string languageCode;
    // Never null, so CurrentCulture can dereference it before a language is loaded.
    const Culture* culture = &Culture::Invariant();
    bool allowsVerticalReading = false;
    bool isDebugMode = false;
    Subject<Localization::LanguageChange> changed;
};
Static<State> s_state;

auto findSource(std::string_view inName)
{
    return std::ranges::find_if(s_state->termSources, [&](const auto& source) { return source->Name() == inName; });
}

// The one that the device speaks, or at least its kin: who reads simplified Chinese can read the traditional one, too.
std::string offeredDeviceLanguage()
{
    const std::string device = DeviceLanguage();
    // The full device language is tried on all names before its part ahead of the hyphen: "zh-tw"
    // first, then "zh", which fits any name whose device language starts so. Without a hyphen both
    // rounds look for the same text.
    for (const std::string& wanted : {device, device.substr(0, device.find('-'))}) {
        if (const auto found = FindIf(s_state->availableLanguages, [&](const std::string& name) {
                return LanguageDefinitions::NameToDeviceLanguage(name).starts_with(wanted);
            }))
            return *found;
    }
    return {};
}

// Takes the entry by value, because the coroutine may still need it after the master's own entry
// is gone. A load that yields no source is skipped without failing the change.
Task<> loadTermSource(TermSourceEntry inEntry)
{
    const Shared<ITermSource> source = co_await Localization::ResourceManager().LoadTermSourceFromAsset(
        {inEntry.load_type, inEntry.language_name, inEntry.file_path});
    if (source)
        s_state->termSources.push_back(source);
}

void localizeAll(bool inLocalizeText, bool inLocalizeResources)
{
    LOGGER.Log(Format("Text: {}  Resources:{}", inLocalizeText, inLocalizeResources));
    std::vector<ILocalizable*> parts = Scenes::FindComponents<ILocalizable>();
    std::erase_if(parts, [=](const ILocalizable* part) {
        return part->LocalizeOrder() == ILocalizable::Order::Text ? !inLocalizeText : !inLocalizeResources;
    });
    std::ranges::stable_sort(parts, {}, &ILocalizable::LocalizeOrder);
    // The raw pointers become Refs before the first Localize runs, and each is tested right before
    // its turn, so a part that is gone by then is skipped.
    for (const Ref<ILocalizable>& part : std::vector<Ref<ILocalizable>>(parts.begin(), parts.end())) {
        if (part)
            part->Localize();
    }
}

}

Task<bool> Localization::Initialize(std::string inForceLanguageName)
{
    // With the old name left in place, asking for the same language would end in ChangeLanguage's
    // early return, and the sources cleared here would stay empty.
    s_state->languageName.clear();
    s_state->languageCode.clear();
    s_state->termSources.clear();
    if (!s_state->resourceManager)
        ResetResourceManager();

    std::string name = std::move(inForceLanguageName);
    if (!IsLanguageSupported(name))
        name = GetStartupLanguageName();
    if (name.empty()) {
        LOGGER.LogWarning("対応可能の言語が見つけられません");
        co_return false;
    }
    co_return co_await ChangeLanguage(name);
}

// Each step runs only while the name found so far is unsupported, so a stored language that no
// master offers gives way to the next choice. The result is empty only when no language is
// available.
std::string Localization::GetStartupLanguageName()
{
    std::string name;
    if (Settings().use_preferences)
        name = Preferences::GetString(LANGUAGE_PREFERENCE);
    if (!IsLanguageSupported(name) && Settings().use_device_language)
        name = offeredDeviceLanguage();
    if (!IsLanguageSupported(name))
        name = AvailableLanguages().empty() ? std::string() : AvailableLanguages().front();
    return name;
}

Task<bool> Localization::ChangeLanguage(std::string inLanguageName, bool inForceChange)
{
    if (IsChangingLanguage()) {
        LOGGER.LogError("すでに言語変更中です");
        co_return false;
    }
    if (!inForceChange && inLanguageName == CurrentLanguageName())
        co_return true;
    if (!IsLanguageSupported(inLanguageName)) {
        LOGGER.LogError("言語が対応てきません：" + inLanguageName);
        co_return false;
    }

    // No co_await lies between the check of IsChangingLanguage and this line, so no other change
    // can start in between on the same thread.
    s_state->isChanging = true;
    // Resets the flag on every way out, failures included; left set, it would make ChangeLanguage
    // refuse all later calls.
    const Finally end([] { s_state->isChanging = false; });
    try {
        co_await loadTermSources(inLanguageName);
        finishChange(inLanguageName);
        co_return true;
    } catch (...) {
        LOGGER.LogError(DescribeFailure(std::current_exception()));
        co_return false;
    }
}

Task<> Localization::loadTermSources(std::string inLanguageName)
{
    s_state->termSources.clear();
    std::vector<Task<>> loads;
    // Walks a copy, so that masters added or cleared while a load starts cannot invalidate the
    // loop.
    for (const Ref<TermSourceMasterAsset>& master : std::vector(s_state->masters)) {
        const TermSourceEntry* const entry = master ? master->GetTermSourceEntry(inLanguageName) : nullptr;
        if (entry && !ResourceManager().IsLoadingAsset(entry->file_path))
            loads.push_back(loadTermSource(*entry));
    }
    // When one fails, the others are awaited all the same: none may arrive during the next change.
    std::exception_ptr failure;
    for (const Task<>& load : loads) {
        try {
            co_await load;
        } catch (...) {
            // A later failure overwrites an earlier one; only the last is thrown on to
            // ChangeLanguage.
            failure = std::current_exception();
        }
    }
    if (failure)
        std::rethrow_exception(failure);
}

// The state is complete before the event is sent, so listeners already read the new language,
// while the texts on the screen are renewed after them. The change still counts as running here: a
// listener that calls ChangeLanguage is refused.
void Localization::finishChange(const std::string& inLanguageName)
{
    const std::string oldName = std::exchange(s_state->languageName, inLanguageName);
    s_state->languageCode = LanguageDefinitions::NameToCode(inLanguageName, true);
    // Both forms are needed: for "Taiwanese" the stored code is "zhtw", while culture and font are
    // chosen with "zh-tw".
    const std::string codeWithHyphen = LanguageDefinitions::NameToCode(inLanguageName, false);
    s_state->culture = &Culture::Of(codeWithHyphen);
    Font::SetLanguage(codeWithHyphen, OWN_WORDS);
    s_state->allowsVerticalReading = LanguageDefinitions::AllowVerticalText(inLanguageName);
    if (Settings().use_preferences)
        Preferences::SetString(LANGUAGE_PREFERENCE, inLanguageName);
    LOGGER.BatchModeLog(inLanguageName);
    s_state->changed.Send({oldName, inLanguageName});
    LocalizeAllText();
}

bool Localization::IsChangingLanguage() { return s_state->isChanging; }

bool Localization::IsLanguageSupported(std::string_view inLanguageName)
{
    return Contains(AvailableLanguages(), inLanguageName);
}

const std::string& Localization::CurrentLanguageName() { return s_state->languageName; }
const std::string& Localization::CurrentLanguageCode() { return s_state->languageCode; }
const Culture& Localization::CurrentCulture() { return *s_state->culture; }
bool Localization::AllowVerticalReading() { return s_state->allowsVerticalReading; }
const Observable<Localization::LanguageChange>& Localization::OnLanguageChanged() { return s_state->changed; }

void Localization::AddMaster(TermSourceMasterAsset& inMasterAsset)
{
    if (Contains(s_state->masters, &inMasterAsset))
        return;
    s_state->masters.emplace_back(&inMasterAsset);
    // The check reads the list that the loop extends, so a name offered twice is kept once, at its
    // first place. That order decides which language GetStartupLanguageName falls back to.
    for (std::string& language : inMasterAsset.LanguageNames()) {
        if (!IsLanguageSupported(language))
            s_state->availableLanguages.push_back(std::move(language));
    }
}

// Leaves the current name, code and culture alone, so IsInitialized answers as before, though no
// language is supported until a master is added.
void Localization::ClearMasters()
{
    s_state->masters.clear();
    s_state->availableLanguages.clear();
    s_state->termSources.clear();
}

const std::vector<Ref<TermSourceMasterAsset>>& Localization::TermSourceMasterList() { return s_state->masters; }
const std::vector<std::string>& Localization::AvailableLanguages() { return s_state->availableLanguages; }

void Localization::AddTermSource(Shared<ITermSource> inTermSource)
{
    s_state->termSources.push_back(std::move(inTermSource));
}

bool Localization::RemoveTermSource(std::string_view inTermSourceName)
{
    const auto found = findSource(inTermSourceName);
    if (found == s_state->termSources.end())
        return false;
    s_state->termSources.erase(found);
    return true;
}

void Localization::ClearAllTermSources() { s_state->termSources.clear(); }

bool Localization::HasTermSource(std::string_view inTermSourceName)
{
    return findSource(inTermSourceName) != s_state->termSources.end();
}

bool Localization::SetTermSourceFirst(std::string_view inTermSourceName)
{
    const auto found = findSource(inTermSourceName);
    if (found == s_state->termSources.end())
        return false;
    // Only the found source moves, the others keep their order: A, B, C with C found becomes C, A,
    // B.
    std::rotate(s_state->termSources.begin(), found, found + 1);
    return true;
}

const std::string* Localization::TryGetTerm(std::string_view inLocalizeKey)
{
    // Only a null pointer leads on to the next source; an empty term counts as found.
    for (const Shared<ITermSource>& source : s_state->termSources) {
        if (const std::string* term = source->TryGetTerm(inLocalizeKey))
            return term;
    }
    return nullptr;
}

const std::string& Localization::GetTerm(std::string_view inLocalizeKey)
{
    // Static, because the caller gets a reference that must outlive the call.
    static const std::string s_missing;
    const std::string* const term = TryGetTerm(inLocalizeKey);
    if (!term)
        MissingTerms::Note(inLocalizeKey);
    return term ? *term : s_missing;
}

// Unless no source is loaded, the result has one text per key, in the order of the keys, with an
// empty one for an unknown key. Unlike GetTerm, it does not note missing keys.
std::vector<std::string> Localization::GetTerms(std::span<const std::string> inLocalizeKeys)
{
    const std::vector<Shared<ITermSource>>& sources = s_state->termSources;
    std::vector<std::string> terms;
    if (sources.empty())
        return terms;
    Shared<ITermSource> last = sources.front();
    // With sources A and B, a key known only to B makes B the last one. A following key that both
    // know is then answered by B, although TryGetTerm would take it from A.
    for (const std::string& key : inLocalizeKeys) {
        const std::string* term = last->TryGetTerm(key);
        for (auto source = sources.begin(); !term && source != sources.end(); ++source) {
            term = (*source)->TryGetTerm(key);
            if (term)
                last = *source;
        }
        terms.push_back(term ? *term : std::string());
    }
    return terms;
}

std::vector<std::string> Localization::GetCategoryTerms(std::string_view inCategoryName)
{
    std::vector<std::string> terms;
    for (const Shared<ITermSource>& source : s_state->termSources)
        std::ranges::move(source->GetTermsForCategory(inCategoryName), std::back_inserter(terms));
    return terms;
}

void Localization::LocalizeAllText() { localizeAll(true, false); }
void Localization::LocalizeAllResources() { localizeAll(false, true); }
void Localization::LocalizeAll() { localizeAll(true, true); }

bool Localization::IsDebugMode() { return s_state->isDebugMode; }
void Localization::SetDebugMode(bool inIsDebugMode) { s_state->isDebugMode = inIsDebugMode; }

const RLocalizeSettings& Localization::Settings()
{
    static const RLocalizeSettings s_usual {.category_separator = "-"}; // as the key tables write their keys
    // While the asset cannot be loaded, each call tries again and s_usual answers.
    if (!s_state->settings)
        s_state->settings = Resources::Load<LocalizeSettings>("LocalizeSettings");
    return s_state->settings ? s_state->settings->values : s_usual;
}

LocalizeResourceManager& Localization::ResourceManager()
{
    if (!s_state->resourceManager)
        ResetResourceManager();
    return *s_state->resourceManager;
}

// Callers should not keep a reference from ResourceManager across this call, since the manager
// behind it is replaced.
void Localization::ResetResourceManager()
{
    s_state->resourceManager = Make<LocalizeResourceManager>();
    LocalizedResourceCache::Clear();
}

}
