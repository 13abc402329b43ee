/*
 * Collects keys without a text in one shared set, each held once. Note adds to it as code asks;
 * Take adds what the screen shows, then hands the set over and leaves it empty.
 */
#include "Scripts/Base/Localization/MissingTerms.h"

#include "Engine/UI/Text.h"
#include "Engine/UI/UnreadableTexts.h"
#include "Scripts/Base/Localization/ILocalizable.h"
#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

namespace {
Static<std::set<std::string>> s_keys;
}

void MissingTerms::Note(std::string_view inKey)
{
    if (!inKey.empty()) // the tables of numerals have it for 0
        s_keys->emplace(inKey);
}

std::set<std::string> MissingTerms::Take()
{
    // Shown texts are checked anew, so one that still lacks its term is reported again by the next
    // call.
    for (const Text* text : ShownTexts()) {
        const auto* const localized = dynamic_cast<const ILocalizable*>(text);
        if (localized && !localized->LocalizeKey().empty() && !Localization::HasTerm(localized->LocalizeKey()))
            Note(localized->LocalizeKey());
    }
    return std::exchange(*s_keys, {});
}

}
