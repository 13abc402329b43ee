/*
 * Answers the requests that come before there is a session. Answer finds the path in a fixed
 * table, notes the time and calls the member function that stands there; most of them check the
 * sender by id and password. A new player passes through makeGuest, firstLogin, enterWorld, which
 * founds the castle, and secondLogin, which opens the session and hands out its cookie and first
 * token.
 */
#include "Server/Core/Accounts.h"

#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Server/Core/Form.h"
#include "Server/Core/MasterFiles.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Beginning.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

constexpr int HOME_WORLD = 3; // the only one with room; the others are full of people who are never seen
constexpr int FULL = 100;     // percent

// Any number but the home world's counts as full, also 0 or one that doesn't exist, so enterWorld
// lets nobody in there.
int filledOf(int inWorld) { return inWorld == HOME_WORLD ? 20 : FULL; }

}

// The key is the method, a space and the path, which lets GET and POST of /login/sp be two
// different steps. The type beside each function is what DescribeContract prints, so it has to
// change along with the reply that the function builds.
const std::map<std::string, Accounts::Path, std::less<>>& Accounts::paths()
{
    static const std::map<std::string, Path, std::less<>> PATHS {
        {"POST /ver/index", {&Accounts::version, TypeOf<VerIndexApi>()}},
        {"POST /sp/guest", {&Accounts::makeGuest, TypeOf<SpGuestApi>()}},
        {"GET /login/sp", {&Accounts::firstLogin, TypeOf<LoginIndexApi>()}},
        {"POST /login/sp", {&Accounts::secondLogin, TypeOf<LoginSecondApi>()}},
        {"POST /login/spworld", {&Accounts::enterWorld, TypeOf<LoginWorld>()}},
        {"POST /sp/takeovercode", {&Accounts::giveCode, TypeOf<LinkageTakeOverCodeApi>()}},
        {"POST /sp/takeoverconf", {&Accounts::confirmCode, TypeOf<LinkageTakeOverConfirmApi>()}},
        {"POST /sp/takeover", {&Accounts::takeOver, TypeOf<LinkageTakeOverApi>()}},
        {"POST /error/client_report", {&Accounts::logReport, TypeOf<JsonValue>()}},
    };
    return PATHS;
}

// Null for a path that isn't in the table, which Answers turns into false.
const Accounts::Path* Accounts::find(const Request& inRequest)
{
    return Find(paths(), inRequest.method + ' ' + inRequest.path);
}

// The names and types point into the static table, so they outlive the map that is returned.
std::map<std::string_view, const Type*> Accounts::Replies()
{
    std::map<std::string_view, const Type*> replies;
    for (const auto& [name, path] : paths())
        replies[name] = &path.reply;
    return replies;
}

// Only for requests that Answers accepts: the result of find is used without a check.
JsonValue Accounts::Answer(const Request& inRequest, Seconds inNow)
{
    // Set before the call, because findSender, firstLogin and secondLogin read the time from here.
    m_now = inNow;
    const auto answer = find(inRequest)->answer;
    JsonValue reply = (this->*answer)(inRequest);
    // A game that is logged in, or is about to be when a report's answer comes, must keep the token of its session.
    if (!reply.Contains("t") && inRequest.Field(COOKIE).empty() && answer != &Accounts::logReport
        && inRequest.method == "POST")
        reply.Set("t", RandomText(16));
    return reply;
}

void Accounts::Settle(Player& ioPlayer) const
{
    // With a seed given, all accounts start from the same luck. Without one, 8 random bytes give
    // 16 hexadecimal digits, which just fill the 64 bits. It is set before FoundCastle, so that
    // whatever is drawn there comes from it.
    ioPlayer.Luck().state = m_seed ? *m_seed : std::stoull(RandomText(8), nullptr, 16);
    FoundCastle(ioPlayer);
}

void Accounts::ConvertOldPlayers(Seconds inNow)
{
    for (const auto& [id, text] : m_database.TakeOldPlayers()) {
        // Those servers stored names that were no UTF-8, and swords that don't exist.
        const JsonValue old = JsonValue::Parse(Strings::FromCharacters(Strings::ToCharacters(text)));
        Player player(id, inNow);
        // The castle is founded first, and the old values are then written over what it starts
        // with.
        Settle(player);
        Profile& profile = player.Get<Profile>();
        profile.name = old["name"].Text();
        profile.castle_name = old["castle_name"].Text();
        // An old time that can't be read becomes the time of the conversion.
        profile.created_at = ParseTime(old["created_at"].Text()).value_or(inNow);
        // Progress past the CastleName step is cut back to that step; less is kept as it is.
        profile.tutorial = std::min(old["tutorial"].Int(), int(TutorialStep::CastleName));
        if (IsFirstSword(old["secretary"].Int()))
            ChooseFirstSword(player, old["secretary"].Int());
        m_database.Save(player);
    }
}

// None when the id or the password doesn't fit. firstLogin reports that to the game as an answer,
// while the other logins go through requireSender, which refuses.
std::optional<Player> Accounts::findSender(const Request& inRequest)
{
    const Form form(inRequest.method == "GET" ? inRequest.query : inRequest.fields, inRequest.path);
    // A missing or unreadable id becomes 0 and goes through the same password check.
    const int id = ParseInt(form.Text("sp_id")).value_or(0);
    // The offered password is tried only when the present one doesn't fit, since && stops at the
    // first false.
    if (!m_database.IsPasswordRight(id, form.Text("passwd")) && !m_database.AcceptOffered(id, form.Text("passwd")))
        return {};
    return m_database.Load(id, m_now);
}

Player Accounts::requireSender(const Request& inRequest)
{
    std::optional<Player> player = findSender(inRequest);
    // The status BAD_SESSION sends the game back to its title, unlike the plain BAD_REQUEST.
    return player ? std::move(*player) : throw Refusal("the password is wrong", Refusal::BAD_SESSION);
}

JsonValue Accounts::logReport(const Request& inRequest)
{
    // The game's own words go into this line. LogLine turns line breaks and other control
    // characters into spaces, so a report with a long stack trace still takes one line.
    LogLine(Format("the game {} reports {} in {}: {}, at {}", inRequest.Field("app_ver"), inRequest.Field("error_code"),
                   inRequest.Field("scene"), inRequest.Field("error_message"), inRequest.Field("stacktrace")));
    return {};
}

JsonValue Accounts::version(const Request&)
{
    return ToJson(VerIndexApi {.url = Site::WEB_ADDRESS,
                               .url_static = Site::STATIC_ADDRESS,
                               .url_app = Site::APPLICATION_ADDRESS,
                               .privacy_policy_ver = Site::DOCUMENTS_VERSION,
                               .terms_ver = Site::DOCUMENTS_VERSION,
                               .is_debug = true,
                               .copyright = Site::COPYRIGHT});
}

// A request that is sent again makes another account, and nobody ever uses the first.
JsonValue Accounts::makeGuest(const Request&)
{
    const std::string password = NewPassword();
    JsonValue reply;
    // The game learns its id and password from this reply, and sends them back under the same two
    // names for findSender.
    reply.Set("sp_id", m_database.CreateAccount(password));
    reply.Set("passwd", password);
    return reply;
}

JsonValue Accounts::firstLogin(const Request& inRequest)
{
    const std::optional<Player> player = findSender(inRequest);
    const std::filesystem::path& content = Folders::Get().content;
    LoginIndexApi reply;
    // An account that has entered no world yet is neither registered nor deleted: both flags are
    // false.
    reply.is_regist = player && player->HasCastle();
    reply.is_delete = !player; // on one machine, a stranger's account is gone for good
    reply.url = Site::APPLICATION_ADDRESS;
    for (const int id : {1, 2, HOME_WORLD})
        reply.world_list[std::to_string(id)] = {
            .world_id = id, .url = Site::APPLICATION_ADDRESS, .value = filledOf(id)};
    reply.master_bin = MasterFiles::NameAt(m_now);
    if (Files::Exists(content / "asset_key")) // without encrypted bundles there is none
        reply.asset_encrypt_key = Files::ReadText(content / "asset_key");
    reply.asset_ver = "1"; // stands in addresses only: bundles and tables go by their own hashes
    return ToJson(reply);
}

JsonValue Accounts::enterWorld(const Request& inRequest)
{
    Player player = requireSender(inRequest);
    const int filled = filledOf(Form(inRequest.fields, inRequest.path).Int("world_id"));
    // Only the first entry founds a castle. When the request comes again, the player has one, and
    // nothing is settled or saved a second time. A full world is no error: the reply says so with
    // is_entry false and a rate of 100.
    if (filled < FULL && !player.HasCastle()) {
        Settle(player);
        m_database.Save(player);
    }
    return ToJson(LoginWorld {.is_entry = filled < FULL, .rate = filled, .url = Site::APPLICATION_ADDRESS});
}

JsonValue Accounts::secondLogin(const Request& inRequest)
{
    Player player = requireSender(inRequest);
    // Without a castle there is nothing to log in to, so enterWorld has to come first.
    Require(player.HasCastle(), "the account has entered no world");
    player.Get<Session>().language = LanguageOf(inRequest.Field("lang_id"));
    m_database.Save(player);
    const Profile& profile = player.Get<Profile>();
    JsonValue reply = ToJson(LoginSecondApi {.url = Site::APPLICATION_ADDRESS,
                                             .url_static = Site::STATIC_ADDRESS,
                                             .user_id = std::to_string(player.Id()),
                                             .tutorial = profile.tutorial,
                                             .cookie_name = COOKIE,
                                             .cookie_value = m_database.OpenSession(player.Id()),
                                             .is_new_regist = profile.tutorial == 0,
                                             .regist_at = TimeText(profile.created_at)});
    // Set here so that Answer doesn't add a random token that belongs to no player.
    reply.Set("t", m_database.NewToken(player.Id(), m_now));
    return reply;
}

}
