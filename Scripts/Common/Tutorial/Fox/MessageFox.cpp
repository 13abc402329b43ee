/*
 * Plays one message of the fox from entrance to exit. Play copies the request to m_data, and
 * initialize adapts that copy to the screen and resets the window, which may have been used
 * before; then come the entrance, the pages and the exit, each awaited in turn. Two subjects
 * report his actions and the page numbers to listeners along the way. The waiting steps share one
 * token that joins the caller's with the window's own destruction.
 */
#include "Scripts/Common/Tutorial/Fox/MessageFox.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxTextBox.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(MessageFox, m_bgMaskGO, m_messageContents, m_messageFoxImage, m_foxPictures, m_blackFoxPictures, m_nextBtn,
     m_textBoxArray)

namespace {

using AnimType = MessageFoxData::AnimType;

constexpr float FADE_TIME = 0.2f;
constexpr float JUMP_TIME = 0.5f;
constexpr float WALKING_SPAN = -5;
constexpr float UPDATE_WALKSPRITE_TIME = 0.03f;
constexpr float JUMP_OUT_STANDBY = 1;
constexpr float WRITE_CHAR_DURATION = 0.02f;
constexpr float FADE_FOX_DURATION = 0.1f; // he goes so much later than his box
const std::vector<Vec3> FOX_JUMPIN_PATHS {{600, 150, 0}, {297, 70, 0}, {90, 0, 0}};
const std::vector<Vec3> FOX_JUMPOUT_PATHS {{-600, 225, 0}, {-1250, 400, 0}};
constexpr Vec2 USUAL_PLACE {0, -116}; // low, so that he covers little of what he talks about
constexpr Vec2 UPRIGHT_PLACE {215, -236};
// The jump lands 90 to the right of the place, and each walking picture moves him by WALKING_SPAN;
// six of them make 90 - 6 * 5 = 60.
constexpr Vec2 WAY_BEYOND_PLACE {60, 0}; // a jump and the steps after it end there
constexpr int UPRIGHT_TEXT_BOX = 2;

}

// Kept because the entrances and the jump out move the contents; initialize puts them back here
// before each message.
void MessageFox::awake() { m_jumpStart = m_messageContents->AnchoredPosition(); }

Task<> MessageFox::Play(MessageFoxData inMessageFoxData, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    m_data = inMessageFoxData;
    initialize();
    co_await playFoxIn(token);
    m_textBox->ShowNextArrow(true);
    // The texts come from the parameter, which initialize leaves alone. An empty list makes him
    // enter and leave without waiting for a tap.
    for (int page = 0; const std::string& text : inMessageFoxData.MessageTextList) {
        // Sent before the text is typed, so that a listener can change its picture first.
        m_onMessagePaginationSubject.Send(page++);
        co_await playMessageText(LocalizeStringUtil::ParseTags(text), token);
        co_await waitForOnClick(token);
    }
    co_await playFoxOut(token);
}

void MessageFox::initialize()
{
    if (IsOnUprightLayer(GetGameObject())) { // there is no room beside him
        const bool isJumping = m_data.FoxInType == AnimType::Jump;
        // Overrides what the caller chose. A jump ends 60 to the right of its place, so the place
        // moves left to 155 and he still comes to stand at 215.
        m_data.SetTextBoxType(UPRIGHT_TEXT_BOX)
            .SpawnPosition(isJumping ? UPRIGHT_PLACE - WAY_BEYOND_PLACE : UPRIGHT_PLACE);
        m_data.IsTextBoxReverse = m_data.IsSmallTextBox = false;
    }
    // A box type outside the array makes at throw.
    m_textBox = m_textBoxArray.at(size_t(m_data.TextBoxType));
    for (const Ref<MessageFoxTextBox>& box : m_textBoxArray)
        box->GetGameObject().SetActive(box == m_textBox);
    m_textBox->Initialize(m_data.IsTextBoxReverse, m_data.IsSmallTextBox);

    // An earlier request has left him far away, or unseen.
    m_messageContents->SetAnchoredPosition(m_jumpStart);
    m_messageFoxImage->SetAlpha(1);

    if (!m_data.MessageTextList.empty()) // the box comes before its first text
        m_textBox->MakeRoomFor(LocalizeStringUtil::ParseTags(m_data.MessageTextList.front()));
    shade(m_data.IsActiveBgMask, FADE_TIME);
    m_nextBtn->GetGameObject().SetActive(true);
    if (m_data.AdvCanvas)
        sortAbove(*m_data.AdvCanvas);
}

void MessageFox::shade(bool inIsDark, float inSeconds)
{
    CanvasGroup& mask = *m_bgMaskGO->GetComponent<CanvasGroup>();
    // An earlier fade may still be running on this mask, and two at once would both write its
    // alpha.
    Tweens::Kill(mask);
    Tweens::Fade(mask, inIsDark ? 1 : 0, inSeconds);
}

Vec2 MessageFox::place() const { return m_data.SpawnPos.value_or(USUAL_PLACE); }

void MessageFox::sortAbove(const Canvas& inCanvas)
{
    Canvas& own = GetGameObject().GetOrAddComponent<Canvas>();
    own.SetSortingItself(true);
    // The layer has to match as well, since the sorting order ranks canvases only within one
    // layer.
    own.SetSortingLayer(inCanvas.SortingLayer());
    own.SetSortingOrder(inCanvas.SortingOrder() + 1);
}

Task<> MessageFox::playFoxIn(CancellationToken inToken)
{
    m_onFoxActionSubject.Send(FoxAction::InBegin);
    if (m_data.FoxInType == AnimType::Jump)
        co_await jumpIn(inToken);
    else if (m_data.FoxInType == AnimType::Fade)
        co_await fadeIn(inToken);
    // A cancelled entrance must not be reported as finished, so the check comes before InEnd.
    inToken.ThrowIfCancelled();
    m_onFoxActionSubject.Send(FoxAction::InEnd);
}

Task<> MessageFox::playFoxOut(CancellationToken inToken)
{
    m_onFoxActionSubject.Send(FoxAction::OutBegin);
    if (m_data.FoxOutType == AnimType::Jump)
        co_await jumpOut(inToken);
    else if (m_data.FoxOutType == AnimType::Fade)
        co_await fadeOut(inToken);
    // FoxPopup starts closing on OutEnd, so a cancelled exit must not send it.
    inToken.ThrowIfCancelled();
    m_onFoxActionSubject.Send(FoxAction::OutEnd);
}

Task<> MessageFox::jumpIn(CancellationToken inToken)
{
    showMoving(pictures().jumping);
    std::vector<Vec3> path = FOX_JUMPIN_PATHS;
    // Only the landing point depends on the place; with the usual one it is (90, -116). The points
    // before it are fixed.
    path.back() += place();
    co_await Tweens::Path(*m_messageContents, path, JUMP_TIME)->SetEase(Ease::OutSine)->Wait(inToken);
    // Each step is relative to where the last one ended, and the picture changes after the step.
    for (const Ref<Sprite>& picture : pictures().walking) {
        co_await Tweens::MoveAnchoredX(*m_messageContents, WALKING_SPAN, UPDATE_WALKSPRITE_TIME)
            ->SetRelative()
            ->Wait(inToken);
        showMoving(picture);
    }
    showStanding();
    co_await m_textBox->Fade(1, FADE_TIME)->Wait(inToken);
}

Task<> MessageFox::fadeIn(CancellationToken inToken)
{
    m_messageFoxImage->SetAlpha(0);
    showStanding();
    m_messageContents->SetAnchoredPosition(place());
    co_await Tweens::Fade(*m_messageFoxImage, 1, FADE_TIME)->SetEase(Ease::OutCubic)->Wait(inToken);
    co_await m_textBox->Fade(1, FADE_TIME)->Wait(inToken);
}

Task<> MessageFox::jumpOut(CancellationToken inToken)
{
    std::vector<Vec3> path = FOX_JUMPOUT_PATHS;
    // Here it is the first point that follows the place, (-600, 109) from the usual one, while the
    // last is fixed.
    path.front() += place();
    // Not awaited, so the box fades during the standby, and is gone well before he jumps: 0.2
    // against 1.
    m_textBox->Fade(0, FADE_TIME)->Wait(inToken).Forget();
    co_await Delay(JUMP_OUT_STANDBY, inToken);
    showMoving(pictures().jumping);
    shade(false, JUMP_TIME);
    co_await Tweens::Path(*m_messageContents, path, JUMP_TIME)->SetEase(Ease::InQuad)->Wait(inToken);
}

Task<> MessageFox::fadeOut(CancellationToken inToken)
{
    m_textBox->Fade(0, FADE_TIME)->Wait(inToken).Forget();
    // 0.1 + 0.2 = 0.3 seconds, so the mask has cleared just when his own delayed fade ends.
    shade(false, FADE_FOX_DURATION + FADE_TIME);
    return Tweens::Fade(*m_messageFoxImage, 0, FADE_TIME)
        ->SetEase(Ease::OutCubic)
        ->SetDelay(FADE_FOX_DURATION)
        ->Wait(inToken);
}

// The pictures face left, the way he runs.
void MessageFox::showMoving(Ref<Sprite> inPicture)
{
    m_messageFoxImage->SetSprite(inPicture);
    m_messageFoxImage->GetTransform().SetLocalScale(Vec3::ONE);
}

// He turns to his box.
void MessageFox::showStanding()
{
    m_messageFoxImage->SetSprite(pictures().standing);
    // A scale of -1 mirrors him to the right. For a reversed box he keeps the direction of the
    // picture.
    m_messageFoxImage->GetTransform().SetLocalScale({m_data.IsTextBoxReverse ? 1.f : -1.f, 1, 1});
}

// A tap shows the rest at once.
Task<> MessageFox::playMessageText(std::string inText, CancellationToken inToken)
{
    {
        // WhenAny returns when the typing ends or a tap comes. Leaving this block cancels
        // whichever is still waiting, so the typing is told to stop before ShowRest fills in the
        // text, and no old wait for a tap is left behind.
        CancellationSource typing {inToken};
        const Finally endBoth([&typing] { typing.Cancel(); });
        co_await WhenAny({m_textBox->Type(std::move(inText), WRITE_CHAR_DURATION, typing.Token()),
                          m_nextBtn->Clicked().Next(typing.Token())});
    }
    // Cancellation can end the wait above too, and must not lead to the whole text being shown.
    inToken.ThrowIfCancelled();
    m_textBox->ShowRest();
}

Task<> MessageFox::waitForOnClick(CancellationToken inToken)
{
    // A tap that cut the typing short was used up there, so the page needs another one to go on.
    co_await m_nextBtn->Clicked().Next(inToken);
    MorvekSoundManager::PlaySelectionSe();
}

}
