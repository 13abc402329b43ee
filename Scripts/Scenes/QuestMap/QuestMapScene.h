#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Scenes/QuestMap/AbstractQuestMap.h"

namespace Morvek {

// The screen on which one sortie runs; QuestMapArguments opens it. It knows only the order of things: the start-up,
// then cycle after cycle (request, die, move, square, battle), then the way home. All that differs between the kinds of
// sortie it asks of its setter.
//
// There is no loop: each cycle starts the next, or leaves that to the end of a battle or to the continue popup.
class QuestMapScene final : public SingletonMonoBehaviour<QuestMapScene, AbstractQuestMap> {
    COMPONENT(QuestMapScene, AbstractQuestMap)
public:
    using SingletonMonoBehaviour<QuestMapScene, AbstractQuestMap>::Instance;

    // For a setter that has taken a cycle or a battle over, and hands the sortie back.
    void StartCycle() { mapFlowProcess(DestroyToken()).Forget(); }
    Task<> returnToQuestMapFromBattle(CancellationToken inToken) override;

private:
    void startFirstStep() override;
    Task<> mapFlowProcess(CancellationToken inToken);
    Task<> returnFlowProcess(CancellationToken inToken);
    void forwardFromForwardMenu() override { StartCycle(); }
};

}
