#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// What a story is told. Each kind of story derives its own record.
struct AdvBaseData : Counted {
    using Action = std::function<void()>;

    // What happens in it, apart from what is shown.
    virtual Task<> Play(CancellationToken) { return {}; }

    Action OnPreAction;        // before anything of the story is seen
    Action OnCompleteAction;   // when it is over, while the screen is still dark
    bool IsAfterFadeIn = true; // otherwise the screen stays dark
};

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

// A sword is back from its training journey, and another one than before.
struct AdvUltimateEvolutionSwordData final : AdvBaseData {
    AdvUltimateEvolutionSwordData(int inSwordId, int inBeforeSwordId, Action inOnPreAction)
        : SwordId(inSwordId), BeforeSwordId(inBeforeSwordId)
    {
        OnPreAction = std::move(inOnPreAction);
        IsAfterFadeIn = false;
    }
    int SwordId;
    int BeforeSwordId;
};

// Plays the game's stories. It has none to show yet: only what happens in them happens.
class AdvManager {
public:
    static Task<> PlayAdv(Shared<AdvBaseData> inData, CancellationToken inToken);
    static bool IsPlaying() { return false; }
};

}
