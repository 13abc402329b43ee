/*
 * Holds a badge's count and the rules for drawing it. Each setter goes through set, which stores
 * the value and calls refresh, so the text follows every change at once.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A badge with a count, or with "!" when there is none to show.
class NoticeIconView final : public Component {
    COMPONENT(NoticeIconView, Component)
public:
    int Count() const { return m_count; }
    void SetCount(int inCount) { set(m_count, inCount); }
    int CountDisplayMax() const { return m_countDisplayMax; }
    void SetCountDisplayMax(int inMax) { set(m_countDisplayMax, inMax); } // below 0: without limit
    bool AddPlusIfMaxOver() const { return m_addPlusIfMaxOver; }
    void SetAddPlusIfMaxOver(bool inIsAdding) { set(m_addPlusIfMaxOver, inIsAdding); }
    bool AlwaysShowCount() const { return m_alwaysShowCount; }
    void SetAlwaysShowCount(bool inIsShowing) { set(m_alwaysShowCount, inIsShowing); }

protected:
    // Draws the starting values, which have not passed through a setter.
    void awake() override { refresh(); }

private:
    template<class T>
    void set(T& outField, T inValue)
    {
        outField = inValue;
        refresh();
    }
    void refresh();

    // Without it refresh returns at once, and the values are still stored.
    OptionalRef<Text> m_countText;
    int m_countDisplayMax = 999;
    bool m_addPlusIfMaxOver = true;
    bool m_alwaysShowCount = false;
    int m_count = 999;
};

}
