#include "Engine/Text/TextShaping.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "Engine/Core/Static.h"

namespace Engine {

namespace {

Static<std::string> s_language {std::string("ja")};

bool isTurnedInVertical(char32_t inCode)
{
    return u_getIntPropertyValue(UChar32(inCode), UCHAR_VERTICAL_ORIENTATION) == U_VO_ROTATED;
}

// Characters that are shaped in one go.
struct Run {
    size_t begin;
    size_t end;
    Font* font;
    bool isTurned;
};

class Shaper {
public:
    Shaper(TextMarkup& ioMarkup, const TextStyle& inStyle, TextShaping& outShaping)
        : m_markup(ioMarkup), m_style(inStyle), m_shaping(outShaping)
    {
    }

    void ShapeAll()
    {
        const std::vector<TextItem>& items = m_markup.items;
        for (size_t i = 0; i < items.size();) {
            if (!isShaped(items[i])) {
                m_shaping.firstGlyphs.push_back(uint32_t(m_shaping.glyphs.size()));
                ++i;
                continue;
            }
            const Run run = runFrom(i);
            shape(run);
            i = run.end;
        }
        m_shaping.firstGlyphs.push_back(uint32_t(m_shaping.glyphs.size()));
    }

private:
    static bool isShaped(const TextItem& inItem) { return inItem.code != TextItem::GAP && inItem.code != '\n'; }

    Run runFrom(size_t inBegin) const
    {
        const std::vector<TextItem>& items = m_markup.items;
        const auto turned = [this](const TextItem& item) {
            return m_style.isVertical && isTurnedInVertical(item.code);
        };
        Run run {inBegin, inBegin + 1, &m_style.font->FontFor(items[inBegin].code), turned(items[inBegin])};
        while (run.end < items.size() && isShaped(items[run.end]) && items[run.end].style == items[inBegin].style
               && &m_style.font->FontFor(items[run.end].code) == run.font && turned(items[run.end]) == run.isTurned)
            ++run.end;
        return run;
    }

    void shape(const Run& inRun)
    {
        static hb_buffer_t* s_buffer = hb_buffer_create();
        hb_buffer_clear_contents(s_buffer);
        for (size_t i = inRun.begin; i < inRun.end; ++i)
            hb_buffer_add(s_buffer, m_markup.items[i].code, unsigned(i));
        hb_buffer_set_content_type(s_buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
        hb_buffer_set_direction(s_buffer, m_style.isVertical && !inRun.isTurned ? HB_DIRECTION_TTB : HB_DIRECTION_LTR);
        hb_buffer_set_language(s_buffer, hb_language_from_string(s_language->c_str(), -1));
        hb_buffer_guess_segment_properties(s_buffer);
        // One glyph a character, so that each can appear by itself.
        constexpr hb_feature_t NO_LIGATURES {HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)};
        const Font::Face& face = inRun.font->GetFace();
        hb_shape(face.font, s_buffer, &NO_LIGATURES, 1);
        takeGlyphs(inRun, s_buffer, m_markup.styles[m_markup.items[inRun.begin].style].size / face.unitsPerEm);
    }

    void takeGlyphs(const Run& inRun, hb_buffer_t* inBuffer, float inScale)
    {
        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(inBuffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(inBuffer, &count);
        const TextRunStyle& style = m_markup.styles[m_markup.items[inRun.begin].style];
        unsigned next = 0;
        for (size_t i = inRun.begin; i < inRun.end; ++i) {
            m_shaping.firstGlyphs.push_back(uint32_t(m_shaping.glyphs.size()));
            Vec2 pen;
            for (; next < count && infos[next].cluster <= i; ++next) {
                const hb_glyph_position_t& place = places[next];
                m_shaping.glyphs.push_back({infos[next].codepoint, inRun.font,
                                            pen + Vec2 {float(place.x_offset), float(place.y_offset)} * inScale,
                                            inRun.isTurned});
                pen += Vec2 {float(place.x_advance), float(place.y_advance)} * inScale;
            }
            const float advance = m_style.isVertical && !inRun.isTurned ? -pen.y : pen.x;
            TextItem& item = m_markup.items[i];
            item.advance = advance + (advance > 0 ? style.spacing : 0);
            if (item.code == ' ' || item.code == 0x3000)
                item.advance += m_style.wordSpacing / 100 * style.size;
        }
    }

    TextMarkup& m_markup;
    const TextStyle& m_style;
    TextShaping& m_shaping;
};

// The reading stands in the middle above its base; the line goes on behind the wider of the two.
void placeRubies(TextMarkup& ioMarkup)
{
    const auto width = [&ioMarkup](size_t begin, size_t end) {
        float sum = 0;
        for (size_t i = begin + 1; i < end; ++i)
            sum += ioMarkup.items[i].advance;
        return sum;
    };
    for (const TextMarkup::Ruby& ruby : ioMarkup.rubies) {
        const float base = width(ruby.gapBefore, ruby.gapBack), reading = width(ruby.gapBack, ruby.gapAfter);
        ioMarkup.items[ruby.gapBefore].advance = std::max((reading - base) / 2, 0.f);
        ioMarkup.items[ruby.gapBack].advance = -(base + reading) / 2;
        ioMarkup.items[ruby.gapAfter].advance = std::max((base - reading) / 2, 0.f);
    }
}

// Where lines may end, by the rules of Japanese print: small kana and closing marks never begin one.
std::vector<bool> findBreaks(const TextMarkup& inMarkup)
{
    const std::vector<TextItem>& items = inMarkup.items;
    std::u16string text;
    std::vector<size_t> itemAt; // for each unit of the text
    for (size_t i = 0; i < items.size(); ++i) {
        if (items[i].code == TextItem::GAP)
            continue;
        std::array<char16_t, 2> units {};
        int count = 0;
        U16_APPEND_UNSAFE(units, count, items[i].code);
        text.append(units.data(), size_t(count));
        itemAt.insert(itemAt.end(), size_t(count), i);
    }

    std::vector<bool> breaks(items.size());
    UErrorCode error = U_ZERO_ERROR;
    static UBreakIterator* s_iterator = ubrk_open(UBRK_LINE, "ja@lb=strict", nullptr, 0, &error);
    ubrk_setText(s_iterator, text.data(), int(text.size()), &error);
    if (U_FAILURE(error))
        return breaks;
    for (int at = ubrk_next(s_iterator); at != UBRK_DONE && size_t(at) < text.size(); at = ubrk_next(s_iterator)) {
        const size_t after = itemAt[size_t(at)], before = itemAt[size_t(at) - 1];
        const int unbroken = inMarkup.styles[items[after].style].unbroken;
        if (unbroken && unbroken == inMarkup.styles[items[before].style].unbroken)
            continue;
        // A gap in front of a ruby's base belongs to it; other gaps stay with what is before them.
        size_t item = after;
        if (item > 0 && items[item - 1].code == TextItem::GAP && items[item - 1].style == items[item].style && unbroken)
            --item;
        breaks[item] = true;
    }
    return breaks;
}

}

void Font::SetLanguage(const std::string& inCode) { *s_language = inCode; }

TextShaping TextShaping::Make(TextMarkup& ioMarkup, const TextStyle& inStyle)
{
    TextShaping shaping;
    Shaper(ioMarkup, inStyle, shaping).ShapeAll();
    placeRubies(ioMarkup);
    shaping.canBreakBefore = findBreaks(ioMarkup);
    return shaping;
}

}
