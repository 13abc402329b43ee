#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Common/Tutorial/Fox/MessageFox.h"

namespace Morvek {

class Asset;
struct RGuide;
struct RInfoForGuide;

// Lets the fox speak, on any screen. Each play is done when he has left, and takes his window away however it ends.
// There is no queue: wait for one play before beginning the next.
//     co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromTutorialTexts("home_1_1"), token);
class MessageFoxManager final : public SingletonMonoBehaviour<MessageFoxManager> {
    COMPONENT(MessageFoxManager, Component)
public:
    struct Options {
        Ref<GameObject> parent; // none: a layer of the scene manager
        bool isAboveFade = false;
        // Else all locks of the input wall go, so that he can be tapped whatever the caller holds.
        bool keepsInputLocks = false;
        std::function<Task<>()> afterEach;
    };

    // All requests in one window. The others are this with one request or the usual options.
    Task<> Play(std::vector<MessageFoxData> inMessageFoxDataList, Options inOptions, CancellationToken inToken);
    Task<> PlayMessageFox(MessageFoxData inMessageFoxData, CancellationToken inToken);
    Task<> PlayMessageFox(MessageFoxData inMessageFoxData, GameObject& inParentGO, CancellationToken inToken);
    Task<> PlayMessageFox(std::vector<MessageFoxData> inMessageFoxDataList, CancellationToken inToken);
    Task<> PlayFrontFadeMessageFox(MessageFoxData inMessageFoxData, CancellationToken inToken);
    // For flows that go frame by frame, such as maps and battles: the input wall stays as it is.
    Task<> PlayKeepingInputLocks(MessageFoxData inMessageFoxData, CancellationToken inToken);
    // A guide of the server, by the fox that its type names; then it is recorded as seen, if its type asks for that.
    Task<> PlayGuide(RGuide inGuide, CancellationToken inToken);
    // What he says of the running event, which is then recorded.
    Task<> PlayEventGuide(RInfoForGuide inInfo, CancellationToken inToken);

    // So that the window comes with a screen's own assets.
    void PreLoadAssets(std::vector<Asset>& ioAssetList);

    // Of every window, each with the place of its request in the list.
    const Observable<std::pair<int, MessageFox::FoxAction>>& OnFoxActionObservable() const
    {
        return m_onFoxActionSubject;
    }
    const Observable<std::pair<int, int>>& OnMessagePaginationObservable() const
    {
        return m_onMessagePaginationSubject;
    }

private:
    Task<> loadTemplate(CancellationToken inToken);
    MessageFox& takeWindow(const Options& inOptions);
    static void removeWindow(Ref<MessageFox> inWindow, const Options& inOptions);
    Task<> playMessageFox(Ref<MessageFox> inMessageFox, MessageFoxData inMessageFoxData, int inDataIndex,
                          CancellationToken inToken);

    Ref<MessageFox> m_messageFoxPrefab;
    Subject<std::pair<int, MessageFox::FoxAction>> m_onFoxActionSubject;
    Subject<std::pair<int, int>> m_onMessagePaginationSubject;
};

}
