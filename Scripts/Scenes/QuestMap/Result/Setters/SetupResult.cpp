/*
 * Chooses the result setter for a battle by tests whose order matters: the practice scene, then a
 * result of the event's own, then the parallel past, and ResultNormal for whatever is left.
 */
#include "Scripts/Scenes/QuestMap/Result/Setters/SetupResult.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultNormal.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultParallelPast.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Shared<AbstractResultSetter> setupResult(const Shared<ResultPopupArguments>& inArguments, ResultHolder& inResultHolder)
{
    if (MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice))
        return Make<ResultNormal>(inArguments, inResultHolder);
    // A null result means that the sortie has none of its own, and the choice goes on.
    if (Shared<AbstractResultSetter> result = EventKind::OfSortie().MakeResult(inArguments, inResultHolder))
        return result;
    if (PlayerData::Current().IsParallelPastSally())
        return Make<ResultParallelPast>(inArguments, inResultHolder);
    return Make<ResultNormal>(inArguments, inResultHolder);
}

}
