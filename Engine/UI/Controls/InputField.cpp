/*
 * Edits a line or a block of text while the field is selected. The value holds the real text, and
 * the caret and the anchor are positions in it, counted in characters and not in bytes. Typing,
 * pasting and deleting all go through insert, which replaces the selection and hands the result to
 * SetText; that stores it, shows it and tells the listeners. Text still being composed is kept
 * apart and only shown, until it is committed or the field loses the selection.
 */
#include "Engine/UI/Controls/InputField.h"

#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"

namespace Engine {

namespace {

// A keyboard for Japanese or Chinese may write letters, digits and signs as wide as its other characters.
char32_t toHalfWidth(char32_t inCharacter)
{
    constexpr char32_t FIRST = U'\uFF01', LAST = U'\uFF5E'; // "!" to "~"
    // Both ranges have the same order, so a shift is enough: U+FF11 is 0x10 after the first, and
    // 0x10 after "!" is "1".
    return inCharacter >= FIRST && inCharacter <= LAST ? inCharacter - FIRST + U'!' : inCharacter;
}

}

VIEW(InputField, m_text, m_placeholder, m_characterLimit, m_contentType, m_isReadOnly, m_isMultiLine, m_selectsAll,
     m_caretColor, m_selectionColor)

// Shows the caret and the selection below the text.
class InputCaret final : public Graphic {
    COMPONENT(InputCaret, Graphic)
public:
    Ref<InputField> m_field;

private:
    void paint(Painter& inPainter, Color inColor) override;
};
VIEW(InputCaret, m_field)

void InputCaret::paint(Painter& inPainter, Color inColor)
{
    constexpr double BLINK_SECONDS = 0.5;
    constexpr float WIDTH = 2;
    if (!m_field || !m_field->m_isFocused)
        return;
    const TextLayout& layout = m_field->m_text->GetLayout();
    const Rect& rect = GetRectTransform().GetRect();
    // The layout measures from the upper left corner of the text's rectangle, and positionAt takes
    // off the same corner.
    const Vec2 origin {rect.x, rect.Max().y};
    auto [from, to] = m_field->Selection();
    if (const int composed = int(m_field->m_composition.size()))
        from = to = from + composed; // it stands in place of the selection
    for (int i = from; i < to; ++i) {
        const Rect character = layout.CharacterRect(i);
        inPainter.DrawRect({origin.x + character.x, origin.y + character.y, character.width, character.height},
                           m_field->m_selectionColor * inColor);
    }
    // Counted from the last move of the caret, so it is lit for the first half second after each
    // one and doesn't vanish while it travels.
    const bool isLit = int((Time::Now() - m_field->m_caretSince) / BLINK_SECONDS) % 2 == 0;
    if (!isLit || from != to)
        return;
    const Rect caret = layout.CaretRect(to);
    inPainter.DrawRect({origin.x + caret.x - WIDTH / 2, origin.y + caret.y, caret.width + WIDTH, caret.height},
                       m_field->m_caretColor * inColor);
}

void InputField::awake()
{
    m_text->SetTags(false);
    m_text->SetWrapped(m_isMultiLine);
    GameObject& text = m_text->GetGameObject();
    GameObject& caret = GameObject::Create("Caret", text.Parent());
    // Takes the text's own place among the siblings, so the caret is drawn before the text and
    // lies below it.
    caret.SetSiblingIndex(text.SiblingIndex());
    caret.AddComponent<InputCaret>().m_field = this;
    caret.GetComponent<InputCaret>()->SetCatchingTouches(false);
    const RectTransform& place = m_text->GetRectTransform();
    RectTransform& caretPlace = caret.GetRectTransform();
    // The caret gets the same rectangle as the text, because it paints at positions taken from the
    // text's layout.
    caretPlace.SetPivot(place.Pivot());
    caretPlace.SetAnchors(place.AnchorMin(), place.AnchorMax());
    caretPlace.SetOffsets(place.OffsetMin(), place.OffsetMax());
    show();
}

void InputField::SetText(const std::string& inText)
{
    std::u32string characters = Strings::ToCharacters(inText);
    if (m_characterLimit > 0 && characters.size() > size_t(m_characterLimit))
        characters.resize(size_t(m_characterLimit));
    const int length = int(characters.size());
    const std::string text = Strings::FromCharacters(characters);
    // A shorter text may end before the old positions: with 4 characters, a caret at 10 moves to
    // 4.
    m_caret = std::min(m_caret, length);
    m_anchor = std::min(m_anchor, length);
    // Shown even when the value is the same, as the composition may have gone since; listeners
    // hear only of real changes.
    if (m_value == text)
        return show();
    m_value = text;
    show();
    m_changed.Send(text);
}

void InputField::SetSelection(int inFrom, int inTo)
{
    const int length = int(Strings::ToCharacters(m_value).size());
    // Positions beyond the ends are allowed, so callers can pass the caret minus or plus 1 without
    // a check. The end may also lie before the start.
    m_anchor = std::clamp(inFrom, 0, length);
    m_caret = std::clamp(inTo, 0, length);
    m_caretSince = Time::Now();
}

void InputField::moveCaret(int inPosition, bool inIsSelecting)
{
    // While selecting, the anchor stays: with the anchor at 2 and the caret at 5, a step to the
    // left selects 2 to 4.
    SetSelection(inIsSelecting ? m_anchor : inPosition, inPosition);
}

void InputField::show()
{
    std::u32string shown = Strings::ToCharacters(m_value);
    // Comes before the composition is put in, so that this part stays readable while the rest is
    // dots. One dot for each character keeps the positions valid.
    if (m_contentType == ContentType::Password)
        shown.assign(shown.size(), U'•');
    if (!m_composition.empty()) {
        const auto [from, to] = Selection();
        // Changes only what is shown; the selected text stays in the value until the composition
        // is committed.
        shown.replace(size_t(from), size_t(to - from), m_composition);
    }
    if (m_placeholder)
        m_placeholder->SetEnabled(shown.empty());
    m_text->SetText(Strings::FromCharacters(shown));
}

bool InputField::isAllowed(char32_t inCharacter) const
{
    // Must come before the next test, which turns away all characters below the space, the line
    // break among them.
    if (inCharacter == U'\n')
        return m_isMultiLine;
    if (inCharacter < U' ')
        return false;
    const bool isDigit = inCharacter >= U'0' && inCharacter <= U'9';
    // Setting this bit turns "A" (0x41) into "a" (0x61), so one range covers both cases.
    const bool isLetter = (inCharacter | 0x20) >= U'a' && (inCharacter | 0x20) <= U'z';
    return m_contentType != ContentType::Alphanumeric || isDigit || isLetter;
}

void InputField::insert(const std::u32string& inCharacters)
{
    std::u32string text = Strings::ToCharacters(m_value);
    const auto [from, to] = Selection();
    text.erase(size_t(from), size_t(to - from));
    int caret = from;
    for (const char32_t typed : inCharacters) {
        const char32_t character = m_contentType == ContentType::Standard ? typed : toHalfWidth(typed);
        // Asked anew for each character, as those before it fill the field: with a limit of 5,
        // "xyz" after "abcd" gives "abcdx" and the caret at 5.
        const bool isFull = m_characterLimit > 0 && text.size() >= size_t(m_characterLimit);
        if (!isFull && isAllowed(character))
            text.insert(text.begin() + caret++, character);
    }
    // Set before SetText, whose listeners may already ask for the selection.
    m_caret = m_anchor = caret;
    m_caretSince = Time::Now();
    SetText(Strings::FromCharacters(text));
}

void InputField::OnKeyInput(const InputEvent& inEvent)
{
    if (!m_isFocused)
        return;
    // Keys are handled even in a read-only field, where the caret still moves and text can be
    // copied.
    if (inEvent.kind == InputEvent::Kind::KeyDown)
        return handleKey(inEvent);
    if (m_isReadOnly || inEvent.kind == InputEvent::Kind::KeyUp)
        return;
    if (inEvent.kind == InputEvent::Kind::Composition) {
        m_composition = Strings::ToCharacters(inEvent.text);
        return show();
    }
    // Cleared before the text goes in, or it would be shown a second time beside it.
    m_composition.clear();
    insert(Strings::ToCharacters(inEvent.text));
}

void InputField::handleKey(const InputEvent& inEvent)
{
    if (inEvent.key == Key::Back)
        EventSystem::UseUp(Key::Back); // it leads out of the field alone
    if (!m_composition.empty())
        return; // the keys are for the one who composes
    const int length = int(Strings::ToCharacters(m_value).size());
    const bool isSelecting = inEvent.isShiftDown;
    const auto [from, to] = Selection();
    const bool hasSelection = from != to;
    switch (inEvent.key) {
    case Key::Left:
        // Without shift, a selection from 2 to 5 collapses to its near end, 2, in place of a step
        // from the caret.
        return moveCaret(hasSelection && !isSelecting ? from : m_caret - 1, isSelecting);
    case Key::Right:
        return moveCaret(hasSelection && !isSelecting ? to : m_caret + 1, isSelecting);
    case Key::Home:
        return moveCaret(0, isSelecting);
    case Key::End:
        return moveCaret(length, isSelecting);
    case Key::Backspace:
    case Key::Delete:
        if (m_isReadOnly)
            return;
        // Selects the neighbouring character, which the empty insert then removes. At the start or
        // end of the text the position is clamped, so the selection stays empty and nothing goes.
        if (!hasSelection)
            moveCaret(m_caret + (inEvent.key == Key::Delete ? 1 : -1), true);
        return insert({});
    case Key::Enter:
        if (m_isMultiLine)
            return m_isReadOnly ? void() : insert(U"\n");
        // Giving up the selection leads to OnDeselect, which sends the final text.
        return EventSystem::Select(nullptr);
    case Key::Back:
        return EventSystem::Select(nullptr);
    case Key::A:
    case Key::C:
    case Key::V:
    case Key::X:
        return inEvent.isControlDown ? handleShortcut(inEvent.key) : void();
    default:
        return;
    }
}

void InputField::handleShortcut(Key inKey)
{
    const std::u32string text = Strings::ToCharacters(m_value);
    const auto [from, to] = Selection();
    if (inKey == Key::A)
        return SetSelection(0, int(text.size()));
    if (inKey == Key::V)
        return m_isReadOnly ? void() : insert(Strings::ToCharacters(Phone::Current().clipboard));
    // Copying and cutting need a selection, and a password never reaches the clipboard; the two
    // shortcuts above need neither.
    if (from == to || m_contentType == ContentType::Password)
        return;
    Phone::Current().clipboard = Strings::FromCharacters(text.substr(size_t(from), size_t(to - from)));
    if (inKey == Key::X && !m_isReadOnly)
        insert({});
}

int InputField::positionAt(Vec2 inPixel) const
{
    const RectTransform& place = m_text->GetRectTransform();
    const Rect& rect = place.GetRect();
    return m_text->GetLayout().CharacterAt(Canvas::PointIn(place, inPixel) - Vec2 {rect.x, rect.Max().y});
}

void InputField::OnPointerDown(PointerEvent& inEvent)
{
    // Read before the base class handles the press, which may select the field and set the focus.
    const bool wasFocused = m_isFocused;
    Selectable::OnPointerDown(inEvent);
    // The second half of a double tap leaves what the first has selected. What is being composed stays in its place.
    if (m_isFocused && (wasFocused || !m_selectsAll) && inEvent.clickCount == 1 && m_composition.empty())
        moveCaret(positionAt(inEvent.position), false);
}

void InputField::OnDrag(PointerEvent& inEvent)
{
    // Starts from where the press began, so dragging back before that point selects in the other
    // direction.
    if (m_isFocused && m_composition.empty())
        SetSelection(positionAt(inEvent.pressPosition), positionAt(inEvent.position));
}

void InputField::OnSelect()
{
    Selectable::OnSelect();
    if (!IsInteractable())
        return;
    m_isFocused = true;
    const int length = int(Strings::ToCharacters(m_value).size());
    SetSelection(m_selectsAll ? 0 : length, length);
    // A read-only field has focus for selecting and copying, but starts no text input.
    if (m_isReadOnly)
        return;
    const auto canvas = Canvas::Of(GetGameObject());
    const auto corners = GetRectTransform().WorldCorners();
    if (canvas)
        Screen::StartTextInput(Rect::Between(canvas->ToScreen(corners[0]), canvas->ToScreen(corners[2])));
}

void InputField::OnDeselect()
{
    Selectable::OnDeselect();
    // A field that never got the focus, such as one that can't be used, has no input to stop and
    // no end to report.
    if (!std::exchange(m_isFocused, false))
        return;
    // Whoever presses a button while he composes means what he sees.
    if (!m_composition.empty())
        insert(std::exchange(m_composition, {}));
    Screen::StopTextInput();
    // Sends a copy, so a listener that changes the field doesn't alter the text that the others
    // receive.
    m_ended.Send(std::string(m_value));
}

}
