/*
 * Holds what the login steps share: unlocking input, fading in, playing a scene or a fox message,
 * and asking about an interrupted sortie. LoginOverlay ties a copied prefab to a scope, so that
 * leaving the scope removes it. AskToReturn keeps one dialog open over as many answers as it takes
 * to get a yes or a successful discard.
 */
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

void LoginStepUtil::UnlockInput() { MorvekSceneManager::Instance()->ForceUnlockWallMask(); }

void LoginStepUtil::StartFadeIn()
{
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
}

std::string LoginStepUtil::TemplatePath(std::string_view inPath)
{
    return AssetPathUtil::GetAssetbundleScenePath(inPath, AssetPathUtil::TypeEnum::prefab);
}

Task<> LoginStepUtil::PlayScene(int inSceneId, bool inIsAfterFadeIn, CancellationToken inToken)
{
    JsonValue script = (co_await SceneApiRepository::Reproduce(inSceneId, inToken)).script;
    co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(std::move(script), inIsAfterFadeIn), inToken);
}

Task<> LoginStepUtil::PlayFox(std::vector<std::string> inFileNames, bool inDimsScreen, CancellationToken inToken)
{
    // Returns before any message is built, so callers may pass an empty list.
    if (inFileNames.empty())
        return {};
    MessageFoxData words = MessageFoxData::FromEventTexts(inFileNames);
    words.IsActiveBgMask = inDimsScreen;
    return MessageFoxManager::Instance()->PlayMessageFox(std::move(words), inToken);
}

// The order of the members matters: m_object is made from the two before it. The name is kept
// because the destructor removes the copy by it.
LoginOverlay::LoginOverlay(GameObject& inPrefab)
    : m_sceneManager(MorvekSceneManager::Instance()), m_name(inPrefab.Name()),
      m_object(&m_sceneManager->GetPreFadeContents(inPrefab, m_name))
{
}

LoginOverlay::~LoginOverlay()
{
    // The manager or the copy may be gone already, for instance after a change of scene.
    if (m_sceneManager && m_object)
        m_sceneManager->DestroyPreFadeContents(m_name);
}

// Waits for one answer. It asks for new tasks at each call, so that a second round waits for a new
// press. If both were done at once, yes would win.
static Task<bool> nextAnswer(Shared<CommonPopupController> inDialog, CancellationToken inToken)
{
    const Task<> yes = inDialog->OnConfirmedAsync(inToken), no = inDialog->OnCancelledAsync(inToken);
    co_await WaitUntil([&] { return yes.IsDone() || no.IsDone(); }, inToken);
    const bool isYes = yes.IsDone();
    co_await (isYes ? yes : no); // cancelled when the dialog went without an answer
    co_return isYes;
}

Task<bool> LoginStepUtil::AskToReturn(CommonPopupData inQuestion, std::function<Task<>(CancellationToken)> inDiscard,
                                      CancellationToken inToken)
{
    UnlockInput();
    StartFadeIn();
    // With auto-close off, a press doesn't close the dialog, which leaves it there for another
    // try; it is closed by hand after the loop.
    inQuestion.DisableAutoClose(true).DisabledCloseByClickingBehind().SetPopupSize(PopupWindowSizeType::S);
    const auto dialog = co_await CommonPopupManager::Instance()->Create(inQuestion, inToken);

    // The dialog stays open when the sortie couldn't be discarded.
    bool isReturning = false;
    // A yes ends the loop without calling inDiscard. After a no, a failed discard makes Attempt
    // give false and the loop waits again; a second no that succeeds ends it with false.
    do {
        isReturning = co_await nextAnswer(dialog, inToken);
    } while (!isReturning && !co_await HomeSceneUtil::Attempt(inDiscard(inToken)));

    co_await dialog->Close(inToken);
    if (isReturning)
        KiwameManager::ClearLeaveData(); // he may be busy when the party is home, and asks again at the next login
    co_return isReturning;
}

}
