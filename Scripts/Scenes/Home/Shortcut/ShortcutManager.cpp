/*
 * Follows the first finger frame by frame, opens the menu after a long press and, on release over
 * a petal, fades to that petal's scene. followFinger drives it all: it starts a Press, lets hold
 * ripen it into showMenu, tracks the direction while the menu is open and calls hideMenu when the
 * finger lifts. m_isOpen, m_press and m_direction carry the state between frames.
 */
#include "Scripts/Scenes/Home/Shortcut/ShortcutManager.h"

#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Utility/FirstTouch.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ShortcutManager, m_canvas, m_shortcutNavigator, m_shortcutCursor, m_sakuraParticles)

namespace {

// Top and Bottom share QuestTop and differ only in argumentsOf. hideMenu stops at None, so the
// default never has to stand for it.
MorvekScene sceneOf(ShortCutDirection inDirection)
{
    switch (inDirection) {
    case ShortCutDirection::Left:
        return MorvekScene::Repair;
    case ShortCutDirection::Right:
        return MorvekScene::Party;
    default:
        return MorvekScene::QuestTop;
    }
}

// Upwards leads to where the player has gone last, downwards to the list of eras.
Shared<SceneArguments> argumentsOf(ShortCutDirection inDirection)
{
    if (inDirection == ShortCutDirection::Bottom)
        return Make<QuestTopArguments>(SallyType::Normal);
    if (inDirection != ShortCutDirection::Top)
        return {};
    const PlayerData& player = PlayerData::Current();
    const SallyType type = player.m_sallyType;
    return Make<QuestTopArguments>(type, std::nullopt, std::nullopt,
                                   type == SallyType::Normal && player.IsSelectedEpisodeAndField(type));
}

}

// With a threshold of 15, (10, 10) is about 14.1 long and gives None. (20, 20) fails y < x and so
// is Top, while (20, -20) passes y >= -x and is Right.
ShortCutDirection ShortcutManager::DirectionOf(Vec2 inOffset)
{
    // A diagonal belongs to the petal that comes after it, counterclockwise.
    const auto [x, y] = inOffset;
    if (inOffset.Length() < SWIPE_THRESHOLD)
        return ShortCutDirection::None;
    if (y >= -x && y < x)
        return ShortCutDirection::Right;
    if (y >= x && y > -x)
        return ShortCutDirection::Top;
    return y > x ? ShortCutDirection::Left : ShortCutDirection::Bottom;
}

// From the raw touches, since the open menu has locked the input wall.
Task<> ShortcutManager::followFinger(CancellationToken inToken)
{
    using enum EventSystem::Touch::Phase;
    while (true) {
        co_await NextFrame(inToken);
        const EventSystem::Touch* const touch = FirstTouch();
        if (!touch || touch->phase == Ended || touch->phase == Cancelled) {
            m_press.reset();
            if (m_isOpen)
                hideMenu();
        } else if (m_isOpen) {
            m_direction = DirectionOf(toLocal(touch->position) - m_cursorPos);
            m_shortcutNavigator->SetDirection(m_direction);
        } else if (touch->phase == Began && canOpenMenu()) {
            // Only a touch that begins while the menu may open gets a Press, so one that began too
            // early can't open it later.
            m_press = Press {touch->position};
        } else if (m_press) {
            hold(touch->position);
        }
    }
}

bool ShortcutManager::canOpenMenu() const
{
    return IsEnabled() && !m_isOpen && !m_shortcutNavigator->GetGameObject().IsActiveSelf() && HomeSceneUtil::IsFree();
}

void ShortcutManager::hold(Vec2 inPixel)
{
    // At 60 frames a second, eleven frames make 0.183 s and the twelfth 0.2 s, which passes 0.19.
    m_press->seconds += Time::Delta();
    if (m_press->seconds < MAX_ELAPSED_TIME)
        return;
    // Only the distance at this moment counts. The Press ends either way, so a touch gets one try.
    const bool isDrag = (inPixel - m_press->firstTouchPos).Length() >= MENU_THRESHOLD;
    m_press.reset();
    if (!isDrag && canOpenMenu() && !MorvekSceneManager::Instance()->ErrorPopup().IsActive())
        showMenu(inPixel);
}

void ShortcutManager::showMenu(Vec2 inPixel)
{
    m_isOpen = true;
    m_direction = ShortCutDirection::None;
    m_onVisibleChangedSubject.Send(true);
    m_lock.emplace(std::source_location::current());
    HomeSceneUtil::RegisterCanvasOrder(*m_canvas);
    // The cursor sits where the finger is now, not where it first touched, so the offset starts at
    // zero.
    m_cursorPos = toLocal(inPixel);
    m_shortcutCursor->Show(m_cursorPos);
    m_shortcutNavigator->Show();
}

void ShortcutManager::hideMenu()
{
    m_isOpen = false;
    m_lock.reset();
    // On the way to another scene, false isn't sent and the canvas stays registered; being
    // disabled keeps canOpenMenu false meanwhile.
    if (m_direction != ShortCutDirection::None) {
        SetEnabled(false);
        m_shortcutCursor->SetDirection(m_direction);
        moveToOtherScene(DestroyToken()).Forget();
        return;
    }
    m_onVisibleChangedSubject.Send(false);
    m_shortcutNavigator->Hide();
    m_shortcutCursor->Hide();
    HomeSceneUtil::UnregisterCanvasOrder(*m_canvas);
}

Task<> ShortcutManager::moveToOtherScene(CancellationToken inToken)
{
    const InputLock lock; // the phone's back key, too, has nothing to ask any more
    m_onMoveToOtherSceneSubject.Send();
    m_onMoveToOtherSceneSubject.Complete();
    m_sakuraParticles->ShowParticle(m_direction, m_cursorPos);
    co_await Delay(WAIT_TRANSITION_TIME, inToken);
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken);
    // After both waits m_direction is still the chosen one, as only an open menu changes it.
    scenes->LoadSceneAssetbundle(sceneOf(m_direction), argumentsOf(m_direction), false);
}

Vec2 ShortcutManager::toLocal(Vec2 inPixel) const { return Canvas::PointIn(GetRectTransform(), inPixel); }

}
