#include "Scripts/Events/TempoEdo/TempoEdoFinalResult.h"

#include "Scripts/Common/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(TempoEdoFinalResult)

Task<> TempoEdoFinalResult::playRecollectionAfterDisappearResultTelop(CancellationToken inToken)
{
    const std::vector<int>& scenes = dynamic_cast<BossFinalResultArguments&>(*m_resultArgumentsClass).SceneIdList;
    if (scenes.empty())
        co_return;
    co_await playRecollection(scenes, false, inToken);
    MorvekSoundManager::StopBgm();
}

}
