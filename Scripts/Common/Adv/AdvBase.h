#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Adv/AdvHandler.h"
#include "Scripts/Common/Adv/Records/AdvBaseData.h"
#include "Scripts/Common/Adv/SwordLine.h"
#include "Scripts/Common/Adv/Windows/AdvSwordMessageWindow.h"
#include "Scripts/System/SceneFadeType.h"

namespace Engine {
class Image;
enum class Ease;
}

namespace Morvek {

enum class MessageWindowType { Common, SwordMessage, Message, Powerful, LargeMessage };

// A story scene. AdvManager makes one for each play, loads what it asks for, plays it once and destroys it.
// A scene says what it needs in SetAssetLoad with the add... calls, and paces its texts in PlayAdv with the waits.
class AdvBase : public Component {
    COMPONENT(AdvBase, Component)
public:
    using AssetList = std::vector<Asset>;

    static std::string GetMessageWindowPath(MessageWindowType inType);
    static std::string GetAdvPrefabPath(std::string_view inName);
    // A black plate that covers the screen, still transparent. Touches go through it.
    static Image& createFadeObj(GameObject& inParent);

    void Initialize(Shared<AdvBaseData> inData) { m_data = std::move(inData); }
    void SetHandler(AdvHandler& inHandler) { m_advHandler = &inHandler; }

    virtual float FadeTime() const { return 0.3f; }
    virtual bool IsBeforeFadeOut() const { return true; } // the runner darkens the screen before it loads
    virtual bool IsAfterFadeIn() const { return true; }   // and brightens it when the scene is gone
    // A scene that isn't abortable also leaves its caller's input locks alone, and the screen's music returns before
    // its completion action instead of after the last fade.
    virtual bool IsAbortable() const { return true; }
    virtual bool IsRestoringBgm() const { return true; }

    // Callbacks run in the list's order when everything has loaded, after the handler is set.
    virtual void SetAssetLoad(AssetList& ioAssetList) = 0;
    virtual Task<> PlayAdv(CancellationToken inToken) = 0;

protected:
    using Layer = GameObject& (AdvHandler::*)() const;
    using OnPlaced = std::function<void(GameObject&)>;

    template<class T>
    const T& data() const
    {
        return static_cast<const T&>(*m_data);
    }

    // ---- What a scene loads. Each reference is filled when its asset stands in the frame.

    void addPiece(AssetList& ioAssetList, std::string inPath, Layer inLayer, OnPlaced inOnPlaced = {});
    template<class T>
    void addPiece(AssetList& ioAssetList, std::string inPath, Layer inLayer, Ref<T>& outPiece)
    {
        addPiece(ioAssetList, std::move(inPath), inLayer,
                 [&outPiece](GameObject& piece) { outPiece = piece.GetComponent<T>(); });
    }
    template<class T>
    void addWindow(AssetList& ioAssetList, MessageWindowType inType, Ref<T>& outWindow)
    {
        addPiece(ioAssetList, GetMessageWindowPath(inType), &AdvHandler::MessageGO, outWindow);
    }
    void addSword(AssetList& ioAssetList, int inSwordId, std::string_view inPose, Ref<Image>& outImage);
    void addRoom(AssetList& ioAssetList); // the player's own
    std::function<GameObject&()> parentOn(Layer inLayer);

    // ---- Movement.

    static Task<> fadeScreen(SceneFadeType inType, float inSeconds, CancellationToken inToken);
    static float referenceWidth();
    // By so much to the right, from where the figure stands.
    static Task<> slide(Image& inFigure, float inDistance, float inSeconds, Ease inEase, CancellationToken inToken);

    // ---- Taps and voices.

    Task<> waitForOnClick(CancellationToken inToken);
    // For the next tap only.
    void setNextMessageButtonAction(std::function<void()> inClickAction, bool inIsControllableMessageWindow = true);
    // Types the text; a tap completes it. It doesn't wait for the text to be read.
    Task<> waitForSkippableMessage(Ref<AdvMessageWindow> inMessageWindow, std::string inMessage,
                                   CancellationToken inToken);
    // The same under a name and with a voice, which goes on afterwards.
    Task<> waitForSkippableSwordMessage(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                        CancellationToken inToken);
    // One tap, during the typing or after it, cuts the voice and ends the line.
    Task<> waitForSkippableMessageAndVoice(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                           CancellationToken inToken);
    // Taps do nothing until text and voice have ended; then the arrow shows.
    static Task<> waitForPlayingVoiceSwordMessage(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                                  CancellationToken inToken);
    // As the last one, but skippable for a player who has muted the voices; then a tap.
    Task<> waitForSpokenLine(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine, CancellationToken inToken);
    static Task<> waitForPlayingVoice(Ref<AudioClip> inVoice, CancellationToken inToken);
    static void playVoice(Ref<AudioClip> inVoice); // earlier ones stop

    Ref<AdvHandler> m_advHandler;

private:
    Task<> waitForTap(bool inIsControllableMessageWindow, std::function<void()> inClickAction,
                      CancellationToken inToken);

    Shared<AdvBaseData> m_data;
};

}
