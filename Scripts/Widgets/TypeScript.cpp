/*
 * Types a text into its field through a routine that starts when the component is enabled.
 * m_counter says how many characters are shown, and each step builds the visible string anew from
 * the start. TextSkipCheck only sets a flag for the routine's next step, while DisplayTextLine
 * fills the field itself and moves the counter to the end. The routine finds it there when it
 * wakes, and shows the way on.
 */
#include "Scripts/Widgets/TypeScript.h"

#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW_WITH_METHODS(TypeScript,
                  (m_nextArrowObj, m_skipBtnObj, m_nextBtnObj, m_textFild, m_intext, m_keyWord, m_colorCode,
                   m_writingSpeed),
                  TextSkipCheck)

void TypeScript::SetText(std::string inText, std::string inKeyWord)
{
    m_intext = std::move(inText);
    m_keyWord = std::move(inKeyWord);
}

void TypeScript::onEnable()
{
    m_skipFlg = false;
    m_counter = 0;
    // Counted in whole characters, not in bytes, so that no step cuts a character of several bytes
    // in two.
    m_textList = Strings::ToCharacters(m_intext);
    if (m_skipBtnObj)
        m_skipBtnObj->SetActive(true);
    StartRoutine(write());
}

// The window around the text is coming or going.
bool TypeScript::isWindowFading() const
{
    const GameObject* const parent = GetGameObject().Parent();
    const GameObject* const window = parent ? parent->Parent() : nullptr;
    const auto group = window ? window->GetComponent<CanvasGroup>() : nullptr;
    return group && group->Alpha() < 1;
}

Routine TypeScript::write()
{
    const Ref<GameObject> parent = GetGameObject().Parent();
    const Vec3 scale = GetTransform().LocalScale();
    // Runs at least once, so an empty text also gets as far as showWayOn.
    do {
        while (isWindowFading()) {
            m_textFild->SetText({});
            parent->GetTransform().SetLocalScale(Vec3::ZERO);
            co_yield Routine::Frame();
        }
        if (parent)
            parent->GetTransform().SetLocalScale(scale);
        m_counter = m_skipFlg ? m_textList.size() : std::min(m_counter + 1, m_textList.size());
        m_textFild->SetText(written(m_counter));
        if (!m_skipFlg)
            co_yield Routine::Seconds(m_writingSpeed);
    } while (m_counter < m_textList.size());
    showWayOn();
}

std::string TypeScript::written(size_t inCount) const
{
    const std::u32string keyWord = Strings::ToCharacters(m_keyWord);
    std::string result;
    size_t keyEnd = 0;
    for (size_t i = 0; i < inCount; ++i) {
        // The keyword is looked for in the whole text, not just in the part shown, so its first
        // letter is coloured as soon as it appears. With "ab cd" and the keyword "cd", the match
        // at 3 sets keyEnd to 5, and the letters 3 and 4 are coloured.
        if (!keyWord.empty() && m_textList.compare(i, keyWord.size(), keyWord) == 0)
            keyEnd = i + keyWord.size();
        const std::string letter = m_textList[i] == U'&' ? "\n" : Strings::FromCharacters({&m_textList[i], 1});
        // Each letter has its own pair of tags, so the string is well formed wherever the count
        // ends.
        result += i < keyEnd ? Format("<color={}>{}</color>", m_colorCode, letter) : letter;
    }
    return result;
}

void TypeScript::showWayOn()
{
    if (m_nextArrowObj)
        m_nextArrowObj->SetActive(true);
    if (m_skipBtnObj)
        m_skipBtnObj->SetActive(false);
    if (m_nextBtnObj)
        m_nextBtnObj->SetInteractable(true);
}

bool TypeScript::DisplayTextLine()
{
    m_textList = Strings::ToCharacters(m_intext);
    if (m_counter >= m_textList.size())
        return false;
    m_counter = m_textList.size();
    m_textFild->SetText(written(m_counter));
    return true;
}

void TypeScript::Reset()
{
    m_counter = 0;
    if (m_nextArrowObj)
        m_nextArrowObj->SetActive(false);
    GetGameObject().SetActive(false);
}

}
