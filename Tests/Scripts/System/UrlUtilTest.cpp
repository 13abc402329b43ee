/*
 * Checks helpers that turn text into something else and back: addresses and their queries, JSON
 * values, and the help topic for an exception. Nothing is sent. Player and phone data are the
 * shared state that the address helpers read, so the test sets them just before the calls that
 * depend on them.
 */
#include "Scripts/System/Requests/UrlUtil.h"

#include "Engine/Device/Phone.h"
#include "Engine/Stage.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/TipsUtil.h"

namespace Morvek {
namespace {

TEST(UrlUtil, BuildsTheAddressesOfTheGame)
{
    Stage stage;
    PlayerData::Current().UID = "12 3";
    // The scheme becomes https, the port goes and doubled slashes shrink to one. Values are
    // decoded and encoded anew, so %41 comes out as A, and the player's UID replaces the old uid.
    EXPECT_EQ(RequestManager::ConvertUri("http://h.test:8080//a//b?x=a b&uid=old&y=%41"),
              "https://h.test/a/b?x=a%20b&uid=12%203&y=A");
    // Of two values for n the later one stays.
    EXPECT_EQ(UrlUtil::CreateUrl("http://h.test/x", "//page", {{"model", "A B"}, {"n", "1"}, {"n", "2"}}),
              "https://h.test/page?model=A%20B&n=2");
    EXPECT_EQ(UrlUtil::ChangeSchemeHttps("http://h.test:80/a/"), "https://h.test/a");
    // Secret values vanish while their keys remain.
    for (const auto& [address, reported] :
         {std::pair("https://h.test/login/sp?sp_id=5&passwd=x", "https://h.test/login/sp?sp_id&passwd"),
          {"https://h.test/item/use?uid=77", "https://h.test/item/use?uid=77"}})
        EXPECT_EQ(UrlUtil::WithoutSecrets(address), reported);

    // Repeated keys share one entry, 1 and 2 joined as "1,2". Neither b nor c=x=y yields a value.
    const UrlUtil::Query query = UrlUtil::ParseQueryString("?a=1&b&c=x=y&a=2&");
    ASSERT_EQ(query.size(), 4u) << "the last one is empty";
    EXPECT_TRUE(UrlUtil::ParseQueryString("?").empty());
    EXPECT_EQ(query[0].Value, "1,2");
    EXPECT_EQ(query[1].Value + query[2].Value, "");

    Phone::Current().versionName = "3.1.0";
    EXPECT_TRUE(UrlUtil::GetAssetBundleBasePath().ends_with("/3.1.0/asset"));
    // A suffix after the number names the folder instead of the number.
    Phone::Current().versionName = "1.2.3beta";
    EXPECT_TRUE(UrlUtil::GetAssetBundleBasePath().ends_with("/beta/asset"));
    Phone::Current().versionName = "beta";
    EXPECT_THROW(UrlUtil::GetAssetBundleBasePath(), std::runtime_error);
}

TEST(JsonUtil, ReadsNumbersAndFlagsFromTexts)
{
    const JsonValue value = JsonValue::Parse(R"({"a":" +7 ","b":"True","c":1.5,"d":"x"})");
    EXPECT_EQ(JsonUtil::toInt(value["a"]), 7);
    EXPECT_EQ(JsonUtil::toInt(value["none"]), -1);
    EXPECT_EQ(JsonUtil::toLong(value["none"]), 0);
    EXPECT_TRUE(JsonUtil::toBool(value["b"]));
    EXPECT_EQ(JsonUtil::toFloat(value["c"]), 1.5f);
    // A fraction is refused, not cut down to 1.
    EXPECT_THROW(JsonUtil::toInt(value["c"]), std::invalid_argument);
    EXPECT_THROW(JsonUtil::toInt(value["d"]), std::invalid_argument);
}

TEST(TipsUtil, LeadsEachFailureToItsTopic)
{
    const std::pair<int, int> requests[] {{1, 1006}, {0, 1004}, {404, 1006}, {503, 1002}, {299, 1001}};
    for (const auto& [detail, topic] : requests)
        EXPECT_EQ(TipsUtil::GetFaqTipsId(RequestException(detail, "")), topic) << detail;
    EXPECT_EQ(TipsUtil::GetFaqTipsId(ClientException(4, "")), 1001);
    EXPECT_EQ(TipsUtil::GetFaqTipsId(ServerException(1)), 1003);
}

}
}
