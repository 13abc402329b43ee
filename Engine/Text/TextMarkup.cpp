/*
 * Reads a text into a flat list of items and a list of styles that the items refer to by number.
 * One loop walks the text: a tag it understands changes the style or adds items, and a tag it
 * doesn't stays in the text as plain characters. Open tags are kept in order, and the current
 * style is worked out from them afresh and pushed at the end of the styles. New items take the
 * last style, so a change has to be pushed before the characters it holds for. Ruby sends its base
 * and its reading through the same loop.
 */
#include "Engine/Text/TextMarkup.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"

#include <unicode/utf8.h>

namespace Engine {

namespace {

constexpr float RUBY_SIZE = 0.5f; // of the base's
constexpr float RUBY_RISE = 0.95f;

struct Tag {
    std::string_view name;
    std::string_view value;
};

std::optional<Color> colorNamed(std::string_view inName)
{
    using Named = std::pair<std::string_view, Color>;
    static constexpr std::array<Named, 8> NAMES {{{"black", {0, 0, 0}},
                                                  {"blue", {0, 0, 1}},
                                                  {"green", {0, 0.5f, 0}},
                                                  {"orange", {1, 0.5f, 0}},
                                                  {"purple", {0.63f, 0.13f, 0.94f}},
                                                  {"red", {1, 0, 0}},
                                                  {"white", {1, 1, 1}},
                                                  {"yellow", {1, 0.92f, 0.02f}}}};
    const auto found = Find(NAMES, inName, &Named::first);
    return found ? found->second : Color::Parse(inName);
}

// "20", "-3.5", "150%" of a whole, "0.5em" of the size.
std::optional<float> lengthOf(std::string_view inText, float inWhole, float inSize)
{
    // Only this local view loses its plus; applyLength still sees the sign in its own and so knows
    // that a size is relative.
    if (inText.starts_with('+'))
        inText.remove_prefix(1);
    const std::optional<float> number = TakeNumber<float>(inText);
    if (!number)
        return std::nullopt;
    // What is left behind the number is the unit. With a whole of 20 and a size of 30, "150%"
    // gives 30 and "0.5em" gives 15; "20pt" gives nothing, so its tag is refused.
    if (inText == "%")
        return inWhole * *number / 100;
    if (inText == "em")
        return inSize * *number;
    return inText.empty() || inText == "px" ? number : std::nullopt;
}

std::optional<TextAlign> alignNamed(std::string_view inName)
{
    using Named = std::pair<std::string_view, TextAlign>;
    static constexpr std::array<Named, 4> NAMES {{{"left", TextAlign::Left},
                                                  {"center", TextAlign::Centre},
                                                  {"right", TextAlign::Right},
                                                  {"justified", TextAlign::Justified}}};
    const auto found = Find(NAMES, inName, &Named::first);
    return found ? std::optional(found->second) : std::nullopt;
}

class Reader {
public:
    Reader(std::string_view inText, const TextStyle& inStyle) : m_text(inText), m_style(inStyle)
    {
        // Character spacing comes in hundredths of the size: 5 at size 20 is 1 unit after each
        // character.
        m_base = {.size = inStyle.size,
                  .isBold = inStyle.isBold,
                  .isItalic = inStyle.isItalic,
                  .spacing = inStyle.characterSpacing / 100 * inStyle.size,
                  .align = inStyle.align};
        // Style 0 is the base, so there is a last style from the start, which add and readRuby
        // rely on.
        m_result.styles.push_back(m_base);
    }

    TextMarkup Read()
    {
        readToEnd();
        return std::move(m_result);
    }

private:
    struct OpenTag {
        Tag tag;
        int number;
    };

    // Works on m_text from m_at, so readRuby can swap both and call it again from inside a tag. A
    // tag that fails leaves m_at on its '<', which is then read as a character. Broken UTF-8
    // becomes U+FFFD and still moves on, so the loop ends.
    void readToEnd()
    {
        while (m_at < m_text.size()) {
            if (m_style.hasTags && m_text[m_at] == '<' && readTag())
                continue;
            UChar32 code = 0;
            U8_NEXT_OR_FFFD(m_text.data(), m_at, m_text.size(), code);
            if (code != '\r')
                add(char32_t(code));
        }
    }

    // The reference holds only until the next item is added, as the vector may move.
    TextItem& add(char32_t inCode)
    {
        TextItem& item = m_result.items.emplace_back();
        item.code = inCode;
        item.style = uint16_t(m_result.styles.size() - 1);
        if (inCode != TextItem::GAP)
            item.character = m_result.characterCount++;
        return item;
    }

    size_t addGap(float inWidth = 0)
    {
        add(TextItem::GAP).advance = inWidth;
        return m_result.items.size() - 1;
    }

    // False, and nothing read, when it is no tag after all.
    bool readTag()
    {
        const size_t end = m_text.find('>', m_at);
        if (end == std::string_view::npos)
            return false;
        const std::string_view inner = m_text.substr(m_at + 1, end - m_at - 1);
        // Without '=' the value is empty. The second min keeps the start of the value within the
        // view, where substr would throw.
        const size_t equals = std::min(inner.find('='), inner.size());
        Tag tag {inner.substr(0, equals), inner.substr(std::min(equals + 1, inner.size()))};
        if (tag.value.size() >= 2 && tag.value.front() == '"' && tag.value.back() == '"')
            tag.value = tag.value.substr(1, tag.value.size() - 2);

        // The position moves behind the tag before the tag is handled, since readRuby looks for
        // its end from there and sets a position of its own. It goes back if nobody takes the tag.
        const size_t before = std::exchange(m_at, end + 1);
        const bool isRead = tag.name.starts_with('/') ? close(tag.name.substr(1)) : put(tag) || open(tag);
        if (!isRead)
            m_at = before;
        return isRead;
    }

    // Tags that stand alone.
    bool put(const Tag& inTag)
    {
        const float size = m_result.styles.back().size;
        if (inTag.name == "br") {
            add('\n');
        } else if (inTag.name == "space") {
            const std::optional<float> width = lengthOf(inTag.value, size, size);
            if (!width)
                return false;
            addGap(*width);
        } else if (inTag.name == "ruby") {
            return readRuby(inTag.value);
        } else {
            return false;
        }
        return true;
    }

    // Leaves gap, base, gap, reading, gap in the items; placeRubies fills in the widths once all
    // are measured. The text is cut at the closing tag so that readToEnd stops there, and m_at
    // stays right because the cut view has the same start. The nobr around it gives all of it one
    // number, which keeps base and reading on one line.
    bool readRuby(std::string_view inReading)
    {
        constexpr std::string_view END = "</ruby>";
        const size_t end = m_text.find(END, m_at);
        if (end == std::string_view::npos)
            return false;
        const std::string_view rest = std::exchange(m_text, m_text.substr(0, end));
        openNow({"nobr", {}});
        const size_t gapBefore = addGap();
        readToEnd();
        const size_t gapBack = addGap();

        // At size 20 the reading gets size 10 and stands 19 units higher than its base. This style
        // is pushed by hand, not through m_open, so the refresh behind the reading drops it.
        const float size = m_result.styles.back().size;
        TextRunStyle reading = m_result.styles.back();
        reading.rise += size * RUBY_RISE;
        reading.size = size * RUBY_SIZE;
        reading.spacing = 0;
        m_result.styles.push_back(reading);
        m_text = inReading;
        m_at = 0;
        readToEnd();
        refresh();
        m_result.rubies.push_back({gapBefore, gapBack, addGap()});

        m_text = rest;
        m_at = end + END.size();
        return close("nobr");
    }

    // The tag is tried on a throwaway style first, so that one with a bad value never gets among
    // the open tags.
    bool open(const Tag& inTag)
    {
        TextRunStyle tried = m_base;
        if (!apply({inTag, 1}, tried))
            return false;
        openNow(inTag);
        return true;
    }

    void openNow(const Tag& inTag)
    {
        if (inTag.name == "alpha") // it is never closed
            std::erase_if(m_open, [](const OpenTag& open) { return open.tag.name == "alpha"; });
        // Numbers start at 1, as 0 means that a run may be broken.
        m_open.push_back({inTag, ++m_lastNumber});
        refresh();
    }

    bool close(std::string_view inName)
    {
        // Searches from the tag opened last, and tags needn't be closed in order: in "<b><i></b>"
        // the b goes and the i stays open.
        const auto found = std::ranges::find(m_open.rbegin(), m_open.rend(), inName,
                                             [](const OpenTag& open) { return open.tag.name; });
        // A closing tag that closes nothing is not shown either, if it could have.
        if (found == m_open.rend()) {
            constexpr std::array<std::string_view, 10> NAMES {"b",     "i",       "color",  "alpha", "size",
                                                              "align", "voffset", "cspace", "nobr",  "ruby"};
            return Contains(NAMES, inName);
        }
        // The base of a reverse iterator lies one element further on, so the next one's base is
        // the element found.
        m_open.erase(std::next(found).base());
        refresh();
        return true;
    }

    // Starts over from the base instead of undoing one tag, because later tags may build on
    // earlier ones. With a base of 10, "<size=20><size=+5>" gives 25, and closing only the outer
    // size would leave 15.
    void refresh()
    {
        TextRunStyle style = m_base;
        for (const OpenTag& open : m_open)
            apply(open, style);
        m_result.styles.push_back(style);
    }

    bool apply(const OpenTag& inOpen, TextRunStyle& ioStyle) const
    {
        const auto& [name, value] = inOpen.tag;
        if (name == "b") {
            ioStyle.isBold = true;
        } else if (name == "i") {
            ioStyle.isItalic = true;
        } else if (name == "nobr") {
            // The outermost nobr wins; a number of its own for an inner one would allow a break at
            // its edge.
            ioStyle.unbroken = ioStyle.unbroken ? ioStyle.unbroken : inOpen.number;
        } else if (name == "color") {
            const std::optional<Color> color = colorNamed(value);
            if (!color)
                return false;
            ioStyle.color = color;
        } else if (name == "alpha") {
            unsigned alpha = 0;
            // The first of the three characters is skipped and the others are read as hex: "#80"
            // is 128, an alpha of about 0.5.
            if (value.size() != 3 || std::from_chars(value.data() + 1, value.data() + 3, alpha, 16).ec != std::errc())
                return false;
            ioStyle.alpha = float(alpha) / 255;
        } else if (name == "align") {
            const std::optional<TextAlign> align = alignNamed(value);
            ioStyle.align = align.value_or(ioStyle.align);
            return align.has_value();
        } else {
            return applyLength(name, value, ioStyle);
        }
        return true;
    }

    bool applyLength(std::string_view inName, std::string_view inValue, TextRunStyle& ioStyle) const
    {
        // Percentages refer to the base size, "em" to the size that the tags before have left.
        const std::optional<float> length = lengthOf(inValue, m_base.size, ioStyle.size);
        if (!length)
            return false;
        if (inName == "size") {
            const bool isRelative = inValue.starts_with('+') || inValue.starts_with('-');
            // "+5" and "-5" change the size so far, "20" replaces it, and it never falls below 0.
            ioStyle.size = std::max(isRelative ? ioStyle.size + *length : *length, 0.f);
        } else if (inName == "voffset") {
            ioStyle.rise = *length;
        } else if (inName == "cspace") {
            ioStyle.spacing = *length;
        } else {
            return false;
        }
        return true;
    }

    std::string_view m_text;
    const TextStyle& m_style;
    size_t m_at = 0;
    TextRunStyle m_base;
    // Names and values are views into the text being read, so they are good only while Read runs.
    std::vector<OpenTag> m_open;
    int m_lastNumber = 0;
    TextMarkup m_result;
};

}

TextMarkup TextMarkup::Read(std::string_view inText, const TextStyle& inStyle)
{
    return Reader(inText, inStyle).Read();
}

}
