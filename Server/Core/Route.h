#pragma once

#include "Server/Core/Form.h"
#include "Server/Core/Player.h"
#include "Server/Core/ReplyJson.h"

namespace LocalServer {

class Database;

// One request of a player who is logged in.
class Call {
public:
    Call(Player& ioPlayer, Form inForm, Database& ioDatabase) : player(ioPlayer), form(inForm), m_database(ioDatabase)
    {
    }

    Player& player;
    const Form form;

    // For what a reply record can't say, by the paths of Patch: Set("duty", JsonValue()) writes a null.
    void Set(std::string inPath, JsonValue inValue) { m_patches.emplace_back(std::move(inPath), std::move(inValue)); }
    void Omit(std::string inPath) { m_patches.emplace_back(std::move(inPath), std::nullopt); }
    void EncryptReply() { m_isEncrypted = true; }

    // For what may happen once among all players, such as the crediting of a receipt: the id of the player who has
    // claimed the key before, or 0 when this request is the first. A refusal takes the claim back.
    int Claim(std::string_view inKey);

    // The reply with all additions and patches.
    JsonValue Finish(const Type& inType, void* ioReply);

private:
    Database& m_database;
    std::vector<std::pair<std::string, std::optional<JsonValue>>> m_patches;
    bool m_isEncrypted = false;
};

// A path and the function that answers it with a reply record, a JsonValue or nothing. A feature's file ends with
//     const Route ROUTES[] {{"/party/list", list}, {"/party/setsword", setSword}};
class Route {
public:
    using Handler = std::function<JsonValue(Call&)>;

    template<class Reply>
    Route(const char* inPath, Reply (*inAnswer)(Call&))
    {
        add(inPath, TypeOf<std::conditional_t<std::is_void_v<Reply>, JsonValue, Reply>>(), [inAnswer](Call& call) {
            if constexpr (std::is_void_v<Reply>) {
                inAnswer(call);
                JsonValue nothing;
                return call.Finish(TypeOf<JsonValue>(), &nothing);
            } else {
                Reply reply = inAnswer(call);
                return call.Finish(TypeOf<Reply>(), &reply);
            }
        });
    }

    static const Handler* Find(std::string_view inPath);
    static void CheckAll();                                   // throws for a path that is registered twice
    static std::map<std::string_view, const Type*> Replies(); // by path

private:
    static void add(const char* inPath, const Type& inReply, Handler inHandler);
};

// A feature's share of a reply that another file answers. It runs after that file's function.
//     void addPrices(Call& ioCall, LoginStartApi& ioReply) { ... }
//     const ReplyAddition PRICES {addPrices};
class ReplyAddition {
public:
    // For a share that others depend on, or that depends on what they have done already. Those of one rank don't look
    // at each other.
    enum class Rank { First, Usual, Last };

    template<class Reply>
    explicit ReplyAddition(void (*inAdd)(Call&, Reply&), Rank inRank = Rank::Usual)
    {
        add(TypeOf<Reply>(), inRank, [inAdd](Call& call, void* reply) { inAdd(call, *static_cast<Reply*>(reply)); });
    }

private:
    static void add(const Type& inType, Rank inRank, std::function<void(Call&, void*)> inAdd);
};

}
