/*
 * Steps through full-screen pictures in time with the fox's requests, and ends with an optional
 * server update followed by a scene change or the removal of this object. Both ways of playing
 * call updateScreenShot once after each request, and it moves m_currentIndex on by one until the
 * array is used up. The index is never set back, so one instance runs through its pictures once.
 */
#include "Scripts/Common/Tutorial/Features/TutorialNaviCanvasScreenShot.h"

#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(TutorialNaviCanvasScreenShot, m_tutorialType, m_fadeTime, m_effectArray)

namespace {

// Flag 0 sends no update, and scene None removes the object instead of loading, so an empty row
// only takes the pictures away.
struct Ending {
    uint64_t flag = 0;
    MorvekScene scene = MorvekScene::None;
};

// By TutorialType.
constexpr Ending ENDINGS[] {
    {Tutorial::TUTORIAL_ENHANCE, MorvekScene::Enhance},
    {Tutorial::TUTORIAL_SEASONAL, MorvekScene::Home},
    {Tutorial::TUTORIAL_SWORD_UNION, MorvekScene::Home},
    {Tutorial::TUTORIAL_SWORD_LEAVE},
    {Tutorial::TUTORIAL_WORK},
    {},
    {},
};

}

Task<> TutorialNaviCanvasScreenShot::PlayTutorial(std::vector<MessageFoxData> inMessageFoxDataList,
                                                  CancellationToken inToken)
{
    for (const MessageFoxData& data : inMessageFoxDataList) {
        co_await MessageFoxManager::Instance()->PlayMessageFox(data, inToken);
        co_await updateScreenShot(DeviceData::IsPlatformWebGL(), inToken);
    }
}

Task<> TutorialNaviCanvasScreenShot::PlayTutorial(std::vector<MessageFoxData> inMessageFoxDataList,
                                                  Ref<GameObject> inParentGO, CancellationToken inToken)
{
    // Runs inside Play after each request. It passes false, so the ordinary backgrounds are used
    // here even on WebGL.
    const auto advance = [self = Shared(this), inToken] { return self->updateScreenShot(false, inToken); };
    return MessageFoxManager::Instance()->Play(std::move(inMessageFoxDataList),
                                               {.parent = inParentGO, .keepsInputLocks = true, .afterEach = advance},
                                               inToken);
}

void TutorialNaviCanvasScreenShot::SetEffectArraySprite(int inEffectArrayIndex, Ref<Sprite> inSprite)
{
    // A negative index becomes a huge size_t, so at throws for it just as for one past the end.
    const Effect& effect = m_effectArray.at(size_t(inEffectArrayIndex));
    effect.background->GetComponent<Image>()->SetSprite(inSprite);
    if (DeviceData::IsPlatformWebGL() && effect.webGLBackground)
        effect.webGLBackground->GetComponent<Image>()->SetSprite(inSprite);
}

Task<> TutorialNaviCanvasScreenShot::updateScreenShot(bool inUsesWebPictures, CancellationToken inToken)
{
    if (m_currentIndex >= m_effectArray.size())
        co_return; // it has finished already
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const Effect& previous = m_effectArray[m_currentIndex];
    if (previous.isFadeOut)
        co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, m_fadeTime);
    // With three pictures the first call goes from 0 to 1, the second from 1 to 2, and the third
    // raises the index to 3 and finishes.
    if (++m_currentIndex == m_effectArray.size()) {
        co_await finish(inToken);
        co_return;
    }
    Effect& next = m_effectArray[m_currentIndex];
    // The web picture replaces background itself, because the following call hides whatever
    // previous.background names.
    if (inUsesWebPictures && next.webGLBackground)
        next.background = next.webGLBackground;
    // Swapped between the two fades, so that a picture with isFadeOut changes only once that fade
    // is done.
    previous.background->SetActive(false);
    next.background->SetActive(true);
    if (next.isFadeIn)
        co_await scenes->Fade(SceneFadeType::In, inToken, m_fadeTime);
}

Task<> TutorialNaviCanvasScreenShot::finish(CancellationToken inToken)
{
    // The type is the row number, so the rows must keep the order of the enumerators.
    const Ending ending = ENDINGS[size_t(m_tutorialType)];
    // Awaited before the screen is left, so an update that throws also keeps the scene from
    // loading.
    if (ending.flag != 0)
        co_await TutorialApiRepository::Update(ending.flag, inToken);
    if (ending.scene != MorvekScene::None)
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(ending.scene, {}, true);
    else
        Destroy(&GetGameObject());
}

}
