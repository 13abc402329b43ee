#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

class PreBattle;

// Fights a bout within the sparring screen, whose pages it hides meanwhile.
class PracticeBattleManager final : public Component {
    COMPONENT(PracticeBattleManager, Component)

public:
    Task<> Initialize(CancellationToken inToken);

    // Scouting, the choice of a formation, the battle and its result. Rows count from 0. However it ends,
    // the pages are back; when it ends well, the screen is dark.
    Task<> Fight(PartyPlace inParty, int inOpponentRow, CancellationToken inToken);

    const Observable<Unit>& PreBattleFadeOutEndedObservable() const { return m_preBattleFadeOutEndedSubject; }

private:
    Task<int> scout(PartyPlace inParty, int inOpponentRow,
                    CancellationToken inToken); // returns the formation found, or 0
    Task<> bundleLoad(CancellationToken inToken);
    Task<int> chooseFormation(PartyPlace inParty, int inEnemyFormationId, CancellationToken inToken);
    void showBattle(bool inIsShown);
    void endBattle();

    std::vector<Ref<GameObject>> m_practiceContentGOArray;
    Ref<GameObject> m_battleContentGO;

    Subject<> m_preBattleFadeOutEndedSubject;
    Ref<PreBattle> m_preBattle;
    std::optional<BgmPriorityChangeRequest> m_bgmPriorityChangeRequest;
};

}
