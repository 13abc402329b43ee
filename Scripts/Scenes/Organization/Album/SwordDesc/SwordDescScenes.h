#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"

namespace Morvek {

// What a sword's page plays over the whole screen, and the questions on the way there.
class SwordDescScenes {
public:
    static Task<> PlayLetter(int inSwordId, int inLetterId, CancellationToken inToken);
    static Task<> PlaySogon(int inSwordId, int inBaseId, SwordSogonData inSogon, CancellationToken inToken);
    static bool CanPlay(const SwordSogonData& inSogon) { return inSogon.VoiceType != AnniversaryVoiceType::Kneel; }

    static Task<> TellSogonLocked(SwordSogonData inSogon, CancellationToken inToken);
    static Task<> TellSogonUnlocked(SwordSogonData inSogon, CancellationToken inToken);
    // Whether the player wants to spend the item that unlocks one. Who has none is shown the way to the shop.
    static Task<bool> AskToUseSogonki(CancellationToken inToken);
};

}
