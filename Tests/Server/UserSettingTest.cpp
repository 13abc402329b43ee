/*
 * Sends one set of settings for two players: one gets it accepted and finds it again at the next
 * login, the other is refused.
 */
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

using UserSetting = ServerTest;

const Request::Values KIMONO {{"secretary_bgm_flg", "1"}, {"clothes_type", "3"}, {"visible_first_sword", "1"}};

TEST_F(UserSetting, ComesBackWithTheNextLogin)
{
    begin("veteran");
    EXPECT_EQ(post<UserSettingApi>("/user/setting", KIMONO).secretary_bgm_id, 85);
    const auto login = post<LoginStartApi>("/login/start");
    EXPECT_EQ(login.clothes_type, 3);
    EXPECT_TRUE(login.secretary_bgm_flg && login.visible_first_sword);
}

// The request is the one that passes for the veteran, so the player's belongings alone decide.
TEST_F(UserSetting, RefusesAnOutfitThatTheSecretaryLacks)
{
    begin("newcomer");
    EXPECT_TRUE(isRefused("/user/setting", KIMONO));
}

}
}
