/*
 * Answers the requests a player makes before the game proper: it fills the login reply, checks and
 * keeps the two names, and sets the first sword. Each handler works on one Turn, reading the
 * request's fields, changing the player's state and writing the reply. The state may lack fields:
 * the login fills them from BEGINNING in the reply, without storing them. Handlers that keep an
 * answer end in reach, which raises the tutorial step.
 */
#include "Server/Game.h"

// What a player does until the castle's gate opens: the last login, the names and the first sword.
namespace LocalServer {

namespace {

constexpr int STEP_NAME = 1;
constexpr int STEP_CASTLE_NAME = 2;
constexpr int STEP_FAVOURITE_SWORD = 3;
constexpr int FIRST_SWORD_SERIAL = 1;
// A kana takes three bytes in UTF-8, so a name of these may have 20 characters.
constexpr size_t LONGEST_NAME = 60; // in bytes

// What the title asks for, as everybody begins.
constexpr const char* BEGINNING = R"({
    "name": "", "castle_name": "", "level": 1, "exp": 0, "tutorial": 0, "created_at": "", "copyright": "© Morvek",
    "max_sword": 100, "max_equip": 300, "max_artifact": 100, "max_party": 1, "forge_slot": 2, "repair_slot": 2,
    "item": {}, "furniture": {}, "costume": {}, "clothes_type": 0, "tier_list": {"charge": [], "free": []},
    "secretary": 0, "secretary_serial_id": 0, "secretary_hp": 40, "secretary_hp_max": 40, "secretary_bgm_id": 0,
    "secretary_bgm_flg": 0, "secretary_special_voice_status": 0, "visible_first_sword": 0, "event_id": 0,
    "research_id": 0, "is_research_resume": false, "is_service_anniversary_term": false,
    "is_movie_first": false, "movie": [{"type": 1, "no": "1"}]
})";

// Steps are never undone.
void reach(Turn& inOutTurn, int inStep)
{
    JsonValue& state = inOutTurn.player.state;
    // A late or repeated request leaves the step alone: with 3 stored, a new name asks for 1 and
    // the reply still says 3.
    state.Set("tutorial", std::max(state["tutorial"].Int(), inStep));
    inOutTurn.reply.Set("tutorial", state["tutorial"]);
}

void start(Turn& inOutTurn)
{
    const JsonValue& state = inOutTurn.player.state;
    JsonValue& reply = inOutTurn.reply;
    const JsonValue beginning = JsonValue::Parse(BEGINNING);
    // BEGINNING decides which fields go out here, so a field found only in the state is not sent
    // by this loop. What counts is whether the state has the field: a stored 0 or empty text goes
    // before the default.
    for (const auto& [name, value] : beginning.Entries())
        reply.Set(name, state.Contains(name) ? state[name] : value);
    // Taken from the reply, not the state, so that it has a value even when only the default
    // exists.
    reply.Set("origin_created_at", reply["created_at"]);
    // In Japanese the title shows none.
    const std::string language = state["lang_id"].Text();
    const bool hasBanner = language == ENGLISH || language == CHINESE;
    reply.Set("service_announce_banner", hasBanner ? Format("Pictures/Banner/Welcome{}.png", language) : "");
    JsonValue currency;
    currency.Set("money", state["money"].Int());
    currency.Set("point", 0);
    reply.Set("currency", currency);
}

// Wherever such a name is shown, it could be taken for the tags of a styled text.
bool isForbidden(std::string_view inName) { return inName.find_first_of("<>") != std::string_view::npos; }

void check(Turn& inOutTurn, const char* inField)
{
    // This only tells the answer and keeps nothing; keepName makes the same test again, as an edit
    // need not follow a check.
    inOutTurn.reply.Set("is_ngword", isForbidden(inOutTurn.request.Field(inField)));
}

void checkName(Turn& inOutTurn) { check(inOutTurn, "user_name"); }
void checkCastleName(Turn& inOutTurn) { check(inOutTurn, "castle_name"); }

void keepName(Turn& inOutTurn, const char* inField, const char* inName, int inStep)
{
    const std::string& name = inOutTurn.request.Field(inField);
    // A refused name changes neither state nor reply: reach is not called, so "tutorial" is
    // missing from the answer.
    if (name.empty() || name.size() > LONGEST_NAME || isForbidden(name))
        return;
    inOutTurn.player.state.Set(inName, name);
    reach(inOutTurn, inStep);
}

void editName(Turn& inOutTurn) { keepName(inOutTurn, "user_name", "name", STEP_NAME); }
void editCastleName(Turn& inOutTurn) { keepName(inOutTurn, "castle_name", "castle_name", STEP_CASTLE_NAME); }

void chooseSword(Turn& inOutTurn)
{
    const int sword = NumberIn(inOutTurn.request.Field("sword_id"));
    // Zero must not get through, because 0 in "secretary" means that no sword has been chosen yet.
    if (sword <= 0)
        return;
    JsonValue& state = inOutTurn.player.state;
    if (state["secretary"].Int() == 0) { // the first sword is chosen once
        state.Set("secretary", sword);
        state.Set("secretary_serial_id", FIRST_SWORD_SERIAL);
    }
    // The stored sword is sent, not the one asked for: after 5 was chosen, a request for 7 is
    // answered with 5.
    inOutTurn.reply.Set("secretary", state["secretary"]);
    inOutTurn.reply.Set("secretary_serial_id", state["secretary_serial_id"]);
    reach(inOutTurn, STEP_FAVOURITE_SWORD);
}

// The constant exists for its initialiser, which registers the handlers at program start; nobody
// reads its value.
[[maybe_unused]] const bool s_areAdded = Game::AddDeeds({{"/login/start", start},
                                                         {"/organization/checkname", checkName},
                                                         {"/organization/checkcastlename", checkCastleName},
                                                         {"/tutorial/editname", editName},
                                                         {"/tutorial/editcastlename", editCastleName},
                                                         {"/tutorial/sword", chooseSword}});

}

}
