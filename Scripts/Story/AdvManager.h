#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// What a story is told. Each kind of story derives its own record.
struct AdvBaseData : Counted { };

// The secretary's greeting for the new year.
struct AdvNewYearData final : AdvBaseData {
    explicit AdvNewYearData(int inSwordId) : SwordId(inSwordId) { }
    int SwordId;
};

// The navigator draws a fortune for the player.
struct AdvOmikujiData final : AdvBaseData {
    explicit AdvOmikujiData(int inSwordId) : SwordId(inSwordId) { }
    int SwordId; // 0 for the fox
};

// The secretary kneels before the player, as PlayerData::KneelData describes.
struct AdvKneelData final : AdvBaseData { };

// Plays the game's stories. It has none to show yet: each is over as soon as it begins.
class AdvManager {
public:
    static Task<> PlayAdv(Shared<AdvBaseData>, CancellationToken) { return {}; }
};

}
