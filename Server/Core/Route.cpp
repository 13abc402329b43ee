/*
 * Collects routes and reply additions while statics are set up, and finishes replies with them.
 * What a handler returns passes through Finish, where additions change it as a record, patches
 * change its JSON, and encryption, if asked for, closes it.
 */
#include "Server/Core/Route.h"

#include "Server/Core/Database.h"

namespace LocalServer {

namespace {

// Filled before main begins.
struct Registry {
    struct Answer {
        const Type* reply;
        Route::Handler handler;
    };
    // Keeps both entries of a path that is registered twice, for CheckAll to find.
    std::multimap<std::string_view, Answer> routes;
    std::map<const Type*, std::multimap<ReplyAddition::Rank, std::function<void(Call&, void*)>>> additions;
};

Registry& registry()
{
    static Registry s_registry;
    return s_registry;
}

}

int Call::Claim(std::string_view inKey) { return m_database.Claim(player.Id(), inKey); }

JsonValue Call::Finish(const Type& inType, void* ioReply)
{
    // Additions run by rank, from First to Last, and before the patches are read, because they get
    // the Call and may add patches or ask for encryption themselves.
    if (const auto additions = Engine::Find(registry().additions, &inType)) {
        for (const auto& [rank, add] : *additions)
            add(*this, ioReply);
    }
    JsonValue reply = ToJson(inType, ioReply);
    for (const auto& [path, value] : m_patches)
        Patch(reply, path, value);
    if (m_isEncrypted)
        return Encrypt(reply);
    return reply;
}

// The registry keeps a view of the path, not a copy, so its characters must live as long as the
// program, as literals do.
void Route::add(const char* inPath, const Type& inReply, Handler inHandler)
{
    registry().routes.emplace(inPath, Registry::Answer {&inReply, std::move(inHandler)});
}

const Route::Handler* Route::Find(std::string_view inPath)
{
    const auto found = Engine::Find(registry().routes, inPath);
    return found ? &found->handler : nullptr;
}

void Route::CheckAll()
{
    for (const auto& [path, answer] : registry().routes) {
        if (registry().routes.count(path) > 1)
            throw std::logic_error(Format("{} is registered twice", path));
    }
}

std::map<std::string_view, const Type*> Route::Replies()
{
    std::map<std::string_view, const Type*> replies;
    for (const auto& [path, answer] : registry().routes)
        replies[path] = answer.reply;
    return replies;
}

void ReplyAddition::add(const Type& inType, Rank inRank, std::function<void(Call&, void*)> inAdd)
{
    registry().additions[&inType].emplace(inRank, std::move(inAdd));
}

}
