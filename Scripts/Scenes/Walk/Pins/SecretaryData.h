#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

// The sword that walks along.
struct SecretaryData final : Counted {
    explicit SecretaryData(const WalkIndexApi::RSecretary& inSecretary);

    int SerialId = 0;
    int SwordId = 0; // 0 when the tables don't know it
    int SwordBaseId = 0;
    int Level = 0;
    int FalroLevel = 0;
    std::optional<DateTime> FirstWalkAt;
};

}
