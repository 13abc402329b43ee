#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapSingleton.h"

namespace Morvek {

class QuestMapAnimator;
class SwordRecoverPopupManager;

// The earlier quest map. A normal sortie runs here by itself: each step starts the next, and the player only chooses
// formations. What a kind of sortie is like, both maps ask the same setter (QuestMapCommon). QuestMapEvent is the base
// of the events' maps.
class QuestMapBase : public QuestMapSingleton<QuestMapBase> {
    COMPONENT(QuestMapBase, QuestMapHolder)
public:
    using QuestMapSingleton<QuestMapBase>::Instance;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> returnToQuestMapFromBattle(CancellationToken inToken) override;

    Ref<QuestMapAnimator> AnimatorClass;
    int CurrentTileId() const { return QuestMapCommon->CurrentSquareId; }

    bool CanUseScreenshot() const override; // of the square where the party stands

    // ---- The recovery popup. Done when it has closed.
    Task<> SetSwordRecoverPopup(CancellationToken inToken);
    bool IsSwordRecoverPopupOpen() const;
    virtual void setSwordRecoverCallback() { } // somebody has recovered
    virtual void setSwordRecoverCloseCallback() { }
    virtual std::vector<int> getSwordRecoverSpecialItemIdList() const { return {}; }

protected:
    void awake() override;
    void startFirstStep() override;

    // From the request to the end of all that the square has.
    Task<> stepProcess(CancellationToken inToken);
    virtual Task<> mapSquareProcess(CancellationToken inToken);
    virtual bool isReturn() const; // the sortie has ended on this square, without a battle

    virtual bool canTakeScreenshot() const { return true; }
    virtual bool canUseScreenShotOnItemTile() const { return false; }

private:
    Task<> mapFlowProcess(CancellationToken inToken);

    Ref<SwordRecoverPopupManager> m_swordRecoverPopupClass;
};

}
