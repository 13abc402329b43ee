#pragma once

#include "Scripts/Common/Tutorial/TextInfoData.h"
#include "Scripts/Scenes/QuestMapOld/Result/QuestResultBase.h"

namespace Morvek {

// The base of the events' earlier results, which their EventKinds name (EarlierResult). A kind reads its own record in
// setupResultPerEvent, and replaces the steps that it has for itself. It goes home without asking the server.
class QuestResultEvent : public QuestResultBase {
    COMPONENT(QuestResultEvent, QuestResultBase)
public:
    bool GetHasMagatsu() const override { return false; }
    void DecideAfterDefeat() override { } // the event settles it
    void ContinueBattle() override { }
    Task<> PlayMessageFox(CancellationToken inToken) override;

protected:
    void setResultEventData() override;
    virtual void setupResultPerEvent() { } // the reply is read and booked, nothing is loaded
    bool hasPartyInfo() const override;
    int getSwordId() const override { return m_droppedSwordId != 0 ? m_droppedSwordId : m_droppedEventSwordId; }
    void resetSwordId(int inSwordId) override;
    Task<> returnHomeProcess(CancellationToken inToken) override;

    virtual TextInfoData::FoxSituation getFoxSituation() const
    {
        return TextInfoData::FoxSituation::BattleResultTelopAfter;
    }
    virtual void finishFoxAction() { }
    void hideResultForwardMenu(bool inIsDestroy); // the menu that asks how to go on

    int m_droppedEventSwordId = 0; // among the rewards

private:
    void takeSwordOf(const QuestResultData::RewardList& inRewards);
};

}
