/*
 * Holds the one tile source of the game together with its configuration, both in a shared static
 * state. SetConfiguration has to come first: it reads the JSON, builds a source with a memory
 * cache before a file cache, and starts a check of the token that runs on by itself. The outcome
 * of that check goes out through TokenValidated, and a refused token may be cleared from the
 * configuration, from which addresses are made later.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxAccess.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Scenes/Walk/Common/MapboxSdkException.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxWebRequest.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxEvent.h"

namespace Morvek {

namespace {

constexpr int PARALLEL_FILES = 8;

// The code is the name of a TokenStatus, and the message is what a refusal reports.
struct TokenReply {
    std::string code;
    std::string message;

    RECORD(TokenReply, code, message)
};

// None when somebody else has answered, such as a hotspot that shows its own page first.
std::optional<TokenReply> readReply(std::string_view inText)
{
    try {
        return Json::Read<TokenReply>(inText);
    } catch (const JsonException&) {
        return {};
    }
}

struct State {
    std::optional<MapboxConfiguration> configuration;
    Shared<TileSource> tiles;
    Subject<MapboxAccess::TokenStatus> tokenValidated;
};
Static<State> s_state;

// With the default configuration this gives up to 500 tiles in memory and 2500 files. Needs
// MorvekConf for nothing: the servers come in with each address.
Shared<TileSource> makeSource(const MapboxConfiguration& inConfiguration)
{
    // In the order in which they are asked.
    std::vector<Shared<TileCache>> caches {
        Make<MemoryTileCache>(size_t(inConfiguration.MemoryCacheSize)),
        Make<FileCache>(uint32_t(inConfiguration.FileCacheSize), true, PARALLEL_FILES),
    };
    const auto source = Make<TileSource>(std::move(caches), MapboxWebRequest::Send, inConfiguration.DefaultTimeout);
    // The listener is the one lasting MapboxEvent, so those who count tiles needn't sign up again
    // when a new configuration replaces the source.
    source->SetListener(&MapboxEvent::Instance());
    return source;
}

}

void MapboxAccess::SetConfiguration(const std::string& inJson, CancellationToken inToken, bool inThrowsExceptions)
{
    // If the JSON can't be read, this throws before anything is assigned, and the former
    // configuration and source stay at work.
    s_state->configuration = Json::Read<MapboxConfiguration>(inJson);
    s_state->tiles = {}; // first: only one cache may look after the files
    s_state->tiles = makeSource(*s_state->configuration);
    validateToken(s_state->configuration->AccessToken, inThrowsExceptions, std::move(inToken)).Forget();
}

bool MapboxAccess::IsConfigured() { return s_state->configuration.has_value(); }
// Throws std::bad_optional_access before the first SetConfiguration.
const MapboxConfiguration& MapboxAccess::Configuration() { return s_state->configuration.value(); }
const Observable<MapboxAccess::TokenStatus>& MapboxAccess::TokenValidated() { return s_state->tokenValidated; }
TileSource& MapboxAccess::Tiles() { return *s_state->tiles; }

// Takes its arguments by value, because it goes on after SetConfiguration has returned.
Task<> MapboxAccess::validateToken(std::string inAccessToken, bool inThrowsExceptions, CancellationToken inToken)
{
    const TileResponse response =
        co_await MapboxWebRequest::Send(Format("{}/token?access_token={}", MorvekConf::MapServiceUrl(), inAccessToken),
                                        Configuration().DefaultTimeout, inToken);
    if (response.HasError())
        co_return; // told already
    const std::optional<TokenReply> reply = readReply(AsText(response.data));
    if (!reply)
        co_return;
    // A code that isn't the name of a status counts as StatusNotYetSet, and so as a refusal below.
    const TokenStatus status = EnumValue<TokenStatus>(reply->code).value_or(TokenStatus::StatusNotYetSet);
    s_state->tokenValidated.Send(status);
    if (status == TokenStatus::TokenValid || !inThrowsExceptions)
        co_return;
    // From here on, addresses of the outside service are made with an empty token. The status went
    // out before this.
    s_state->configuration->AccessToken.clear();
    MapboxSdkException::Report(MapboxSdkException::ErrorType::Token, 0, reply->message);
}

}
