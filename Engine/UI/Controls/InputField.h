#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"

namespace Engine {

class Text;
enum class Key : uint8_t;

enum class ContentType { Standard, Alphanumeric, Password };

// A text that the player writes. Positions and limits count characters, not bytes.
class InputField : public Selectable, public IPointerClick, public IDrag, public IKeyInput {
    COMPONENT(InputField, Selectable)
public:
    const std::string& GetText() const { return m_value; }
    void SetText(const std::string& inText);

    void SetCharacterLimit(int inCount) { m_characterLimit = inCount; } // 0: none
    void SetContentType(ContentType inType) { m_contentType = inType; }
    void SetReadOnly(bool inIsReadOnly) { m_isReadOnly = inIsReadOnly; }
    // Being selected selects its whole text.
    void SetSelectingAll(bool inIsSelectingAll) { m_selectsAll = inIsSelectingAll; }

    bool IsFocused() const { return m_isFocused; }
    std::pair<int, int> Selection() const { return std::minmax(m_caret, m_anchor); }
    void SetSelection(int inFrom, int inTo);

    const Observable<std::string>& Changed() const { return m_changed; } // at every change
    const Observable<std::string>& Ended() const { return m_ended; }     // when it is left

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override { } // a click on it is no click on what lies below
    void OnDrag(PointerEvent& inEvent) override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnKeyInput(const InputEvent& inEvent) override;

protected:
    void awake() override;

private:
    friend class InputCaret;

    void insert(const std::u32string& inCharacters); // in place of the selection
    void handleKey(const InputEvent& inEvent);
    void handleShortcut(Key inKey);
    void moveCaret(int inPosition, bool inIsSelecting);
    void show();
    int positionAt(Vec2 inPixel) const;
    bool isAllowed(char32_t inCharacter) const;

    Ref<Text> m_text;
    OptionalRef<Text> m_placeholder;
    int m_characterLimit = 0;
    ContentType m_contentType = ContentType::Standard;
    bool m_isReadOnly = false;
    bool m_isMultiLine = false;
    bool m_selectsAll = true;
    Color m_caretColor {0.2f, 0.2f, 0.2f, 1};
    Color m_selectionColor {0.65f, 0.8f, 1, 0.75f};

    std::string m_value;
    std::u32string m_composition; // still being composed; shown in place of the selection
    int m_caret = 0;
    int m_anchor = 0; // the other end of the selection
    bool m_isFocused = false;
    double m_caretSince = 0;
    Subject<std::string> m_changed;
    Subject<std::string> m_ended;
};

}
