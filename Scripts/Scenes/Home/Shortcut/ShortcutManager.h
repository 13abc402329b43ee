#pragma once

#include "Scripts/Scenes/Home/Shortcut/ShortcutDisplays.h"
#include "Scripts/System/InputLock.h"

namespace Engine {
class Canvas;
}

namespace Morvek {

// A long press anywhere at home opens a blossom of four petals; sliding to one and letting go leads to its screen.
// Being disabled only keeps the menu from opening: home disables it as soon as it is open.
class ShortcutManager final : public Component {
    COMPONENT(ShortcutManager, Component)
public:
    static constexpr float MAX_ELAPSED_TIME = 0.19f; // of the press, until the menu opens
    static constexpr float MENU_THRESHOLD = 20;      // pixels; a press that moves as far is a drag
    static constexpr float SWIPE_THRESHOLD = 15;     // from the cursor, where the petals begin
    static constexpr float WAIT_TRANSITION_TIME = 0.9f;

    static ShortCutDirection DirectionOf(Vec2 inOffset);

    void Initialize() { followFinger(DestroyToken()).Forget(); }
    bool IsOpen() const { return m_isOpen; }
    // True when it opens, false when it closes without a direction.
    const Observable<bool>& OnVisibleChangedObservable() const { return m_onVisibleChangedSubject; }
    const Observable<Unit>& OnMoveToOtherSceneObservable() const { return m_onMoveToOtherSceneSubject; }

private:
    struct Press {
        Vec2 firstTouchPos;
        double seconds = 0;
    };

    Task<> followFinger(CancellationToken inToken);
    bool canOpenMenu() const;
    void hold(Vec2 inPixel);
    void showMenu(Vec2 inPixel);
    void hideMenu();
    Task<> moveToOtherScene(CancellationToken inToken);
    Vec2 toLocal(Vec2 inPixel) const;

    Ref<Canvas> m_canvas;
    Ref<ShortcutNavigator> m_shortcutNavigator;
    Ref<ShortcutCursor> m_shortcutCursor;
    Ref<SakuraParticles> m_sakuraParticles;

    Subject<bool> m_onVisibleChangedSubject;
    Subject<> m_onMoveToOtherSceneSubject;
    std::optional<Press> m_press; // while it may still become a long one
    bool m_isOpen = false;
    std::optional<InputLock> m_lock; // while it is open
    Vec2 m_cursorPos;
    ShortCutDirection m_direction = ShortCutDirection::None;
};

}
