#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"
#include "Scripts/System/FrontFadeBase.h"

namespace Engine {
class Button;
class Image;
class RectTransform;
class Sprite;
}

namespace Morvek {

class MessageFoxTextBox;

// The fox's window: he enters, says his pages one tap after another, and leaves. Screens use MessageFoxManager.
class MessageFox final : public FrontFadeBase {
    COMPONENT(MessageFox, FrontFadeBase)
public:
    enum class FoxAction { InBegin, InEnd, OutBegin, OutEnd };

    // Done when he has left. Cancelled, the window stays as it is at that moment.
    Task<> Play(MessageFoxData inMessageFoxData, CancellationToken inToken);

    const Observable<FoxAction>& OnFoxActionObservable() const { return m_onFoxActionSubject; }
    const Observable<int>& OnMessagePaginationObservable() const { return m_onMessagePaginationSubject; } // from 0

private:
    struct Pictures {
        Ref<Sprite> jumping;
        Ref<Sprite> standing;
        std::vector<Ref<Sprite>> walking;

        RECORD(Pictures, jumping, standing, walking)
    };

    void awake() override;
    void initialize();
    void shade(bool inIsDark, float inSeconds); // the screen behind him
    Vec2 place() const;
    void sortAbove(const Canvas& inCanvas);

    Task<> playFoxIn(CancellationToken inToken);
    Task<> playFoxOut(CancellationToken inToken);
    Task<> jumpIn(CancellationToken inToken);
    Task<> fadeIn(CancellationToken inToken);
    Task<> jumpOut(CancellationToken inToken);
    Task<> fadeOut(CancellationToken inToken);
    const Pictures& pictures() const { return m_data.IsBlackFox ? m_blackFoxPictures : m_foxPictures; }
    void showMoving(Ref<Sprite> inPicture);
    void showStanding();

    Task<> playMessageText(std::string inText, CancellationToken inToken);
    Task<> waitForOnClick(CancellationToken inToken);

    Ref<GameObject> m_bgMaskGO;
    Ref<RectTransform> m_messageContents; // the fox with his boxes
    Ref<Image> m_messageFoxImage;
    Pictures m_foxPictures;
    Pictures m_blackFoxPictures;
    Ref<Button> m_nextBtn;
    std::vector<Ref<MessageFoxTextBox>> m_textBoxArray;

    MessageFoxData m_data;
    Ref<MessageFoxTextBox> m_textBox;
    Vec2 m_jumpStart;
    Subject<FoxAction> m_onFoxActionSubject;
    Subject<int> m_onMessagePaginationSubject;
};

}
