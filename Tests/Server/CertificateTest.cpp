/*
 * One temporary folder serves all the calls, so their order matters: each finds the certificate
 * that the call before it left, and the time passed in decides whether it is kept or replaced.
 */
#include "Server/Certificate.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Server/Core/Common.h"

namespace LocalServer {

TEST(Certificate, IsMadeAnewUnlessItIsValidNow)
{
    constexpr time_t AHEAD = 30 * DAY;
    PersistentFolder::UseTemporary();
    const auto at = [](time_t time) { return Certificate::LoadOrMake(PersistentFolder::Path(), time).certificate; };
    const time_t now = time(nullptr);
    const std::string ahead = at(now + AHEAD);
    EXPECT_EQ(at(now + AHEAD + DAY), ahead);
    const std::string right = at(now);
    EXPECT_NE(right, ahead) << "the clock was set right";
    EXPECT_NE(at(now + 365 * DAY), right) << "it has expired";
}

}
