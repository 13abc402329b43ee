/*
 * Holds the size limit and the two scene lists by which the history starts over and going back
 * quits.
 */
#pragma once

#include "Scripts/Base/SceneData.h"

namespace Morvek {

// Walk and Portrait begin a new history but are no quit scenes: going back from them without an
// action asks for Home.
class MorvekHistoryConstants {
    using enum MorvekScene;

public:
    static constexpr size_t MAX_HISTORY_SIZE = 100;
    // These begin a new history.
    static constexpr std::array HISTORY_CLEAR_SCENE_LIST {Boot,  Maintenance, Preparation, Loading,  Linkage,
                                                          World, Register,    Splash,      BanError, TokenError,
                                                          Home,  Walk,        Portrait};
    // Going back from these leads out of the game.
    static constexpr std::array QUIT_SCENE_LIST {Boot,     Maintenance, Preparation, Loading,    Linkage, World,
                                                 Register, Splash,      BanError,    TokenError, Home};
};

}
