/*
 * Plays one letter as a single coroutine: Play loads and measures the text, fades in, writes the
 * title, then lets showMessageText write the body step by step between taps. The whole text is set
 * at the start, and the writing only raises the number of visible characters. initialize must run
 * first, since it fills m_lineEnds, which showMessageText takes as its targets.
 */
#include "Scripts/Widgets/Letters/AbstractLetterView.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Strings.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/MasterData/MasterTable/Castle/LetterMasterTable.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractLetterView, m_contentRootRT, m_titleText, m_messageText, m_nextMessageButton, m_blankSize)
VIEW(LetterViewJa)

namespace {

constexpr float FADE_SECONDS = 0.3f;
constexpr float BODY_MARGIN = 2;

Task<> fade(SceneFadeType inType, CancellationToken inToken)
{
    const Shared<IAsyncAwaiter> fading = MorvekSceneManager::Instance()->StartFade(inType, FADE_SECONDS);
    co_await fading->WaitForDone(inToken);
}

}

Task<> AbstractLetterView::Play(int inSwordId, int inLetterId, CancellationToken inToken)
{
    // Either the caller's token or the destruction of the view ends Play at whichever wait it has
    // reached, so each co_await below gets the linked token.
    const CancellationSource linked {inToken, DestroyToken()};
    initialize(inSwordId, inLetterId);
    co_await fade(SceneFadeType::In, linked.Token());
    co_await writeTextAnimation(m_titleText, m_titleText->GetLayout().CharacterCount(), linked.Token());
    co_await taps().Next(linked.Token());
    co_await showMessageText(linked.Token());
    co_await fade(SceneFadeType::OutToLoading, linked.Token());
}

void AbstractLetterView::initialize(int inSwordId, int inLetterId)
{
    const std::string letter = LetterMasterTable::GetLetterText(inSwordId, inLetterId);
    // The lines are views into letter, which must outlive them. Splitting comes before "@b" is
    // replaced, so the line break inside the blank doesn't start a step of its own.
    const std::vector<std::string_view> lines = Strings::Split(letter, '\n');
    const std::string blank = Format("<size={}>\n</size>", m_blankSize);
    m_titleText->SetText(Strings::Replace(lines.front(), "@b", blank));
    std::string body;
    m_lineEnds.clear();
    for (size_t i = 1; i < lines.size(); ++i) {
        body += (i == 1 ? "" : "\n") + Strings::Replace(lines[i], "@b", blank);
        m_messageText->SetText(body);
        // Measured by the layout, because body also contains size tags. With 10 characters after
        // the first line and 25 after the second, the second step writes 15.
        m_lineEnds.push_back(m_messageText->GetLayout().CharacterCount());
    }
    m_titleText->SetVisibleCharacters(0);
    m_messageText->SetVisibleCharacters(0);

    RectTransform& rect = m_messageText->GetRectTransform();
    const float height = m_messageText->PreferredSizeOf(m_messageText->GetText(), rect.Size().x).y;
    RectTransformExtensions::SetHeight(rect, height + MorvekSpecifics::TextExtraScrollRoom());
    // Comes last, because it reads the title's text and the body's new height.
    adjustTextPosition();
}

float AbstractLetterView::titleHeight() const
{
    return m_titleText->GetText().empty() ? 0 : m_titleText->GetRectTransform().Size().y;
}

void AbstractLetterView::adjustTextPosition()
{
    RectTransform& body = m_messageText->GetRectTransform();
    centre(body, std::min(body.Size().y, m_contentRootRT->Size().y - titleHeight()) + BODY_MARGIN);
}

void AbstractLetterView::centre(RectTransform& inBody, float inHeight)
{
    // A content of 1000, a title of 100 and a height of 602 leave 298, so the title goes 149 down
    // and the body 149 up.
    const float room = (m_contentRootRT->Size().y - titleHeight() - inHeight) / 2;
    RectTransformExtensions::SetAnchorPosY(m_titleText->GetRectTransform(), -room);
    RectTransformExtensions::SetAnchorPosY(inBody, room);
    RectTransformExtensions::SetHeight(inBody, inHeight);
}

Observable<Unit> AbstractLetterView::taps() const { return m_nextMessageButton->Clicked(); }

Task<> AbstractLetterView::showMessageText(CancellationToken inToken)
{
    // For a letter with only a title m_lineEnds is empty: onLastLineWritten isn't called, and Play
    // goes straight on to the fade out.
    for (const int end : m_lineEnds) {
        co_await writeTextAnimation(m_messageText, end, inToken);
        if (end == m_lineEnds.back())
            onLastLineWritten();
        co_await taps().Next(inToken);
    }
}

Task<> AbstractLetterView::writeTextAnimation(Ref<Text> inText, int inEnd, CancellationToken inToken)
{
    const auto show = [this, inText](int count) {
        inText->SetVisibleCharacters(count);
        onTextWritten();
    };
    // Counts from what is already visible, so the time fits the new characters only: 15 of them at
    // 0.07 seconds take 1.05.
    const int count = inEnd - inText->VisibleCharacters();
    const Shared<Tween> writing = Tweens::To<int>([inText] { return inText->VisibleCharacters(); }, show, inEnd,
                                                  writeCharDuration() * float(count));
    writing->SetEase(Ease::Linear)->SetTarget(this);
    const ScopedSubscription skipping = answer(taps(), [writing] { writing->Complete(); });
    co_await writing->Wait(inToken);
}

}
