/*
 * Moves a castle from one guest account to another through the repositories, against the embedded
 * server and without any screens. Settle() makes the old account and leaves the shared
 * RequestManager and PlayerData logged in as it. Confirm() asks what a takeover would do, and the
 * test then carries it out. The order of takeovers and logins is the heart of it: the old password
 * and the code both stay good until the new password is first used.
 */
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/PopupStage.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {
namespace {

constexpr const char* DEVICE = "2";

class TakeoverTest : public testing::Test {
protected:
    // A castle with a lord, as the start of the game makes it.
    LinkageGuestApi Settle(const std::string& inName)
    {
        // Each step needs the one before: the guest's id and password choose the province, the
        // login to that province gives the user id and the cookie, and these must be in place
        // before the name is sent.
        RequestManager& requests = *RequestManager::Instance();
        const LinkageGuestApi guest = stage.Await(LinkageApiRepository::Guest(DEVICE, {}));
        const FormFields account {
            {"sp_id", guest.sp_id}, {"passwd", guest.passwd}, {"device", DEVICE}, {"world_id", "3"}};
        stage.Await(Untyped(requests.PostRequestAsync(requests.WwwUrl + "/login/spworld", {}, account, true)));
        requests.AppUrl = "https://app.morvek.test";
        const LoginSecondApi login =
            stage.Await(LoginApiRepository::SpToApp(guest.sp_id, guest.passwd, DEVICE, "1.0.0", "1", {}));
        PlayerData::Current().UID = login.user_id;
        requests.CookieName = login.cookie_name;
        requests.CookieValue = login.cookie_value;
        stage.Await(Untyped(requests.PostRequestAsync("/tutorial/editname", {}, {{"user_name", inName}})));
        return guest;
    }
    LinkageResult Confirm(const std::string& inId, const std::string& inPassword, const LinkageGuestApi& inGuest)
    {
        // The whole reply is kept in the fixture, so that a test can read the names in it after
        // checking the result. The next call overwrites it.
        reply = stage.Await(
            LinkageApiRepository::TakeOverConfirm(inId, inPassword, inGuest.sp_id, inGuest.passwd, DEVICE, "1", {}));
        return reply.coop_result;
    }

    PopupStage stage;
    EmbeddedServer server;
    LinkageTakeOverConfirmApi reply;
};

TEST_F(TakeoverTest, ACastleMovesOnceTheNewDeviceComesIn)
{
    const LinkageGuestApi old = Settle("Haru");
    const LinkageTakeOverCodeApi code =
        stage.Await(LinkageApiRepository::TakeOverCode(old.sp_id, old.passwd, DEVICE, {}));
    ASSERT_EQ(code.cooperation_id.size(), 8);
    ASSERT_EQ(code.cooperation_passwd.size(), 8);

    const LinkageGuestApi fresh = stage.Await(LinkageApiRepository::Guest(DEVICE, {}));
    // Neither refusal may use up the code, since the same code has to succeed right after them.
    // The old account is refused because it would take over itself.
    EXPECT_EQ(Confirm(code.cooperation_id, "00000000", fresh), LinkageResult::Password);
    EXPECT_EQ(Confirm(code.cooperation_id, code.cooperation_passwd, old), LinkageResult::SameUserId);
    ASSERT_EQ(Confirm(code.cooperation_id, code.cooperation_passwd, fresh), LinkageResult::Success);
    EXPECT_EQ(reply.dst_name, "Haru");
    // The fresh guest never went through Settle(), so there is no name on its side.
    EXPECT_EQ(reply.src_name, "");

    const auto takeOver = [&] {
        return stage.Await(LinkageApiRepository::TakeOver(code.cooperation_id, code.cooperation_passwd, fresh.sp_id,
                                                          fresh.passwd, DEVICE, "1", {}));
    };
    const auto logIn = [this](const std::string& inId, const std::string& inPassword) {
        return stage.Await(LoginApiRepository::SpToWww(inId, inPassword, DEVICE, "1", {}));
    };
    // The answer is dropped and the old login still works afterwards, so a lost reply costs the
    // player nothing and the takeover can be asked for again.
    takeOver(); // whoever asked for this has died before the answer came
    EXPECT_TRUE(logIn(old.sp_id, old.passwd).is_regist);
    const LinkageTakeOverApi taken = takeOver();
    EXPECT_EQ(taken.sp_id, old.sp_id);
    // The id stays the same and only the password changes. This login completes the move, so it
    // has to come before the checks that the old password and the code are dead.
    EXPECT_TRUE(logIn(taken.sp_id, taken.passwd).is_regist);
    EXPECT_TRUE(logIn(old.sp_id, old.passwd).is_delete);
    EXPECT_EQ(takeOver().sp_id, "") << "the code is used up";
    // The refused takeover must not have harmed the account that was already moved.
    EXPECT_TRUE(logIn(taken.sp_id, taken.passwd).is_regist);
}

}
}
