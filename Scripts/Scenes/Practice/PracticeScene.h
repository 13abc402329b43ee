/*
 * Ties the list of opponents, one opponent's party, the player's own parties and the battle
 * manager into one scene. PracticeScene holds the views and decides which page shows, while the
 * views report presses to it through observables. PracticePartyManager only adapts the common
 * outing party to sparring.
 */
#pragma once

#include "Scripts/Common/Party/AbstractOutingParty.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/SceneArguments.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

class MorvekHeader;
class PracticeBattleManager;
class PracticeOpponentInfo;
class PracticeSelectOpponent;

// The parties, of which one is to spar.
class PracticePartyManager final : public AbstractOutingParty {
    COMPONENT(PracticePartyManager, AbstractOutingParty)

private:
    PartyHelper::Outing outing() const override { return PartyHelper::Outing::Sparring; }
    MorvekColorButtonEnum startButtonColor() const override { return MorvekColorButtonEnum::Practice; }
    std::string getDefaultOrientationLink() const override;
};

// Sparring with the parties of other castles, on three pages: the opponents, the party of one, and the player's own.
class PracticeScene final : public AbstractScene {
    COMPONENT(PracticeScene, AbstractScene)

public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    // One value for each page; updateContents switches on the GameObject that belongs to it.
    enum class PracticeContentEnum { Start, OpponentInfo, Party };

    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void connectViews();
    void initializeMessageToggle();
    Task<> initializePartySelect(CancellationToken inToken);
    // Redraws the list but leaves the page alone; callers that must leave it call returnToList
    // themselves.
    Task<> refresh(CancellationToken inToken);
    Task<> onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken);

    void returnToList();
    void updateContents(PracticeContentEnum inContent);
    Task<> onPressSelectOpponent(int inRow, CancellationToken inToken);
    Task<> startPractice(PartyPlace inParty, CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<PracticePartyManager> m_partyManager;
    Ref<PracticeSelectOpponent> m_selectOpponent;
    Ref<PracticeOpponentInfo> m_opponentInfo;
    Ref<PracticeBattleManager> m_battleManager;
    Ref<Toggle> m_messageToggle; // on hides the opponents' comments
    Ref<GameObject> m_startGO, m_opponentInfoGO, m_partyGO;

    // Counts from 0 in the order of the reply; -1 until the first choice.
    int m_currentSelectedEnemyId = -1; // a row
    // Replaced by each reply, but played only at the end of the opening.
    Maybe<RGuide> m_guide;
};

}
