#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// A row of a sword's page that is locked or open. Each state has a ground of its own, with the button that belongs to
// it.
class SwordDescRow final : public Component {
    COMPONENT(SwordDescRow, Component)
public:
    void SetUnlocked(bool inIsUnlocked) const;
    void SetTexts(const std::string& inTitle, const std::string& inNote = {}) const;

    const Ref<Button>& SelectButton() const { return m_selectButton; } // plays it
    const OptionalRef<Button>& UnlockButton() const { return m_unlockButton; }

private:
    Ref<GameObject> m_lockedBaseGO, m_unlockedBaseGO;
    Ref<Text> m_titleText;
    OptionalRef<Text> m_noteText;
    Ref<Button> m_selectButton;
    OptionalRef<Button> m_unlockButton;
};

class SogonScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(SogonScrollViewItem, AbstractScrollViewGenericsItem)
public:
    SwordDescRow& View() const { return *GetComponent<SwordDescRow>(); }
};

class SogonScrollView final : public AbstractScrollViewGenerics<SogonScrollViewItem> {
    COMPONENT(SogonScrollView, AbstractScrollview)
};

}
