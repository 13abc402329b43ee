#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A key of the term files. It reads as the text of the current language, looked up at each reading, or as the
// empty text when no term source holds it:
//     title.SetText(LocalizationKeys::COMMON::TITLE::SCENE_HOME);
//     Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, level)
// The text itself lives until the language changes.
class TermKey {
public:
    constexpr explicit TermKey(const char* inKey) : m_key(inKey) { }

    constexpr const char* Key() const { return m_key; }
    const std::string& Text() const;
    operator const std::string&() const { return Text(); }
    operator std::string_view() const { return Text(); }

private:
    const char* m_key;
};

}
