/*
 * Plays lists of messages in a MessageFox window that it creates for the occasion and removes
 * afterwards. The short variants differ only in the options handed to Play, which loads the
 * template, makes the window, plays the messages one after another and passes their events on with
 * the number of the message. The guide variants also tell the server once the fox is done.
 */
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MessageFoxManager)

namespace {

constexpr std::string_view WINDOW_PATH = "Tutorial/MessageFox";
constexpr const char* WINDOW_NAME = "MessageFoxManager";

}

Task<> MessageFoxManager::PlayMessageFox(MessageFoxData inMessageFoxData, CancellationToken inToken)
{
    return Play({std::move(inMessageFoxData)}, {}, std::move(inToken));
}

Task<> MessageFoxManager::PlayMessageFox(MessageFoxData inMessageFoxData, GameObject& inParentGO,
                                         CancellationToken inToken)
{
    return Play({std::move(inMessageFoxData)}, {.parent = &inParentGO}, std::move(inToken));
}

Task<> MessageFoxManager::PlayMessageFox(std::vector<MessageFoxData> inMessageFoxDataList, CancellationToken inToken)
{
    return Play(std::move(inMessageFoxDataList), {}, std::move(inToken));
}

Task<> MessageFoxManager::PlayFrontFadeMessageFox(MessageFoxData inMessageFoxData, CancellationToken inToken)
{
    return Play({std::move(inMessageFoxData)}, {.isAboveFade = true}, std::move(inToken));
}

Task<> MessageFoxManager::PlayKeepingInputLocks(MessageFoxData inMessageFoxData, CancellationToken inToken)
{
    return Play({std::move(inMessageFoxData)}, {.keepsInputLocks = true}, std::move(inToken));
}

Task<> MessageFoxManager::PlayGuide(RGuide inGuide, CancellationToken inToken)
{
    const int type = int(inGuide.type);
    const MessageFoxData data = MessageFoxData::FromEventTexts(inGuide.file_name).SetBlackFox(type).SetSendRecord(type);
    co_await PlayMessageFox(data, inToken);
    // Reached only if the message ended without an exception, so a guide that was broken off that
    // way stays unrecorded.
    if (data.IsSendRecord)
        co_await GuideUtil::RecordGuideNumber(inGuide, inToken);
}

Task<> MessageFoxManager::PlayEventGuide(RInfoForGuide inInfo, CancellationToken inToken)
{
    co_await PlayMessageFox(MessageFoxData::FromEventTexts(inInfo.file_name), inToken);
    // The event is the one current when the fox has left, not when he began.
    co_await GuideApiRepository::Update(PlayerData::Current().EventId, inInfo.situation, inInfo.guide_flg, inToken);
}

Task<> MessageFoxManager::Play(std::vector<MessageFoxData> inMessageFoxDataList, Options inOptions,
                               CancellationToken inToken)
{
    // The messages are cancelled when the caller cancels, this manager goes or the parent is
    // destroyed. Without a parent a default token fills the third place.
    const CancellationSource linked {inToken, DestroyToken(),
                                     inOptions.parent ? inOptions.parent->GetTransform().DestroyToken()
                                                      : CancellationToken()};
    // Must come before takeWindow, which dereferences the template.
    co_await loadTemplate(linked.Token());
    if (!inOptions.keepsInputLocks)
        MorvekSceneManager::Instance()->ForceUnlockWallMask();
    const Ref<MessageFox> window = &takeWindow(inOptions);
    // Runs however the coroutine ends, also on an exception from a message or from afterEach. It
    // needs the options that takeWindow had, since they decide how the window has to be removed.
    const Finally remove([&] { removeWindow(window, inOptions); });
    // All messages share one window, which stays until the loop is over, also while afterEach
    // runs. An empty list still makes and removes it.
    for (int index = 0; const MessageFoxData& data : inMessageFoxDataList) {
        co_await playMessageFox(window, data, index++, linked.Token());
        if (inOptions.afterEach)
            co_await inOptions.afterEach();
    }
}

void MessageFoxManager::PreLoadAssets(std::vector<Asset>& ioAssetList)
{
    const std::string path = AssetPathUtil::GetAssetbundleCommonPath(WINDOW_PATH, AssetPathUtil::TypeEnum::prefab);
    // The caller's list may hold the window already, and then it is not added twice.
    if (Contains(ioAssetList, path, &Asset::AssetPath))
        return;
    // The load may finish after this manager has gone, so the callback checks self before it
    // stores anything. A missing prefab leaves the stored template as it was.
    ioAssetList.emplace_back(path, [self = Ref(this)](GameObject* prefab) {
        if (prefab && self)
            self->m_messageFoxPrefab = prefab->GetComponent<MessageFox>();
    });
}

Task<> MessageFoxManager::loadTemplate(CancellationToken inToken)
{
    // Held for the whole load and given up when the coroutine ends, also by an exception. Play
    // therefore lifts the remaining locks only after this.
    const InputLock lock;
    std::vector<Asset> assets;
    PreLoadAssets(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

MessageFox& MessageFoxManager::takeWindow(const Options& inOptions)
{
    // The parent wins over isAboveFade; removeWindow tests the two in the same order and must go
    // on doing so.
    if (inOptions.parent)
        return ObjectUtil::InstantiatePrefabToObject(*m_messageFoxPrefab, *inOptions.parent);
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    return inOptions.isAboveFade ? scenes.GetFrontFadeContents(*m_messageFoxPrefab, std::string(WINDOW_NAME))
                                 : scenes.GetPreFadeContents(*m_messageFoxPrefab, WINDOW_NAME);
}

void MessageFoxManager::removeWindow(Ref<MessageFox> inWindow, const Options& inOptions)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    if (!inWindow || !scenes)
        return; // it went with its scene, and the name may be another window's by now
    if (inOptions.parent)
        Destroy(&inWindow->GetGameObject());
    else if (inOptions.isAboveFade)
        scenes->DestroyFrontFadeContents(WINDOW_NAME);
    else
        scenes->DestroyPreFadeContents(WINDOW_NAME);
}

Task<> MessageFoxManager::playMessageFox(Ref<MessageFox> inMessageFox, MessageFoxData inMessageFoxData, int inDataIndex,
                                         CancellationToken inToken)
{
    // Both subscriptions end with this call. Otherwise a window playing its second message would
    // report each page twice, as {0, page} and as {1, page}.
    const ScopedSubscription pages =
        answer(inMessageFox->OnMessagePaginationObservable(),
               [this, inDataIndex](int page) { m_onMessagePaginationSubject.Send({inDataIndex, page}); });
    const ScopedSubscription actions =
        answer(inMessageFox->OnFoxActionObservable(),
               [this, inDataIndex](MessageFox::FoxAction action) { m_onFoxActionSubject.Send({inDataIndex, action}); });
    // Called once the subscriptions stand and before he enters, and ahead of the move into Play,
    // which takes the callback away with the rest of the data.
    if (inMessageFoxData.OnPlayCallback)
        inMessageFoxData.OnPlayCallback();
    co_await inMessageFox->Play(std::move(inMessageFoxData), inToken);
}

}
