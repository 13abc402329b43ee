#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Common/Adv/Records/AdvBaseData.h"

namespace Morvek {

// Plays every story scene over the present screen. The record tells which scene it is:
//     co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(swordId, isNew), token);
// However a play ends, its frame goes, and the outer wall and the screen's music are as before. The completion action
// and the closing fade belong to a normal end and to an abort. Callers await one play before they begin the next.
class AdvManager final : public SingletonMonoBehaviour<AdvManager> {
    COMPONENT(AdvManager, Component)
public:
    // Done after the closing fade. Bundles that only this play has loaded are let go when that is asked for.
    static Task<> PlayAdv(Shared<AdvBaseData> inData, CancellationToken inToken, bool inIsAssetsUnload = false);
    // Ends the scene early, and its play goes on to a normal end. False when no scene is at a point where it can be.
    static bool AbortAdv();
    // Silences and removes the scene at once. Whoever still awaits it is cancelled.
    static void SkipAdv();
    static bool IsPlaying();

private:
    class Play;

    Task<> play(Shared<AdvBaseData> inData, CancellationToken inToken, bool inIsAssetsUnload);

    std::vector<Play*> m_plays; // each is here for as long as it counts as playing
};

}
