/*
 * Plays the parts of a sword's training journey that home shows: the departure, the return and the
 * letter. Each step first waits until the fade-in has completed and then holds a FadeInScope while
 * its scene runs. The returning sword and the letter come from KiwameManager, which must hold them
 * when their step starts. The letter is framed by two fox messages, with the screen faded out
 * before the paper appears and in again once it has gone.
 */
#include "Scripts/Scenes/Home/Login/HomeTrainingSteps.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Homecoming/TrainingJourney.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/Widgets/Letters/AbstractLetterView.h"

namespace Morvek {

namespace {

Task<> say(std::vector<std::string> inPages, CancellationToken inToken)
{
    return MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::Create(std::move(inPages)), inToken);
}

}

Task<> HomeLeaveSwordAdv::execute(CancellationToken inToken)
{
    co_await waitFadeInCompleted(inToken);
    const FadeInScope fade(inToken);
    const Maybe<RGuide>& guide = HomeSceneUtil::HomeIndexApi().guide;
    // Without a guide in the home reply, the number passed on is 0.
    co_await TrainingJourney::LeaveStart(guide ? guide->guide_no : 0, inToken);
}

Task<> HomeReturnSwordAdv::execute(CancellationToken inToken)
{
    co_await waitFadeInCompleted(inToken);
    const FadeInScope fade(inToken);
    LoginStepUtil::UnlockInput();
    co_await TrainingJourney::ExecuteLeaveBack(KiwameManager::GetReturnData().value().SerialId, 0, {}, {}, inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

std::vector<Asset> HomeLetterView::GetAssetList()
{
    const std::string path = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage("Letter/##/LetterView");
    // Loading fills m_letterViewPrefab, which read dereferences, so these assets must be there
    // before the step runs.
    return {Asset(AssetPathUtil::GetAssetbundleCommonPath(path, AssetPathUtil::TypeEnum::prefab), m_letterViewPrefab)};
}

Task<> HomeLetterView::execute(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    co_await waitFadeInCompleted(inToken);
    // A copy, so that the ids are still at hand for ReadLetter after ClearLetterData.
    const LetterData letter = KiwameManager::GetLetterData().value();
    const SwordMaster* const writer = SwordMasterTable::GetData(letter.SwordId);
    if (!writer)
        co_return;
    LoginStepUtil::UnlockInput();
    co_await say({Format(Terms::LETTER_VIEW_BEFORE, writer->Name)}, inToken);

    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const FadeInScope fade(inToken);
    scenes->SetWallMaskActive(true);
    // Awaited, so that the paper is set up behind a covered screen.
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
    co_await read(letter.SwordId, letter.LetterId, inToken);
    // Cleared before the request: if that throws, the letter is already gone from KiwameManager.
    KiwameManager::ClearLetterData();
    co_await HomeApiRepository::ReadLetter(letter.SerialId, letter.LetterId, inToken);
    co_await scenes->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
    co_await say({Terms::LETTER_VIEW_AFTER_1.Text(), Terms::LETTER_VIEW_AFTER_2.Text()}, inToken);
}

Task<> HomeLetterView::read(int inSwordId, int inLetterId, CancellationToken inToken)
{
    // Local to this function, so the paper is removed on return, before execute fades in again.
    const LoginOverlay paper(*m_letterViewPrefab);
    // Lifts the mask that execute set before its fade-out; otherwise the player couldn't operate
    // the letter.
    LoginStepUtil::UnlockInput();
    const Ref<OuterWallController> wall = &MorvekSceneManager::Instance()->OuterWallController();
    wall->SetActive(true);
    // Puts the wall back even when the playing throws or is cancelled. It runs before the paper is
    // destroyed, as locals end in reverse order.
    const Finally revert([wall] {
        if (wall)
            wall->RevertActive();
    });
    co_await paper.Get<AbstractLetterView>()->Play(inSwordId, inLetterId, inToken);
}

}
