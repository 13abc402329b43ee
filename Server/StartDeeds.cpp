#include "Server/Game.h"

#include "Engine/Core/Strings.h"

// What a player does until the castle's gate opens: the last login, the names and the first sword.
namespace LocalServer {

namespace {

constexpr int STEP_NAME = 1;
constexpr int STEP_CASTLE_NAME = 2;
constexpr int STEP_FAVOURITE_SWORD = 3;
constexpr int FIRST_SWORD_SERIAL = 1;
constexpr size_t LONGEST_NAME = 60; // in bytes

JsonValue emptyObject() { return JsonValue(JsonValue::Members()); }
JsonValue emptyList() { return JsonValue(JsonValue::List()); }

// Steps are never undone.
void reach(Turn& inOutTurn, int inStep)
{
    JsonValue& state = inOutTurn.player.state;
    state.Set("tutorial", std::max(state["tutorial"].Int(), inStep));
    inOutTurn.reply.Set("tutorial", state["tutorial"]);
}

void start(Turn& inOutTurn)
{
    const JsonValue& state = inOutTurn.player.state;
    JsonValue& reply = inOutTurn.reply;
    const auto copy = [&](const char* name, JsonValue otherwise) {
        reply.Set(name, state.Contains(name) ? state[name] : otherwise);
    };
    copy("name", "");
    copy("castle_name", "");
    copy("level", 1);
    copy("exp", 0);
    copy("max_sword", 100);
    copy("max_equip", 300);
    copy("max_artifact", 100);
    copy("tutorial", 0);
    copy("secretary", 0);
    copy("secretary_serial_id", 0);
    copy("secretary_hp", 40);
    copy("secretary_hp_max", 40);
    copy("max_party", 1);
    copy("forge_slot", 2);
    copy("repair_slot", 2);
    copy("created_at", "");
    reply.Set("origin_created_at", reply["created_at"]);
    for (const char* name : {"secretary_bgm_id", "secretary_bgm_flg", "secretary_special_voice_status", "research_id",
                             "clothes_type", "visible_first_sword", "event_id"})
        reply.Set(name, 0);
    for (const char* name : {"is_research_resume", "is_movie_first", "is_service_anniversary_term"})
        reply.Set(name, false);
    for (const char* name : {"item", "furniture", "costume"})
        reply.Set(name, emptyObject());
    JsonValue movie;
    movie.Set("type", 1);
    movie.Set("no", "1");
    reply.Set("movie", JsonValue(JsonValue::List {movie}));
    reply.Set("copyright", "© Morvek");
    // In Japanese the title shows none.
    const std::string language = state["lang_id"].Text();
    const bool hasBanner = language == "2" || language == "3";
    reply.Set("service_announce_banner", hasBanner ? Engine::Format("Pictures/Banner/Welcome{}.png", language) : "");
    JsonValue tiers;
    tiers.Set("charge", emptyList());
    tiers.Set("free", emptyList());
    reply.Set("tier_list", tiers);
    JsonValue currency;
    currency.Set("money", state["money"].Int());
    currency.Set("point", 0);
    reply.Set("currency", currency);
}

void checkName(Turn& inOutTurn) { inOutTurn.reply.Set("is_ngword", false); }

void keepName(Turn& inOutTurn, const char* inField, const char* inName, int inStep)
{
    const std::string& name = inOutTurn.request.Field(inField);
    if (name.empty() || name.size() > LONGEST_NAME)
        return;
    inOutTurn.player.state.Set(inName, name);
    reach(inOutTurn, inStep);
}

void editName(Turn& inOutTurn) { keepName(inOutTurn, "user_name", "name", STEP_NAME); }
void editCastleName(Turn& inOutTurn) { keepName(inOutTurn, "castle_name", "castle_name", STEP_CASTLE_NAME); }

void chooseSword(Turn& inOutTurn)
{
    const int sword = int(Engine::Strings::ToInteger(inOutTurn.request.Field("sword_id")).value_or(0));
    if (sword <= 0)
        return;
    JsonValue& state = inOutTurn.player.state;
    if (state["secretary"].Int() == 0) { // the first sword is chosen once
        state.Set("secretary", sword);
        state.Set("secretary_serial_id", FIRST_SWORD_SERIAL);
    }
    inOutTurn.reply.Set("secretary", state["secretary"]);
    inOutTurn.reply.Set("secretary_serial_id", state["secretary_serial_id"]);
    reach(inOutTurn, STEP_FAVOURITE_SWORD);
}

[[maybe_unused]] const bool s_areAdded = Game::AddDeeds({{"/login/start", start},
                                                         {"/organization/checkname", checkName},
                                                         {"/organization/checkcastlename", checkName},
                                                         {"/tutorial/editname", editName},
                                                         {"/tutorial/editcastlename", editCastleName},
                                                         {"/tutorial/sword", chooseSword}});

}

}
