/*
 * Puts a yes-or-no question about a sortie of the parallel past and leads on from the answer.
 * AskToReturn runs the discard itself before it gives false, so execute only has to choose where
 * to go. The two ways differ in the resume flag: the discard overwrites it from the server's
 * reply, while the return leaves it alone for the map to find.
 */
#include "Scripts/Scenes/Home/Login/HomeReturnToParallelPast.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

Task<> discardParallelPast(CancellationToken inToken)
{
    const HomeDiscardParallelPastApi reply = co_await HomeApiRepository::DiscardParallelPast(inToken);
    // Takes over the server's value, and isn't reached when the request throws.
    PlayerData::Current().CanWeReturnToParallelPast = reply.is_parallel_past_resume;
}

// The map resumes the sortie, because CanWeReturnToParallelPast is still set.
Task<> gotoParallelPast(CancellationToken inToken)
{
    // Not a coroutine: the sally type and the mask are set at the call, before the caller awaits
    // the task from Leave.
    PlayerData::Current().SetSallyType(SallyType::ParallelPast);
    MorvekSceneManager::Instance()->SetWallMaskActive(true);
    return HomeLinks::Leave(MorvekScene::QuestMap, Make<QuestMapArguments>(Make<ParallelPastSallyData>()), inToken);
}

}

Task<> HomeReturnToParallelPast::execute(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    const CommonPopupData question(Terms::HOME_RETURN_PARALLEL_PAST_TITLE_POPUP,
                                   Terms::HOME_RETURN_PARALLEL_PAST_YES_AND_NO_TEXT, CommonPopupType::YesNo);
    const bool isReturning = co_await LoginStepUtil::AskToReturn(question, discardParallelPast, inToken);
    co_await (isReturning ? gotoParallelPast(inToken) : HomeLinks::Leave(MorvekScene::Home, {}, inToken));
}

}
