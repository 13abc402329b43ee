/*
 * Turns raw label text into the tagged text that is drawn, types it out over time and colours it
 * from the palette. SetText runs the text through a chain of steps whose order matters, since each
 * works on what the one before it wrote; withRuby comes last because it replaces the ruby groups
 * that earlier steps still have to see. It also fills m_rubyPositionList, from which
 * PlayTypingAnimation later knows where a reading has to appear together with its word. awake()
 * sends the view's own text down the same path, unless SetText has already run.
 */
#include "Scripts/Widgets/MorvekText.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekText, m_textColorEnum, m_isAddCommasAutomatically, m_isUseRubyCustomSettings, m_rubyFontSizeRatio,
     m_rubyVerticalOffset, m_isUseRubyLineSpaceHeightSettings, m_charCountForForceInsertNewLine)

namespace {

constexpr std::string_view RUBY_BEGIN = "<ruby=";
constexpr std::string_view RUBY_END = "</ruby>";

// Digits with a tag behind them on their line are left alone: they may be part of it.
std::string withCommas(std::string_view inText)
{
    std::string result;
    for (const std::string_view line : Strings::Split(inText, '\n')) {
        // The lines are views into inText, so only the first one starts at its very beginning,
        // even if that line is empty.
        if (line.data() != inText.data())
            result += '\n';
        // Up to its last closing bracket the line is copied as it stands. If it holds 1234, a tag
        // and then 5678, only 5678 gets a separator.
        const size_t tagEnd = line.rfind('>');
        size_t i = tagEnd == std::string_view::npos ? 0 : tagEnd + 1;
        result += line.substr(0, i);
        while (i < line.size()) {
            const size_t begin = std::min(line.find_first_of("0123456789", i), line.size());
            const size_t end = std::min(line.find_first_not_of("0123456789", begin), line.size());
            const std::string_view digits = line.substr(begin, end - begin);
            // Up to three digits need no separator, and a run that ToInteger can't turn into a
            // number is written back unchanged.
            const auto number = digits.size() >= 4 ? Strings::ToInteger(digits) : std::nullopt;
            result += line.substr(i, begin - i);
            result += number ? StringExtensions::ToComma(*number) : std::string(digits);
            i = end;
        }
    }
    return result;
}

// Copies character by character and jumps over each tag. A bracket without a partner on its line,
// or an empty pair of brackets, is ordinary text and stays. With inKeepsRuby the ruby tags stay
// too, so that nextRuby can still find the groups in the result.
std::string withoutTags(std::string_view inText, bool inKeepsRuby)
{
    std::string result;
    for (size_t i = 0; i < inText.size();) {
        // A tag ends on the line that it begins on.
        const size_t end = inText[i] == '<' ? inText.find_first_of(">\n", i) : std::string_view::npos;
        const bool isTag = end != std::string_view::npos && inText[end] == '>' && end > i + 1;
        const bool isRuby = inText.substr(i).starts_with("<ruby") || inText.substr(i).starts_with("</ruby");
        if (!isTag || (inKeepsRuby && isRuby))
            result += inText[i++];
        else
            i = end + 1;
    }
    return result;
}

// Counts characters rather than bytes, as the visible positions of the typing animation do.
int length(std::string_view inText) { return int(Strings::ToCharacters(inText).size()); }

// One "<ruby=reading>base</ruby>" from a position on.
struct RubyGroup {
    size_t begin;
    size_t end;
    std::string reading;
    std::string base;
};

// Finds the first complete group from inFrom on. A group that runs over a line end is passed over,
// and the search goes on one byte further, so that a group beginning within its span is still
// found. If the closing bracket or the end tag is missing, no later group can be complete either,
// and the search ends.
std::optional<RubyGroup> nextRuby(std::string_view inText, size_t inFrom)
{
    for (size_t begin = inFrom; (begin = inText.find(RUBY_BEGIN, begin)) != std::string_view::npos; ++begin) {
        const size_t readingBegin = begin + RUBY_BEGIN.size();
        // Starting one byte into the reading means that a reading has at least one byte.
        const size_t readingEnd = inText.find('>', readingBegin + 1);
        const size_t baseEnd = inText.find(RUBY_END, readingEnd);
        if (readingEnd == std::string_view::npos || baseEnd == std::string_view::npos)
            return {};
        const std::string_view group = inText.substr(begin, baseEnd - begin);
        if (group.find('\n') == std::string_view::npos)
            return RubyGroup {begin, baseEnd + RUBY_END.size(),
                              std::string(inText.substr(readingBegin, readingEnd - readingBegin)),
                              std::string(inText.substr(readingEnd + 1, baseEnd - readingEnd - 1))};
    }
    return {};
}

// Counts in the order in which rubyAbove writes: first the word, then its reading. With two
// characters ahead, a word of one and a reading of three, the reading gets the pair 3 and 6, and
// counting goes on from 6.
std::vector<std::pair<int, int>> findRubyPositions(std::string_view inText)
{
    // The other tags are not seen, and would shift the positions behind them if they were counted.
    const std::string plain = withoutTags(inText, true);
    std::vector<std::pair<int, int>> positions;
    int visible = 0;
    size_t last = 0;
    while (const auto group = nextRuby(plain, last)) {
        visible += length(std::string_view(plain).substr(last, group->begin - last));
        last = group->end;
        const int base = length(group->base);
        if (base == 0)
            continue; // nor is its reading shown
        const int reading = length(group->reading);
        positions.emplace_back(visible + base, visible + base + reading);
        visible += base + reading;
    }
    return positions;
}

}

void MorvekText::awake()
{
    Text::awake();
    // Text set before awake() must not go through SetText twice: its ruby groups are already
    // replaced, so a second pass would clear m_rubyPositionList and find nothing to fill it with.
    if (!m_text.empty() && !m_isMadeReady)
        SetText(m_text); // as the view gives it
    // A colour that the view gives stands; otherwise the palette's is taken.
    const bool hasOwnColor =
        m_textColorEnum == MorvekColorTextEnum::Manual || m_textColorEnum == MorvekColorTextEnum::Empty;
    if (m_color == Color::WHITE && !hasOwnColor)
        SetTextColorByEnum(m_textColorEnum);
}

void MorvekText::SetText(std::string_view inText)
{
    m_isMadeReady = true;
    // Cleared ahead of the early return, or the typing animation would jump at the positions of
    // the previous text.
    m_rubyPositionList.clear();
    if (inText.empty() || !HasTags()) {
        show(inText);
        return;
    }
    std::string text = StringUtil::ConvertNewlineFromMaster(StringUtil::ConvertSpecialCode(inText));
    text = LocalizeStringUtil::ReplaceNewLine(LocalizeStringUtil::ParseTags(text));
    // Commas come before the forced breaks, which could otherwise cut a number in two. The breaks
    // come before withRuby, because until then a reading sits inside its tag and doesn't count
    // towards the length of a line.
    if (m_isAddCommasAutomatically)
        text = withCommas(text);
    if (m_charCountForForceInsertNewLine > 0 && MorvekLocalizeUtils::IsJapaneseLanguage())
        text = withForcedLineBreaks(text);
    if (m_isUseRubyLineSpaceHeightSettings && MorvekLocalizeUtils::IsJapaneseLanguage())
        text = withRubyLineSpace(text);
    if (text.find("<ruby") != std::string::npos)
        text = withRuby(text);
    show(text);
}

// Expects a limit above zero, which SetText checks. With a limit of 3, seven plain characters
// become lines of 3, 3 and 1. A line break in the text starts the count anew.
std::string MorvekText::withForcedLineBreaks(std::string_view inText) const
{
    const std::u32string text = Strings::ToCharacters(inText);
    std::u32string result;
    int count = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == U'\n') {
            result += text[i];
            count = 0;
            continue;
        }
        if (text[i] == U'<') {
            // A tag counts for nothing, and is never broken.
            const size_t end = std::min(text.find(U'>', i), text.size() - 1);
            result += text.substr(i, end + 1 - i);
            i = end;
            continue;
        }
        result += text[i];
        if (++count < m_charCountForForceInsertNewLine)
            continue;
        count = 0;
        if (i + 1 >= text.size())
            break;
        result += U'\n';
        // The forced break takes the place of the breaks that follow it in the text; otherwise a
        // line that is exactly full would leave an empty one behind it.
        while (i + 1 < text.size() && text[i + 1] == U'\n')
            ++i;
    }
    return Strings::FromCharacters(result);
}

// Gives lines without a reading the same height as those with one, by wrapping them in a group
// with the dummy reading, which withRuby then resolves like the others. Empty lines stay empty,
// and one line break at the very end is dropped.
std::string MorvekText::withRubyLineSpace(std::string_view inText) const
{
    std::vector<std::string_view> lines = Strings::Split(inText, '\n');
    if (lines.back().empty())
        lines.pop_back();
    std::string result;
    for (size_t i = 0; i < lines.size(); ++i) {
        const bool needsRoom = !lines[i].empty() && lines[i].find("<ruby") == std::string_view::npos;
        result += i == 0 ? "" : "\n";
        result +=
            needsRoom ? Format("{}{}>{}{}", RUBY_BEGIN, DUMMY_RUBY_TEXT, lines[i], RUBY_END) : std::string(lines[i]);
    }
    return result;
}

std::string MorvekText::withRuby(std::string_view inText)
{
    // Has to be worked out from inText, as the groups are gone from the result. Groups with an
    // empty word are left out in both places, so the positions fit what is shown.
    m_rubyPositionList = findRubyPositions(inText);
    std::string result;
    size_t last = 0;
    while (const auto group = nextRuby(inText, last)) {
        result += inText.substr(last, group->begin - last);
        if (!group->base.empty())
            result += rubyAbove(group->base, group->reading);
        last = group->end;
    }
    result += inText.substr(last);
    return result;
}

// The reading is centred above its word, and the line goes on behind the word.
std::string MorvekText::rubyAbove(const std::string& inBase, const std::string& inReading) const
{
    const float ratio = (m_isUseRubyCustomSettings ? m_rubyFontSizeRatio : DEFAULT_RUBY_TEXT_RATIO) * 100;
    const float offset = m_isUseRubyCustomSettings ? m_rubyVerticalOffset : DEFAULT_RUBY_VERTICAL_OFFSET;
    // Measured with its size tag, because the shifts below need the width at which the reading is
    // drawn.
    const double readingWidth = PreferredSizeOf(Format("<size={}%>{}</size>", ratio, inReading)).x;
    const double baseWidth = PreferredSizeOf(inBase).x;
    const std::string shown = inReading == DUMMY_RUBY_TEXT ? Format("<alpha=#00>{}<alpha=#FF>", inReading) : inReading;
    // For a word 40 wide and a reading 30 wide, the first space is -35: from the word's end at 40
    // back to 5. The reading ends at 35, and the last space of 5 leads to 40 again, where the text
    // goes on. A wider reading sticks out equally on both sides.
    return Format("{0}<nobr><space={1}><voffset={2}em><size={3}%>{4}</size></voffset><space={5}></nobr>", inBase,
                  -(readingWidth / 2 + baseWidth / 2), offset, ratio, shown, baseWidth / 2 - readingWidth / 2);
}

Task<> MorvekText::PlayTypingAnimation(float inDurationForChar, CancellationToken inToken)
{
    // The wait for the next frame ends with the caller's token or with this label's destruction,
    // whichever comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    SetVisibleCharacters(0);
    const int count = length(withoutTags(GetText(), false));
    const double duration = double(inDurationForChar) * count;
    const double begin = Time::Scaled();
    double now = begin;
    do {
        co_await NextFrame(linked.Token());
        // The time is added up here instead of read anew, because readings push it forward below.
        now += Time::Delta();
        // An empty text or a duration of zero is complete after a single frame.
        const double part = duration > 0 ? std::min((now - begin) / duration, 1.0) : 1;
        int visible = int(std::nearbyint(part * count));
        for (const auto& [rubyBegin, rubyEnd] : m_rubyPositionList) {
            // A count equal to rubyBegin means that the word's last character has just appeared.
            // With 0.1 seconds for each character and a reading from 3 to 6, the count jumps from
            // 3 to 6 and the clock gains 0.3 seconds, so the next character follows at the usual
            // pace.
            if (rubyBegin <= visible && visible < rubyEnd) {
                now += inDurationForChar * (rubyEnd - visible);
                visible = rubyEnd;
                break;
            }
        }
        SetVisibleCharacters(visible);
        m_onMaxVisibleCharactersChangedSubject.Send();
    } while (VisibleCharacters() < count);
}

void MorvekText::SetTextColorByEnum(MorvekColorTextEnum inTextColor)
{
    m_textColorEnum = inTextColor; // it may be white, and awake() still to come
    const Ref<ColorManager> colors = ColorManager::Instance();
    if (!colors || !colors->MorvekColor)
        return; // before the palette is loaded, texts keep the colours of their views
    const auto& list = colors->MorvekColor->TextColor();
    // Throws only once a palette is there; m_textColorEnum has taken the new value by then.
    if (!Contains(list, inTextColor, &MorvekColor::FontColorData::TextType))
        throw std::out_of_range(Format("The palette has no text colour {}", int(inTextColor)));
    SetColor(colors->ColorFor(*this, inTextColor));
}

}
