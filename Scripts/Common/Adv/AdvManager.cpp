/*
 * Runs a story scene as one coroutine, beside a counted object that holds what must be undone.
 * That object joins m_plays when it is made; AbortAdv and SkipAdv reach the latest entry there and
 * cancel its token source. After an abort PlayScene returns normally, so completion action and
 * closing fade follow. Other cancellations are thrown through play, whose Finally still cleans up.
 */
#include "Scripts/Common/Adv/AdvManager.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvManager)

// What one play has put up, and takes down at its end.
class AdvManager::Play final : public Counted {
public:
    // The source is tied to the caller's token and to the scene's destruction, so either one
    // cancels the play.
    Play(AdvManager& inManager, AdvBase& inScene, const CancellationToken& inToken)
        : m_manager(inManager), m_scene(&inScene), m_source {inToken, inScene.DestroyToken()}
    {
        m_manager.m_plays.push_back(this);
    }

    void End()
    {
        RemoveScene();
        RevertWall();
        std::erase(m_manager.m_plays, this);
    }

    const CancellationToken& Token() const { return m_source.Token(); }

    void ShowWall()
    {
        m_wall = &MorvekSceneManager::Instance()->OuterWallController();
        m_wall->SetActive(true);
    }

    void RevertWall()
    {
        if (const Ref<OuterWallController> wall = std::exchange(m_wall, nullptr))
            wall->RevertActive();
    }

    std::vector<Asset> ListAssets()
    {
        std::vector<Asset> assets;
        // Must stay first in the list: the scene's own pieces go into layers of the handler that
        // this callback sets.
        assets.emplace_back(AdvBase::GetAdvPrefabPath("Adv"), [this](GameObject& prefab) {
            m_frame = &MorvekSceneManager::Instance()->GetPreFadeContents<AdvHandler>(prefab, m_scene->GetType().name);
            m_scene->SetHandler(*m_frame);
            // A change of scene sweeps the frame away before the caller goes.
            m_endWithFrame = m_frame->DestroyToken().OnCancel([this] { m_source.Cancel(); });
        });
        m_scene->SetAssetLoad(assets);
        return assets;
    }

    Task<> PlayScene()
    {
        m_isAbortable = m_scene->IsAbortable();
        if (m_isAbortable)
            MorvekSceneManager::Instance()->ForceUnlockWallMask(); // the caller's locks too, or no tap would come
        const bool isCancelled = co_await EndsCancelled(m_scene->PlayAdv(Token()));
        m_isAbortable = false;
        // A scene that returns normally after its token was cancelled still counts as cancelled.
        // Only an abort passes, which lets play go on to its end.
        if ((isCancelled || m_source.IsCancelled()) && !m_isAborted)
            throw Cancelled();
    }

    bool Abort()
    {
        if (!std::exchange(m_isAbortable, false))
            return false;
        // Set before the cancel, so that PlayScene finds it however soon the scene ends.
        m_isAborted = true;
        m_source.Cancel();
        return true;
    }

    // Leaving m_plays here makes the play stop counting at once, though its coroutine may still
    // have to unwind. The frame is only hidden; RemoveScene destroys it when End runs.
    void Skip()
    {
        m_isAbortable = false;
        std::erase(m_manager.m_plays, this);
        RevertWall();
        hideFrame();
        m_source.Cancel();
    }

    void RemoveScene()
    {
        m_source.Cancel();
        hideFrame();
        // End comes here again after a normal play; the exchange lets the frame be destroyed only
        // once.
        if (std::exchange(m_frame, nullptr))
            MorvekSceneManager::Instance()->DestroyPreFadeContents(m_scene->GetType().name);
        Destroy(m_scene.Get());
    }

private:
    void hideFrame()
    {
        if (m_frame)
            m_frame->GetGameObject().SetActive(false);
    }

    AdvManager& m_manager;
    const Shared<AdvBase> m_scene; // callbacks of the load write into it
    CancellationSource m_source;
    Ref<AdvHandler> m_frame;
    CancellationRegistration m_endWithFrame;
    Ref<OuterWallController> m_wall;
    bool m_isAbortable = false;
    bool m_isAborted = false;
};

Task<> AdvManager::PlayAdv(Shared<AdvBaseData> inData, CancellationToken inToken, bool inIsAssetsUnload)
{
    co_await Instance()->play(std::move(inData), std::move(inToken), inIsAssetsUnload);
}

Task<> AdvManager::play(Shared<AdvBaseData> inData, CancellationToken inToken, bool inIsAssetsUnload)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    auto& scene = static_cast<AdvBase&>(GetGameObject().AddComponent(inData->SceneType()));
    scene.Initialize(inData);
    std::optional<BgmPriorityChangeRequest> bgmRequest;
    if (scene.IsRestoringBgm())
        bgmRequest.emplace();
    const auto play = Make<Play>(*this, scene, inToken);
    // Declared after bgmRequest, so on the way out End runs before a music request that is still
    // held is released.
    const Finally end([play] { play->End(); });
    // Read now, since the scene is destroyed before the last of these values is used.
    const float fadeTime = scene.FadeTime();
    const bool isAfterFadeIn = scene.IsAfterFadeIn();
    const bool isAbortable = scene.IsAbortable();

    if (scene.IsBeforeFadeOut())
        co_await scenes->Fade(SceneFadeType::Out, play->Token(), fadeTime);
    play->ShowWall();
    if (inData->OnPreAction)
        inData->OnPreAction();

    std::vector<Asset> assets = play->ListAssets();
    std::vector<std::string> unloadList;
    if (inIsAssetsUnload)
        unloadList = AssetBundleManager::Instance()->GetAssetsToUnloadFromAssetList(assets);
    {
        // Held for the load only: it must be gone when the scene waits for taps.
        const InputLock lock;
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), play->Token());
    }
    co_await play->PlayScene();

    play->RemoveScene();
    if (inIsAssetsUnload)
        AssetBundleManager::Instance()->BundleListUnload(unloadList);
    play->RevertWall();
    if (!isAbortable)
        bgmRequest.reset();
    if (inData->OnCompleteAction)
        inData->OnCompleteAction();
    // This takes the caller's token, because RemoveScene has already cancelled the play's own.
    if (isAfterFadeIn)
        co_await scenes->Fade(SceneFadeType::In, inToken, fadeTime);
}

// The extra reference keeps the play alive through the call, since cancelling may let its
// coroutine finish and drop the others.
bool AdvManager::AbortAdv() { return IsPlaying() && Shared(Instance()->m_plays.back())->Abort(); }

void AdvManager::SkipAdv()
{
    MorvekSoundManager::StopAllSe();
    MorvekSoundManager::StopAllVoices();
    if (IsPlaying())
        Shared(Instance()->m_plays.back())->Skip();
}

bool AdvManager::IsPlaying()
{
    const Ref<AdvManager> manager = Instance();
    return manager && !manager->m_plays.empty();
}

}
