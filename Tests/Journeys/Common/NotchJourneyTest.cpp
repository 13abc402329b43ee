/*
 * Tours home and six more scenes on a 20:9 phone and looks at each.
 */
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

class NotchJourney : public PlayerJourney, public testing::WithParamInterface<const char*> { };
INSTANTIATE_TEST_SUITE_P(OnThe, NotchJourney, testing::Values("left", "right"));

// see() tells of each button and each word that the notch hides.
TEST_P(NotchJourney, HidesNothing)
{
    // The parameter is the side of the notch, so the whole tour runs twice.
    stage.TakePhone("20:9", GetParam());
    begin("veteran", {.language = "en"});
    see("Home");
    for (const MorvekScene scene : {MorvekScene::Party, MorvekScene::Forge, MorvekScene::QuestTop, MorvekScene::Shop,
                                    MorvekScene::Organization, MorvekScene::Portrait}) {
        goTo(scene);
        // The look comes a second after the change of scene.
        stage.Pass(1);
        see(EnumName(scene));
    }
}

}
}
