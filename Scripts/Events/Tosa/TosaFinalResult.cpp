/*
 * Tells one scene in the final result: the first id in the result's list is sent to the scene API,
 * and the script from the reply goes to AdvManager. The request has to finish first, as the script
 * comes with its reply.
 */
#include "Scripts/Events/Tosa/TosaFinalResult.h"

#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(TosaFinalResult)

Task<> TosaFinalResult::playRecollectionAfterDisappearResultTelop(CancellationToken inToken)
{
    const std::vector<int>& scenes = dynamic_cast<BossFinalResultArguments&>(*m_resultArgumentsClass).SceneIdList;
    // A result without scenes ends here, before front() would read from an empty list.
    if (scenes.empty())
        co_return;
    SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(scenes.front(), inToken);
    const auto scene =
        Make<AdvRecollectionData>(std::move(reply.script), true, std::function<void()>(MorvekSoundManager::StopBgm));
    co_await AdvManager::PlayAdv(scene, inToken);
}

}
