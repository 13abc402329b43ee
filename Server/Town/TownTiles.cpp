/*
 * Answers requests for square PNG pictures of the town's map and for a check of the access token.
 * A request's path is taken apart into language, light and tile, and only when all of them hold
 * does it reach the store of drawn tiles, which calls the painter for a path it doesn't have yet.
 * The town is read once and shared by all requests. Its version comes from the bytes of its file,
 * and the token from the version, so both follow the file's content.
 */
#include "Server/Town/TownTiles.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Tables.h"
#include "Server/Town/TownPainter.h"

namespace LocalServer {

namespace {

constexpr const char* ADDRESS = "https://tile.morvek.test";
constexpr std::string_view STYLE_PREFIX = "jovwalk-";
constexpr std::string_view LIGHTS[] {"morning", "afternoon", "evening", "night"};
constexpr int PLAIN_PIXELS = 256;
constexpr int DEEPEST_ZOOM = 22;

struct Town {
    TownPainter painter;
    int version;

    static const Town& Get()
    {
        // The first caller loads the town while others wait. If loading throws, the next call
        // tries again.
        static const Town s_town = load();
        return s_town;
    }

private:
    static Town load()
    {
        const std::string text = Files::ReadText(Folders::Get().content / TownPlan::FILE_NAME);
        constexpr uint32_t POSITIVE = 0x7fffffff;
        // Dropping the top bit keeps the version from being negative as an int: a checksum of
        // 0x80000005 becomes 5.
        return {TownPainter(Json::Read<TownPlan>(text)), int(Zlib::Crc32(AsBytes(text)) & POSITIVE)};
    }
};

// A tile takes a few hundredths of a second, and every player looks at the same ones.
class DrawnTiles {
public:
    // The path is the key, so each language, light and size has its own entry. The text is copied
    // out under the lock, since another thread may clear the map right after.
    std::string Get(const std::string& inPath, const std::function<Bytes()>& inDraw)
    {
        {
            const std::scoped_lock lock(m_mutex);
            if (const auto found = Find(m_tiles, inPath))
                return *found;
        }
        const Bytes drawn = inDraw(); // others may draw meanwhile
        const std::scoped_lock lock(m_mutex);
        // Emptying the whole map at the limit keeps it at 2000 entries or fewer without tracking
        // their use.
        if (m_tiles.size() >= MOST_TILES)
            m_tiles.clear();
        return m_tiles[inPath] = AsText(drawn);
    }

private:
    static constexpr size_t MOST_TILES = 2000;
    std::mutex m_mutex;
    std::map<std::string, std::string> m_tiles;
};

std::optional<Language> languageOf(std::string_view inCode)
{
    for (const Language language : LANGUAGES) {
        if (CodeOf(language) == inCode)
            return language;
    }
    return {};
}

// The place in LIGHTS becomes the enum's value, so both must keep the same order:
// "jovwalk-evening" leaves "evening", number 2, which is Light::Evening.
std::optional<TownPainter::Light> lightOf(std::string_view inStyle)
{
    if (!inStyle.starts_with(STYLE_PREFIX))
        return {};
    const auto light = Find(LIGHTS, inStyle.substr(STYLE_PREFIX.size()));
    return light ? std::optional(TownPainter::Light(light - LIGHTS)) : std::nullopt;
}

std::optional<CanonicalTileId> tileOf(std::string_view inZ, std::string_view inX, std::string_view inY)
{
    const auto z = Strings::ToInteger(inZ), x = Strings::ToInteger(inX), y = Strings::ToInteger(inY);
    if (!z || !x || !y || *z < 0 || *z > DEEPEST_ZOOM)
        return {};
    // Zoom 17 has 131072 columns and as many rows, numbered from 0. The zoom is checked before
    // this shift, which also keeps the numbers within an int.
    const int64_t count = int64_t(1) << *z;
    if (*x < 0 || *y < 0 || *x >= count || *y >= count)
        return {};
    return CanonicalTileId {int(*z), int(*x), int(*y)};
}

Response answerToken(const Request& inRequest)
{
    const bool isRight = inRequest.Query("access_token") == TownTiles::AccessToken();
    return {.body = isRight ? R"({"code":"TokenValid"})"
                            : R"({"code":"TokenInvalid","message":"The token is not one of this service"})"};
}

}

int TownTiles::Version() { return Town::Get().version; }
std::string TownTiles::AccessToken() { return Md5::HexOf(AsBytes(Format("{} {}", ADDRESS, Version()))); }

std::string TownTiles::StyleAddress(std::string_view inStyle, Language inLanguage)
{
    return Format("{}/{}/styles/{}{}", ADDRESS, CodeOf(inLanguage), STYLE_PREFIX, inStyle);
}

Response TownTiles::Answer(const Request& inRequest)
{
    const auto parts = Strings::Split(std::string_view(inRequest.path).substr(1), '/');
    const std::optional<Language> language = languageOf(parts[0]);
    if (language && parts.size() == 2 && parts[1] == "token")
        return answerToken(inRequest);
    constexpr std::string_view FINE = "@2x", EXTENSION = ".png";
    // The count is checked before parts[1] and parts[5] are touched.
    if (!language || parts.size() != 6 || parts[1] != "styles" || !parts[5].ends_with(EXTENSION))
        return Response::NotFound();
    std::string_view row = parts[5].substr(0, parts[5].size() - EXTENSION.size());
    const bool isFine = row.ends_with(FINE);
    if (isFine)
        row.remove_suffix(FINE.size());
    const std::optional<TownPainter::Light> light = lightOf(parts[2]);
    const std::optional<CanonicalTileId> tile = tileOf(parts[3], parts[4], row);
    if (!light || !tile)
        return Response::NotFound();
    static DrawnTiles s_drawn;
    return {.type = "image/png", .body = s_drawn.Get(inRequest.path, [&] {
                return Town::Get().painter.Draw(*tile, isFine ? 2 * PLAIN_PIXELS : PLAIN_PIXELS, *light, *language);
            })};
}

}
