#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapBase.h"

namespace Morvek {

// The base of the events' maps. An event goes from state to state of the scene's graph:
//     Idle       fox and stories; then setTapToNextActivity leads on: at once, by a tap, or by the choice of a square
//     Move       the request, the way and the square; then into the battle, home, or back to Idle
//     PreBattle  the encounter, the battle and its result
// A map may lead on by itself: Param->StartBattle() or FinishMove() within Move, and Param->SetReturn(true) anywhere.
//
// By itself it plays any event that has a setter, with the continue popup for its menu. The map of an event changes the
// steps below.
class QuestMapEvent : public QuestMapBase {
    COMPONENT(QuestMapEvent, QuestMapBase)
public:
    bool IsRewardReturn = false; // the event shows its rewards at the end: then only SetReturn leads home

    template<class T>
    Shared<T> GetEventData() const // none when the event's record is of another kind
    {
        return QuestMapCommon->GetEventData<T>();
    }

    Task<> returnToQuestMapFromBattle(CancellationToken inToken) override;

    // ---- The states, for QuestMapAnimator.
    void EnterIdle() { idle(DestroyToken()).Forget(); }
    void EnterMove() { move(DestroyToken()).Forget(); }
    void EnterPreBattle() { preBattle(DestroyToken()).Forget(); }
    void EnterReturn() { returnToHome(DestroyToken()).Forget(); }
    virtual void StartForwardMenu() { showForwardMenu(DestroyToken()).Forget(); }

    void RePlayBGM() { QuestMapCommon->PlayMapBgm(); } // when the event has played its own music

protected:
    void startFirstStep() override;

    // ---- Idle.
    virtual Task<> ShowRecollection(CancellationToken inToken) { return QuestMapCommon->ShowRecollection(inToken); }
    virtual Task<> ReturnToIdle(CancellationToken inToken);
    virtual Task<> executeReturnToIdle(CancellationToken inToken);
    // On to the next step. Where squares may be chosen, the choice comes first. Otherwise it waits for a tap, but not
    // for false, nor when the player has just pressed something that leads on.
    virtual void setTapToNextActivity(bool inWaitsForTap);

    virtual bool isReturnAfterBattle() const;

    // ---- The menu: the continue popup, unless a map has its own.
    virtual Task<> showForwardMenu(CancellationToken inToken) { return offerToContinue(inToken); }
    void forwardFromForwardMenu() override; // on, without another tap

    // ---- A resumed sortie goes on with the menu, or with the battle that it stood before.
    virtual bool isReturnSystem() const { return true; } // without it, with the next step
    virtual void ReturnState();
    virtual void returnBattleSetup();
    virtual void returnForwardMenuSetup();

private:
    Task<> idle(CancellationToken inToken);
    Task<> move(CancellationToken inToken);
    Task<> preBattle(CancellationToken inToken);
    Task<> leadOn(bool inWaitsForTap, CancellationToken inToken);
    Task<> resume(CancellationToken inToken);

    CancellationSource m_leadingOn;
    bool m_hasChosen = false;
};

}
