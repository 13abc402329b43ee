#pragma once

#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"

namespace Morvek {

class AbstractResultSetter;
enum class ReturnFinishType;
struct ContinuePopupArguments;

// The earlier result on an event's sortie. What the event gives and says after a battle, and where that leads, is
// today's result's: its setter is asked here too, and works on a result popup that nobody sees. An event with a result
// of its own derives it from this one (EventKind::EarlierResult).
class QuestResultEvent : public QuestResultBase {
    COMPONENT(QuestResultEvent, QuestResultBase)
public:
    QuestResultEvent();
    ~QuestResultEvent() override;

    bool GetHasMagatsu() const override { return false; }
    void CheckForState() override;
    void DecideAfterDefeat() override { } // the event settles it
    void EnterEventResult() override;
    Task<> PlayMessageFox(CancellationToken inToken) override;
    void ContinueBattle() override; // with the menu, unless the map has its own or the sortie is over

protected:
    void onDestroy() override;

    void setResultEventData() override;
    bool hasPartyInfo() const override;
    int getSwordId() const override { return m_droppedSwordId != 0 ? m_droppedSwordId : m_droppedEventSwordId; }
    void resetSwordId(int inSwordId) override;
    Task<> goOn(CancellationToken inToken) override; // or into the next sortie
    Task<> returnHomeProcess(CancellationToken inToken) override;
    Task<> endResult(CancellationToken inToken) override;

private:
    void returnHome(); // the map leads there when the result has closed
    void takeSwordOf(const QuestResultData::RewardList& inRewards);
    Task<> playEventResult(CancellationToken inToken);
    Task<> makeRewards(CancellationToken inToken);
    Task<ReturnFinishType> whatFollows(CancellationToken inToken);

    int m_droppedEventSwordId = 0;          // among the rewards
    Shared<AbstractResultSetter> m_rewards; // none before they are shown
    ReturnFinishType m_next {};             // after the stories and the fox; None: the menu
    Shared<ContinuePopupArguments> m_choices;
};

}
