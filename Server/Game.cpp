/*
 * Decides the reply to each request. Downloads are served before the lock is taken; the rest runs
 * one at a time under m_mutex. A request with a token is first sought among the kept replies. Then
 * comes the table of answers that need no login; failing that, a GET gets a page, and anything
 * else needs a player with the right cookie and a deed that AddDeeds has put into the table.
 * Replies are kept by path and form, so that a repeated request can get its first answer without
 * being carried out twice.
 */
#include "Server/Game.h"

#include "Engine/Storage/Files.h"

namespace LocalServer {

namespace {

constexpr int HOME_WORLD = 3; // the only one with room; the others are full of people who are never seen
constexpr int STATUS_TOKEN = 1;
constexpr const char* COOKIE = "castle";
constexpr const char* CACHE_VERSION = "1";
constexpr size_t KEPT_REPLIES = 32;

// Made at the first call, so that AddDeeds works while static objects of other files are still
// being set up, in whatever order. It is not deleted, so it can't be gone too early when the
// program ends.
Game::Deeds& deeds()
{
    static auto* s_deeds = new Game::Deeds;
    return *s_deeds;
}

std::string now() { return TimeInJapan(time(nullptr)); }

// Around every answer to the game: its next token, the time, and whether all went well.
Reply enveloped(JsonValue inReply, int inStatus = 0)
{
    inReply.Set("t", RandomText(16));
    inReply.Set("now", now());
    inReply.Set("ev", CACHE_VERSION);
    inReply.Set("status", inStatus);
    return {.body = inReply.Write()};
}

// In percent.
constexpr int FULL = 100;
// A world_id that is missing or no number arrives as 0 and so counts as full, which makes
// enterWorld refuse it.
int filledOf(int inWorld) { return inWorld < HOME_WORLD ? FULL : 20; }

// The game sends a request again, token and all, when it heard no answer.
std::string keyOf(const Request& inRequest)
{
    // The fields lie in a sorted map, so their order in the form doesn't matter: t=x and a=1 sent
    // to /p give /p&a=1&t=x. The uid stands in the query, outside the key, so answerPlayer keeps
    // replies under the player's id as well.
    std::string key = inRequest.path;
    for (const auto& [name, value] : inRequest.fields)
        key += Format("&{}={}", name, value);
    return key;
}

}

std::string TimeInJapan(int64_t inSeconds)
{
    // Shifting by nine hours and reading the result as UTC leaves the machine's time zone out of
    // it: 0 becomes 1970-01-01 09:00:00.
    const time_t seconds = inSeconds + 9 * 60 * 60;
    std::tm parts {};
    gmtime_r(&seconds, &parts);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts);
    return text;
}

// Members are set up in the order in which Game.h declares them, so m_site reads inContent before
// m_content takes it by move. Keep that order.
Game::Game(std::filesystem::path inContent, std::filesystem::path inPages, const std::filesystem::path& inData)
    : m_site(inContent, std::move(inPages)), m_content(std::move(inContent)), m_players(inData / "players.sqlite")
{
}

bool Game::AddDeeds(Deeds inDeeds)
{
    // A path that already has a deed keeps it, as merge moves just the new ones. No lock is taken,
    // so deeds must be added before requests are answered.
    deeds().merge(inDeeds);
    return true;
}

Reply Game::Answer(const Request& inRequest)
{
    if (inRequest.host.starts_with("static."))
        return m_site.Download(inRequest);
    const std::scoped_lock lock(m_mutex);
    const std::string key = keyOf(inRequest);
    // Without a token a repeat can't be told from a new request. With one, a second /sp/guest gets
    // the account of the first, until 32 newer replies have pushed it out.
    if (!inRequest.Field("t").empty()) {
        const auto kept = std::ranges::find(m_lastReplies, key, &KeptReply::first);
        if (kept != m_lastReplies.end())
            return {.body = kept->second};
    }
    const auto reply = answerBeforeLogin(inRequest);
    if (!reply)
        return inRequest.method == "GET" ? m_site.Page(inRequest) : answerPlayer(inRequest, key);
    m_lastReplies.emplace_back(key, enveloped(*reply).body);
    if (m_lastReplies.size() > KEPT_REPLIES)
        m_lastReplies.pop_front();
    return {.body = m_lastReplies.back().second};
}

std::optional<JsonValue> Game::answerBeforeLogin(const Request& inRequest)
{
    static const std::map<std::string, JsonValue (Game::*)(const Request&)> ANSWERS {
        {"POST /ver/index", &Game::tellVersion},
        {"POST /sp/guest", &Game::makeGuest},
        {"GET /login/sp", &Game::firstLogin},
        {"POST /login/sp", &Game::secondLogin},
        {"POST /login/spworld", &Game::enterWorld},
        {"POST /sp/takeovercode", &Game::giveCode},
        {"POST /sp/takeoverconf", &Game::confirmCode},
        {"POST /sp/takeover", &Game::takeOver},
        {"POST /error/client_report", &Game::noteFailure},
    };
    // Method and path make one key, as GET and POST of /login/sp are two different steps.
    const auto answer = ANSWERS.find(inRequest.method + ' ' + inRequest.path);
    if (answer == ANSWERS.end())
        return {};
    return (this->*answer->second)(inRequest);
}

std::optional<Player> Game::senderOf(const Request& inRequest)
{
    return m_players.FindByPassword(NumberIn(inRequest.Field("sp_id")), inRequest.Field("passwd"));
}

JsonValue Game::noteFailure(const Request& inRequest)
{
    std::fprintf(stderr, "The game reports %s: %s\n", inRequest.Field("error_code").c_str(),
                 inRequest.Field("error_message").c_str());
    return {};
}

JsonValue Game::tellVersion(const Request&)
{
    JsonValue reply;
    reply.Set("url", WEB_ADDRESS);
    // Answer knows downloads by a host that begins with "static.", so this address must keep that
    // beginning.
    reply.Set("url_static", STATIC_ADDRESS);
    reply.Set("url_app", APPLICATION_ADDRESS);
    reply.Set("is_verup", false);
    reply.Set("only_def_texture", false);
    reply.Set("privacy_policy_ver", 1);
    reply.Set("terms_ver", 1);
    reply.Set("is_debug", true);
    reply.Set("copyright", "© Morvek");
    return reply;
}

JsonValue Game::makeGuest(const Request&)
{
    const std::string password = RandomText(8);
    JsonValue reply;
    reply.Set("sp_id", m_players.Create(password).id);
    reply.Set("passwd", password);
    return reply;
}

JsonValue Game::firstLogin(const Request& inRequest)
{
    const auto player = m_players.FindByPassword(NumberIn(inRequest.Query("sp_id")), inRequest.Query("passwd"));
    JsonValue reply;
    reply.Set("is_regist", player && player->IsInWorld());
    reply.Set("is_ban", false);
    reply.Set("is_delete", !player); // a stranger's account is gone for good
    reply.Set("game_type", 0);
    reply.Set("client_ver", 0);
    reply.Set("url", APPLICATION_ADDRESS);
    JsonValue worlds;
    for (const int id : {1, 2, HOME_WORLD}) {
        JsonValue world;
        world.Set("world_id", id);
        world.Set("url", APPLICATION_ADDRESS);
        world.Set("value", filledOf(id));
        worlds.Set(std::to_string(id), world);
    }
    reply.Set("world_list", worlds);
    reply.Set("master_bin", Engine::Files::ReadText(m_content / "master_bin"));
    // Without encrypted bundles there is no key.
    const std::filesystem::path keyFile = m_content / "asset_key";
    reply.Set("asset_encrypt_key", Engine::Files::Exists(keyFile) ? Engine::Files::ReadText(keyFile) : std::string());
    reply.Set("asset_ver", CACHE_VERSION);
    return reply;
}

JsonValue Game::enterWorld(const Request& inRequest)
{
    JsonValue reply;
    auto player = senderOf(inRequest);
    const int filled = filledOf(NumberIn(inRequest.Field("world_id")));
    const bool isEntry = player && filled < FULL;
    reply.Set("is_entry", isEntry);
    reply.Set("rate", filled);
    reply.Set("url", APPLICATION_ADDRESS);
    // Whoever comes back must keep the date and the tutorial; without this check each entry would
    // start them afresh.
    if (isEntry && !player->IsInWorld()) {
        player->state.Set("created_at", now());
        player->state.Set("tutorial", 0);
        m_players.Save(*player);
    }
    return reply;
}

JsonValue Game::secondLogin(const Request& inRequest)
{
    JsonValue reply;
    auto player = senderOf(inRequest);
    if (!player)
        return reply;
    // The new cookie replaces the saved one, so answerPlayer refuses a device that logged in
    // earlier.
    player->cookie = RandomText(16);
    if (player->IsInWorld())
        player->state.Set("lang_id", inRequest.Field("lang_id"));
    m_players.Save(*player);
    reply.Set("url", APPLICATION_ADDRESS);
    reply.Set("url_static", STATIC_ADDRESS);
    reply.Set("user_id", std::to_string(player->id));
    reply.Set("tutorial", player->state["tutorial"].Int());
    reply.Set("cookie_name", COOKIE);
    reply.Set("cookie_value", player->cookie);
    reply.Set("is_cooperate", false);
    reply.Set("is_new_regist", player->state["tutorial"].Int() == 0);
    reply.Set("regist_at", player->state["created_at"]);
    return reply;
}

Reply Game::answerPlayer(const Request& inRequest, const std::string& inKey)
{
    auto player = m_players.Find(NumberIn(inRequest.Query("uid")));
    // The cookie comes back as a form field. A missing field reads as empty, so a player without a
    // cookie has to be refused before the two are compared.
    if (!player || player->cookie.empty() || inRequest.Field(COOKIE) != player->cookie)
        return enveloped({}, STATUS_TOKEN);
    const auto deed = deeds().find(inRequest.path);
    if (deed == deeds().end())
        return Reply::NotFound();

    if (!inRequest.Field("t").empty()) {
        if (const auto kept = m_players.FindReply(player->id, inKey))
            return {.body = *kept};
    }
    Turn turn {inRequest, *player, {}};
    // If a deed throws, neither call below is reached, and its changes to the player are dropped.
    deed->second(turn);
    const Reply reply = enveloped(turn.reply);
    // Saved before the reply is kept: the other way round, a failure in between would leave a
    // reply that tells of a lost change.
    m_players.Save(*player);
    m_players.KeepReply(player->id, inKey, reply.body);
    return reply;
}

}
