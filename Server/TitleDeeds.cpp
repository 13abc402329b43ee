/*
 * Answers small requests around the title: the news in the player's language, a survey, whether
 * walks are open, and the deletion of a player. Deleting takes two requests, joined by a token in
 * the player's state: checkDelete stores and sends it, and deletePlayer acts only when the same
 * one comes back.
 */
#include "Server/Enciphered.h"
#include "Server/Game.h"

// What the title and the popups above it ask for beside the login.
namespace LocalServer {

namespace {

struct News {
    int number;
    // The bare name of the file: tellNews turns "Gate" into Pictures/News/Gate.png.
    const char* picture;
    const char* texts[3]; // Japanese, English, Traditional Chinese
};
constexpr News NEWS[] = {
    {1,
     "Gate",
     {"城門が開きました。ようこそ、宵の城へ。", "The gate stands open. Welcome to the evening castle.",
      "城門已開。歡迎來到宵之城。"}},
    {2,
     "Petals",
     {"花の下で、刀士たちがお待ちしています。", "Your warriors are waiting beneath the blossoms.",
      "刀士們在花下等候您。"}},
    {3, "Forge", {"鍛刀所に火が入りました。", "The forge has been lit.", "鍛刀所已點燃爐火。"}},
};

const char* textFor(const News& inNews, const Player& inPlayer)
{
    const std::string language = inPlayer.state["lang_id"].Text();
    // Picks the index in the order of News::texts; a language that is neither English nor Chinese
    // gets the Japanese text at 0.
    return inNews.texts[language == ENGLISH ? 1 : language == CHINESE ? 2 : 0];
}

void tellNews(Turn& inOutTurn)
{
    JsonValue list = JsonValue(JsonValue::List());
    for (const News& news : NEWS) {
        JsonValue entry;
        entry.Set("news_id", news.number);
        entry.Set("image_url", Format("Pictures/News/{}.png", news.picture));
        entry.Set("description", textFor(news, inOutTurn.player));
        entry.Set("event_flg", 0);
        list.Add(entry);
    }
    inOutTurn.reply.Set("news", list);
    JsonValue updated;
    for (const char* page : {"news", "info", "event", "other"})
        updated.Set(page, "2026-12-01 12:00:00");
    inOutTurn.reply.Set("notice_updated_at", updated);
}

// The request is accepted, but nothing is stored and the reply stays as it was.
void takeNote(Turn&) { }

// There are no paths to walk on yet.
void checkWalk(Turn& inOutTurn)
{
    inOutTurn.reply.Set("is_maintenance_walk", true);
    inOutTurn.reply.Set("is_data_modified", false);
}

// What a player gives up with the castle, and the token that lets it go.
void checkDelete(Turn& inOutTurn)
{
    JsonValue& state = inOutTurn.player.state;
    // Each request makes a new token in place of the last, so only the latest one can delete.
    state.Set("delete_token", RandomText(16));
    JsonValue user;
    user.Set("id", inOutTurn.player.id);
    user.Set("name", state["name"]);
    user.Set("level", state["level"].Int(1));
    JsonValue balances;
    for (const int device : {2, 3, 4}) {
        JsonValue balance;
        balance.Set("device", device);
        balance.Set("point", 0);
        balances.Add(balance);
    }
    JsonValue reply;
    reply.Set("token", state["delete_token"]);
    reply.Set("user", user);
    reply.Set("currency", balances);
    // This replaces the whole reply instead of adding to it; anything set in it earlier would be
    // lost.
    inOutTurn.reply = Enciphered(reply);
}

void deletePlayer(Turn& inOutTurn)
{
    // These numbers belong to this request alone: in Takeover.cpp success is 0.
    constexpr int SUCCESS = 1, TOKEN_EXPIRED = 2;
    const std::string token = inOutTurn.player.state["delete_token"].Text();
    // An empty token is refused even if the request's is empty too, so that two missing tokens
    // never count as a match.
    const bool isRight = !token.empty() && token == inOutTurn.request.Field("token");
    inOutTurn.reply.Set("result_status", isRight ? SUCCESS : TOKEN_EXPIRED);
    // The token goes with the rest of the state, so the same request fails a second time. The id
    // stays, and the next login is answered from the defaults in StartDeeds.cpp.
    if (isRight)
        inOutTurn.player.state = {};
}

[[maybe_unused]] const bool s_areAdded = Game::AddDeeds({{"/home/news", tellNews},
                                                         {"/survey/collect", takeNote},
                                                         {"/walk/checkmaintenance", checkWalk},
                                                         {"/user/checkdelete", checkDelete},
                                                         {"/user/delete", deletePlayer}});

}

}
