/*
 * Asks the town's tile server for map pictures and for a token check by calling its answering
 * function directly, without a connection. Pictures are decoded and judged by size and by single
 * pixels, while bad paths must give 404. The token comes from the walk's own reply, so that test
 * needs a prepared player.
 */
#include "Engine/Core/Bytes.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Picture.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Server/Town/TownTiles.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

class TownTest : public ServerTest {
protected:
    static Response get(const std::string& inPath) { return TownTiles::Answer({"GET", "tile.morvek.test", inPath}); }
    static Picture pictureOf(const std::string& inPath)
    {
        const Response response = get(inPath);
        EXPECT_EQ(response.type, "image/png") << inPath;
        const Picture picture = Picture::Decode(AsBytes(response.body)).value();
        // If the environment variable PICTURES names a folder, each tile is also saved there to be
        // looked at. Slashes become dashes, as in en-styles-name.png.
        if (const char* const folder = std::getenv("PICTURES"))
            picture.SavePng(std::filesystem::path(folder) / (Strings::Replace(inPath.substr(1), "/", "-")));
        return picture;
    }
};

TEST_F(TownTest, DrawsEverySquareOfTheWorldInFourLights)
{
    begin("veteran");
    const Picture day = pictureOf("/en/styles/jovwalk-afternoon/16/58211/25806@2x.png");
    EXPECT_EQ(day.width, 512);
    const Picture night = pictureOf("/ja/styles/jovwalk-night/16/58211/25806.png");
    EXPECT_EQ(night.width, 256);
    // The day picture has twice the resolution, so its pixel 100 shows the same spot as pixel 50
    // of the night one.
    EXPECT_GT(day.At(100, 100).r, night.At(50, 50).r);
    for (const char* path : {"/en/styles/jovwalk-morning/0/0/0.png", "/zhtw/styles/jovwalk-evening/17/5/5@2x.png"}) {
        const Color ground = pictureOf(path).At(20, 20);
        EXPECT_NEAR(ground.r, 233 / 255.f, 0.01) << "plain land";
    }
    // In turn: an unknown style, a column beyond the 8 (0 to 7) of zoom 3, an unknown language, a
    // row that is no number, and a path that is too short.
    for (const char* path : {"/en/styles/jovwalk-noon/3/1/1.png", "/en/styles/jovwalk-night/3/8/1.png",
                             "/fr/styles/jovwalk-night/3/1/1.png", "/en/styles/jovwalk-night/3/1/..png", "/en"})
        EXPECT_EQ(get(path).status, 404) << path;
}

TEST_F(TownTest, KnowsItsOwnToken)
{
    begin("veteran");
    const auto walk = post<WalkIndexApi>("/walk");
    EXPECT_EQ(walk.style->night, "https://tile.morvek.test/ja/styles/jovwalk-night");
    const auto codeFor = [](const std::string& token) {
        const Response response =
            TownTiles::Answer({"GET", "tile.morvek.test", "/en/token", {{"access_token", token}}});
        return JsonValue::Parse(response.body)["code"].ToText();
    };
    EXPECT_EQ(codeFor(walk.mat), "TokenValid");
    EXPECT_EQ(codeFor("another"), "TokenInvalid");
    EXPECT_EQ(walk.guide.size(), 0) << "a prepared player has seen it";
}

}
}
