/*
 * Asks the device for its advertising identifier under changing permissions, then lets two
 * requests overlap and cancels one.
 */
#include "Scripts/Common/Tracking/PlatformAdvertisement.h"

#include "Engine/Device/Phone.h"
#include "Engine/Stage.h"

namespace Morvek {
namespace {

TEST(PlatformAdvertisement, OnlyAnotherIdentifierThanTheLastOneIsAChange)
{
    struct Step {
        const char* identifier;
        bool isAllowed;
        const char* told;
        bool isChanged;
    };
    Stage stage;
    // The steps share the remembered identifier, so their order counts. The refusal in the fourth
    // tells an empty one, which is a change from b; going from that empty one to c is none, as
    // there is no identifier to compare with.
    for (const Step& step : {Step {"a", true, "a", false},
                             {"a", true, "a", false},
                             {"b", true, "b", true},
                             {"b", false, "", true},
                             {"c", true, "c", false}}) {
        Phone::Current().advertisingIdentifier = step.identifier;
        Phone::Current().isTrackingAllowed = step.isAllowed;
        const AdvertisingIdResult result = stage.Await(PlatformAdvertisement::RequestAdvertisement({}));
        EXPECT_EQ(std::tuple(result.AdvertisingId, result.IsTrackingEnabled, result.IsChanged),
                  std::tuple(step.told, step.isAllowed, step.isChanged));
    }
}

TEST(PlatformAdvertisement, ACancelledRequestMakesWayForTheNext)
{
    Stage stage;
    CancellationSource source;
    const auto first = PlatformAdvertisement::RequestAdvertisement(source.Token());
    // Asked for while the first is still pending; cancelling that one must neither cancel this one
    // nor leave it waiting.
    const auto second = PlatformAdvertisement::RequestAdvertisement({});
    stage.Frame();
    source.Cancel();
    EXPECT_THROW(stage.Await(first), Cancelled);
    EXPECT_TRUE(stage.Await(second).IsTrackingEnabled);
}

}
}
