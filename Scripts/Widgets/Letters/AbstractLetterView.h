#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class RectTransform;
class Text;
}

namespace Morvek {

// A letter from a sword on the whole screen: its title is written out, then at each tap another line. A tap while a
// line is being written shows the rest of it. The template of each language is Letter/##/LetterView.
class AbstractLetterView : public Component {
    COMPONENT(AbstractLetterView, Component)
public:
    // Once for each view. Fades the screen in, and is done when it has faded out to the loading cover again.
    Task<> Play(int inSwordId, int inLetterId, CancellationToken inToken);

protected:
    virtual float writeCharDuration() const = 0;
    // Places title and body, which hang at the top and the bottom of the content's area.
    virtual void adjustTextPosition();
    virtual Observable<Unit> taps() const;
    virtual void onTextWritten() { }     // some more of it
    virtual void onLastLineWritten() { } // before the last tap

    float titleHeight() const;
    // Gives the body that height, and the two the same room above and below.
    void centre(RectTransform& inBody, float inHeight);

    Ref<RectTransform> m_contentRootRT;
    Ref<Text> m_messageText;

private:
    void initialize(int inSwordId, int inLetterId);
    Task<> showMessageText(CancellationToken inToken);
    Task<> writeTextAnimation(Ref<Text> inText, int inEnd, CancellationToken inToken);

    Ref<Text> m_titleText;
    Ref<Button> m_nextMessageButton;
    int m_blankSize = 0; // of the empty line that "@b" stands for

    std::vector<int> m_lineEnds; // how many characters of the body are shown after each of its lines
};

// The whole letter fits on the paper.
class LetterViewJa final : public AbstractLetterView {
    COMPONENT(LetterViewJa, AbstractLetterView)
protected:
    float writeCharDuration() const override { return 0.07f; }
};

}
