#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

// Nearly every label of the game. What is written into it is made ready to be read: codes and tags of the master data
// are resolved, long numbers get separators, and reading aids, "<ruby=よみ>読</ruby>", stand above their words.
// Without tags it shows what it is given, letter for letter.
class MorvekText : public Text {
    COMPONENT(MorvekText, Text)
public:
    enum class FontEnum { System, Kaisho, Other };
    static constexpr std::string_view SYSTEM_FONT = "SystemFont";
    static constexpr std::string_view KAISHO_FONT = "KaishoFont";
    static constexpr std::string_view DUMMY_RUBY_TEXT = "[dummy]"; // takes the room of a reading and is not seen
    static constexpr float DEFAULT_RUBY_TEXT_RATIO = 0.5f;
    static constexpr float DEFAULT_RUBY_VERTICAL_OFFSET = 0.95f;

    void SetText(std::string_view inText) override;

    // Writes the text character by character; a reading appears at once, with its word. Done when all is there.
    Task<> PlayTypingAnimation(float inDurationForChar, CancellationToken inToken);
    const Observable<Unit>& OnMaxVisibleCharactersChangedObservable() const
    {
        return m_onMaxVisibleCharactersChangedSubject;
    }

    void SetTextColorByEnum(MorvekColorTextEnum inTextColor);
    MorvekColorTextEnum TextColorEnum() const { return m_textColorEnum; }

protected:
    void awake() override;

private:
    std::string withForcedLineBreaks(std::string_view inText) const;
    std::string withRubyLineSpace(std::string_view inText) const;
    std::string withRuby(std::string_view inText);
    std::string rubyAbove(const std::string& inBase, const std::string& inReading) const;

    MorvekColorTextEnum m_textColorEnum = MorvekColorTextEnum::AutoBlack;
    bool m_isAddCommasAutomatically = true;
    bool m_isUseRubyCustomSettings = false;
    float m_rubyFontSizeRatio = DEFAULT_RUBY_TEXT_RATIO;
    float m_rubyVerticalOffset = DEFAULT_RUBY_VERTICAL_OFFSET;
    bool m_isUseRubyLineSpaceHeightSettings = false;
    int m_charCountForForceInsertNewLine = 0;

    bool m_isMadeReady = false; // the text that is shown has been through SetText
    // For each reading: its first visible character, and the one after its last.
    std::vector<std::pair<int, int>> m_rubyPositionList;
    Subject<> m_onMaxVisibleCharactersChangedSubject;
};

}
