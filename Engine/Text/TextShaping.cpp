/*
 * Turns the items of a markup into glyphs and finds where lines may begin. The steps depend on
 * each other: shaping fills in the advances of characters, rubies need those for the widths of
 * their gaps, and breaks are then searched in the text without gaps. The glyphs of item i run from
 * firstGlyphs[i] up to firstGlyphs[i + 1], so every item needs an entry there, even one without
 * glyphs. Language and word list are shared by all texts and count from the next shaping on. The
 * shaping buffer and the break iterators are static too, so only one text may be shaped at a time.
 */
#include "Engine/Text/TextShaping.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

struct Language {
    std::string code = "ja";
    // In UTF-16, as they are searched in the text that ICU gets, and positions there count units.
    std::vector<std::u16string> words;
};
Static<Language> s_language;

bool isTurnedInVertical(char32_t inCode)
{
    // True for Latin letters and digits. Kana and kanji stay upright, and so do brackets, which
    // are of another class and get vertical forms from the font.
    return u_getIntPropertyValue(UChar32(inCode), UCHAR_VERTICAL_ORIENTATION) == U_VO_ROTATED;
}

// In units of the font.
float widthOf(hb_font_t* inFont, char32_t inCode)
{
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(inFont, inCode, &glyph);
    return float(hb_font_get_glyph_h_advance(inFont, glyph));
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
                // An empty range, which keeps firstGlyphs in step with the items.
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
    // Gaps are left out, so a width they already have from a space tag survives shaping.
    static bool isShaped(const TextItem& inItem) { return inItem.code != TextItem::GAP && inItem.code != '\n'; }

    // Expects an item that is shaped, and the run has at least that one, so ShapeAll always moves
    // on. It ends at a gap, a line break or a change of style, font or turning: in a vertical line
    // "あAい" makes three runs.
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
        // The cluster is the item's number in the whole markup, by which takeGlyphs finds the way
        // back from glyph to item.
        for (size_t i = inRun.begin; i < inRun.end; ++i)
            hb_buffer_add(s_buffer, m_markup.items[i].code, unsigned(i));
        // Adding single characters doesn't set the content type, and guessing needs it. The guess
        // fills in only what is still unset, here the script, so direction and language must come
        // before it.
        hb_buffer_set_content_type(s_buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
        // Turned characters are shaped as in a horizontal line, so their advance is along x even
        // in vertical text.
        hb_buffer_set_direction(s_buffer, m_style.isVertical && !inRun.isTurned ? HB_DIRECTION_TTB : HB_DIRECTION_LTR);
        hb_buffer_set_language(s_buffer, hb_language_from_string(s_language->code.c_str(), -1));
        hb_buffer_guess_segment_properties(s_buffer);
        // One glyph a character, so that each can appear by itself. Even digits don't move closer either.
        constexpr std::array UNWANTED {hb_feature_t {HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)},
                                       hb_feature_t {HB_TAG('k', 'e', 'r', 'n'), 0, 0, unsigned(-1)}};
        const Font::Face& face = inRun.font->GetFace();
        // With a count of 1 only the first feature is passed on, so ligatures must stay in front
        // of kerning.
        hb_shape(face.font, s_buffer, UNWANTED.data(), m_style.hasEvenDigits ? 2 : 1);
        // From font units to those of the text: size 20 at 1000 units per em gives 0.02, so an
        // advance of 500 becomes 10.
        const float scale = m_markup.styles[m_markup.items[inRun.begin].style].size / face.unitsPerEm;
        takeGlyphs(inRun, s_buffer, scale);
        if (m_style.hasEvenDigits)
            evenDigits(inRun, scale);
    }

    void takeGlyphs(const Run& inRun, hb_buffer_t* inBuffer, float inScale)
    {
        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(inBuffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(inBuffer, &count);
        const TextRunStyle& style = m_markup.styles[m_markup.items[inRun.begin].style];
        unsigned next = 0;
        // Clusters rise in both directions used, so one pass is enough. A combining mark shares
        // the cluster of its base: if items 4 and 5 are such a pair, both glyphs go to 4, while 5
        // gets an empty range and an advance of 0.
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
            // Downward advances are negative in HarfBuzz, hence the minus.
            const float advance = m_style.isVertical && !inRun.isTurned ? -pen.y : pen.x;
            TextItem& item = m_markup.items[i];
            // What doesn't advance, such as a combining mark, gets no spacing, or its base would
            // be spaced twice.
            item.advance = advance + (advance > 0 ? style.spacing : 0);
            if (item.code == ' ' || item.code == 0x3000)
                item.advance += m_style.wordSpacing / 100 * style.size;
        }
    }

    // All digits take the room of an 8: the widest one would tear a brush's numbers apart.
    void evenDigits(const Run& inRun, float inScale)
    {
        hb_font_t* const font = inRun.font->GetFace().font;
        for (size_t i = inRun.begin; i < inRun.end; ++i) {
            TextItem& item = m_markup.items[i];
            if (item.code < '0' || item.code > '9')
                continue;
            const float more = (widthOf(font, '8') - widthOf(font, item.code)) * inScale;
            m_shaping.glyphs[m_shaping.firstGlyphs[i]].offset.x += more / 2;
            item.advance += more;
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
        // With a base of 40 and a reading of 60 the gaps are 10, -50 and 0: the base covers 10 to
        // 50, the reading 0 to 60. With a reading of 20 they are 0, -30 and 10: the base covers 0
        // to 40, the reading 10 to 30, and the line goes on at 40.
        const float base = width(ruby.gapBefore, ruby.gapBack), reading = width(ruby.gapBack, ruby.gapAfter);
        ioMarkup.items[ruby.gapBefore].advance = std::max((reading - base) / 2, 0.f);
        ioMarkup.items[ruby.gapBack].advance = -(base + reading) / 2;
        ioMarkup.items[ruby.gapAfter].advance = std::max((base - reading) / 2, 0.f);
    }
}

// Adds one unit, or two for characters above U+FFFF. The macro checks nothing, so the code must be
// a valid character.
void append(std::u16string& ioText, char32_t inCode)
{
    std::array<char16_t, 2> units {};
    int count = 0;
    U16_APPEND_UNSAFE(units, count, inCode);
    ioText.append(units.data(), size_t(count));
}

// By the rules of Japanese print: small kana and closing marks never begin a line.
UBreakIterator* openRules(const char* inName)
{
    UErrorCode error = U_ZERO_ERROR;
    return ubrk_open(UBRK_LINE, inName, nullptr, 0, &error);
}

// Before which units of a text a line may begin.
std::vector<bool> breaksOf(const std::u16string& inText, UBreakIterator* inRules)
{
    std::vector<bool> breaks(inText.size());
    UErrorCode error = U_ZERO_ERROR;
    // ICU keeps a pointer to the text instead of a copy, so the text has to stay unchanged during
    // the loop.
    ubrk_setText(inRules, inText.data(), int(inText.size()), &error);
    if (U_FAILURE(error))
        return breaks;
    // The first boundary asked for is already behind the start, and the one at the end is left
    // out, so breaks[0] stays false.
    for (int at = ubrk_next(inRules); at != UBRK_DONE && size_t(at) < inText.size(); at = ubrk_next(inRules))
        breaks[size_t(at)] = true;
    return breaks;
}

bool isHiragana(char16_t inUnit) { return inUnit >= u'ぁ' && inUnit <= u'ゖ'; }

// Those of the breaks that split no word. ICU finds them in Chinese as well, but only by the Japanese name.
std::vector<bool> phrasesOf(const std::u16string& inText)
{
    static UBreakIterator* s_rules = openRules("ja@lb=strict;lw=phrase");
    std::vector<bool> phrases = breaksOf(inText, s_rules);
    // Its dictionary lacks many forms of verbs. Behind a particle the next word begins, unless that is です or
    // でしょう.
    constexpr std::u16string_view PARTICLES = u"がてでとにのはへもを";
    // Only takes breaks away. Inside たべる none is left, while one that ICU finds behind を stays.
    for (size_t i = 1; i < inText.size(); ++i) {
        const char16_t before = inText[i - 1], after = inText[i];
        const bool isParticle = PARTICLES.contains(before) && !(before == u'で' && (after == u'す' || after == u'し'));
        const bool isPolite = before == u'お' || before == u'ご'; // which belongs to the next word
        if (isPolite || (isHiragana(before) && isHiragana(after) && !isParticle))
            phrases[i] = false;
    }
    for (const std::u16string& word : s_language->words) {
        for (size_t at = inText.find(word); at != std::u16string::npos; at = inText.find(word, at + word.size()))
            std::fill_n(phrases.begin() + std::ptrdiff_t(at) + 1, word.size() - 1, false);
    }
    return phrases;
}

void findBreaks(const TextMarkup& inMarkup, TextShaping& outShaping)
{
    const std::vector<TextItem>& items = inMarkup.items;
    std::u16string text;
    std::vector<size_t> itemAt; // for each unit of the text
    for (size_t i = 0; i < items.size(); ++i) {
        if (items[i].code == TextItem::GAP)
            continue;
        append(text, items[i].code);
        // Fills one entry for each unit just added, so both halves of a surrogate pair lead to the
        // same item.
        itemAt.resize(text.size(), i);
    }

    static UBreakIterator* s_rules = openRules("ja@lb=strict");
    const std::vector<bool> breaks = breaksOf(text, s_rules);
    // Before version 72, ICU knows no phrases.
    const std::vector<bool> phrases = U_ICU_VERSION_MAJOR_NUM < 72 ? breaks : phrasesOf(text);
    outShaping.canBreakBefore.resize(items.size());
    outShaping.beginsPhrase.resize(items.size());
    for (size_t at = 1; at < text.size(); ++at) {
        if (!breaks[at])
            continue;
        const size_t after = itemAt[at], before = itemAt[at - 1];
        const int unbroken = inMarkup.styles[items[after].style].unbroken;
        // Two nobr stretches side by side have different numbers, so a line may still begin
        // between them.
        if (unbroken && unbroken == inMarkup.styles[items[before].style].unbroken)
            continue;
        // A gap in front of a ruby's base belongs to it; other gaps stay with what is before them.
        size_t item = after;
        // If the gap is item 7 and the base starts at 8, the break goes before 7. Otherwise the
        // gap that centres the base would be left at the end of the line before.
        if (item > 0 && items[item - 1].code == TextItem::GAP && items[item - 1].style == items[item].style && unbroken)
            --item;
        outShaping.canBreakBefore[item] = true;
        // Set only where a break is allowed at all, so beginsPhrase is never true without
        // canBreakBefore.
        outShaping.beginsPhrase[item] = phrases[at];
    }
}

}

void Font::SetLanguage(const std::string& inCode, std::string_view inWords)
{
    s_language->code = inCode;
    s_language->words.clear();
    for (const std::string_view word : Strings::Words(inWords)) {
        std::u16string& units = s_language->words.emplace_back();
        for (const char32_t character : Strings::ToCharacters(word))
            append(units, character);
    }
}

TextShaping TextShaping::Make(TextMarkup& ioMarkup, const TextStyle& inStyle)
{
    TextShaping shaping;
    Shaper(ioMarkup, inStyle, shaping).ShapeAll();
    placeRubies(ioMarkup);
    findBreaks(ioMarkup, shaping);
    return shaping;
}

}
