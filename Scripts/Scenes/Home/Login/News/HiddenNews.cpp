/*
 * Keeps the hidden ids as one comma-separated preference string and reads it again on each call,
 * so the string is the sole state. A change loads the whole set, alters it and writes it back.
 */
#include "Scripts/Scenes/Home/Login/News/HiddenNews.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"

namespace Morvek {

namespace {

constexpr const char* KEY = PlayerPrefsKeyData::HOME_DONT_DISPLAY_NEWS_IDS;

std::set<int64_t> load()
{
    std::set<int64_t> ids;
    const std::string stored = SaveUtill::GetString(KEY, "");
    for (const std::string_view part : Strings::Split(stored, ','))
        ids.insert(Strings::ToInteger(part).value_or(0));
    // A part that yields no number has become 0, so this drops it: "12,,7" gives {7, 12}.
    ids.erase(0);
    return ids;
}

void store(const std::set<int64_t>& inIds) { SaveUtill::SetString(KEY, Strings::Join(inIds, ",")); }

}

bool HiddenNews::Contains(int inNewsId) { return load().contains(inNewsId); }

void HiddenNews::Add(int inNewsId)
{
    std::set<int64_t> ids = load();
    // An id that is already hidden costs no write.
    if (inNewsId != 0 && ids.insert(inNewsId).second)
        store(ids);
}

void HiddenNews::KeepOnly(const std::vector<int>& inOfferedIds)
{
    std::set<int64_t> ids = load();
    std::erase_if(ids, [&](int64_t id) { return !Engine::Contains(inOfferedIds, id); });
    store(ids);
}

}
