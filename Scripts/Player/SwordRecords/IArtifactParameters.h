#pragma once

namespace Morvek {

// What an artifact adds to the sword that wears it.
struct IArtifactParameters {
    int Hp = 0, Atk = 0, Def = 0, Mobile = 0, Back = 0, Scout = 0, Hide = 0, Loyalties = 0;
};

}
