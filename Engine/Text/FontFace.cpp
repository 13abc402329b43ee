/*
 * Draws the glyphs of a font as distance fields and packs them into texture pages. Find looks a
 * glyph up by number and resolution; a missing one is made on the spot while the frame is young,
 * or else by the GlyphWorker, which leaves it in an inbox that a later Find empties. Making traces
 * the outline through HarfBuzz and touches no member of the face, so it can run on either side;
 * placing changes the pages and the glyph table and is done only from Find.
 */
#include "Engine/Text/FontFace.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Text/GlyphWorker.h"

namespace Engine {

namespace {

constexpr int PAGE_SIZE = 2048;
// Points of the field to the font size: plain text, and titles, whose edges are seen closely.
constexpr std::array<float, 2> RESOLUTIONS {64, 160};
constexpr float TITLE_PIXELS = 72;
// While a frame is younger than this, new glyphs are drawn at once.
constexpr double FRAME_SECONDS = 0.008;

#if !HB_VERSION_ATLEAST(7, 0, 0) // Debian 12 has the older name
constexpr auto hb_font_draw_glyph = hb_font_get_glyph_shape;
#endif

// Follows a glyph's outline in straight steps.
struct Tracer {
    std::vector<Segment> segments;
    float scale = 1;

    void LineTo(Vec2 inFrom, Vec2 inTo) { segments.push_back({inFrom * scale, inTo * scale}); }
    template<class Curve>
    void CurveTo(Vec2 inFrom, Vec2 inTo, float inBend, const Curve& inCurve)
    {
        // Between 1 and 16 steps, more for a stronger bend: a bend of 4 points of the field gives
        // 1 + int(2 * 1.5) = 4, a straight curve gives 1.
        const int steps = 1 + int(std::min(15.f, std::sqrt(inBend * scale) * 1.5f));
        Vec2 last = inFrom;
        for (int i = 1; i <= steps; ++i) {
            // The last step takes the given end itself, so that rounding leaves no gap in the
            // outline.
            const Vec2 next = i == steps ? inTo : inCurve(float(i) / float(steps));
            LineTo(last, next);
            last = next;
        }
    }
};

Vec2 currentPoint(const hb_draw_state_t* inState) { return {inState->current_x, inState->current_y}; }

void lineTo(hb_draw_funcs_t*, void* inTracer, hb_draw_state_t* inState, float inX, float inY, void*)
{
    static_cast<Tracer*>(inTracer)->LineTo(currentPoint(inState), {inX, inY});
}

void quadraticTo(hb_draw_funcs_t*, void* inTracer, hb_draw_state_t* inState, float inControlX, float inControlY,
                 float inX, float inY, void*)
{
    const Vec2 a = currentPoint(inState), b {inControlX, inControlY}, c {inX, inY};
    // The bend is zero when the control point lies midway between the ends, and grows as it moves
    // away from there.
    static_cast<Tracer*>(inTracer)->CurveTo(a, c, (a + c - b * 2).Length(),
                                            [=](float t) { return Lerp(Lerp(a, b, t), Lerp(b, c, t), t); });
}

void cubicTo(hb_draw_funcs_t*, void* inTracer, hb_draw_state_t* inState, float inControl1X, float inControl1Y,
             float inControl2X, float inControl2Y, float inX, float inY, void*)
{
    const Vec2 a = currentPoint(inState), b {inControl1X, inControl1Y}, c {inControl2X, inControl2Y}, d {inX, inY};
    // The more strongly bent half sets the number of steps for the whole curve.
    const float bend = std::max((a + c - b * 2).Length(), (b + d - c * 2).Length());
    static_cast<Tracer*>(inTracer)->CurveTo(a, d, bend, [=](float t) {
        const Vec2 ab = Lerp(a, b, t), bc = Lerp(b, c, t), cd = Lerp(c, d, t);
        return Lerp(Lerp(ab, bc, t), Lerp(bc, cd, t), t);
    });
}

hb_draw_funcs_t* tracing()
{
    // Built once, at the first call, and immutable from then on, so that both threads can use it.
    static hb_draw_funcs_t* s_funcs = [] {
        hb_draw_funcs_t* funcs = hb_draw_funcs_create();
        hb_draw_funcs_set_line_to_func(funcs, lineTo, nullptr, nullptr);
        hb_draw_funcs_set_quadratic_to_func(funcs, quadraticTo, nullptr, nullptr);
        hb_draw_funcs_set_cubic_to_func(funcs, cubicTo, nullptr, nullptr);
        hb_draw_funcs_make_immutable(funcs);
        return funcs;
    }();
    return s_funcs;
}

hb_bool_t findGlyph(hb_font_t* inFont, void* inOtherForms, hb_codepoint_t inCharacter, hb_codepoint_t* outGlyph, void*)
{
    // The parent keeps HarfBuzz's own lookup; asking inFont would lead back into this function.
    // Another form is tried only when the font lacks the character itself.
    hb_font_t* const plain = hb_font_get_parent(inFont);
    if (hb_font_get_nominal_glyph(plain, inCharacter, outGlyph))
        return true;
    const auto& forms = *static_cast<const decltype(Font::Face::otherForms)*>(inOtherForms);
    const auto form = Engine::Find(forms, inCharacter);
    return form && hb_font_get_nominal_glyph(plain, *form, outGlyph);
}

hb_font_funcs_t* finding()
{
    static hb_font_funcs_t* s_funcs = [] {
        hb_font_funcs_t* funcs = hb_font_funcs_create();
        hb_font_funcs_set_nominal_glyph_func(funcs, findGlyph, nullptr, nullptr);
        hb_font_funcs_make_immutable(funcs);
        return funcs;
    }();
    return s_funcs;
}

}

Font::Face::Face(SharedBytes inBytes, int inIndex) : bytes(std::move(inBytes))
{
    // HarfBuzz doesn't copy the data in this mode, so the bytes must live as long as the font.
    hb_blob_t* blob = hb_blob_create(reinterpret_cast<const char*>(bytes.data()), unsigned(bytes.size()),
                                     HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, unsigned(inIndex));
    hb_font_t* const plain = hb_font_create(face);
    font = hb_font_create_sub_font(plain);
    // Gets the address of the map, so pairs added later count as well, and the face must not move
    // in memory.
    hb_font_set_funcs(font, finding(), &otherForms, nullptr);
    hb_font_destroy(plain); // the other holds it
    unitsPerEm = float(hb_face_get_upem(face));
    const bool hasGlyphs = hb_face_get_glyph_count(face) > 0;
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    // HarfBuzz reports no error for bad bytes but gives a face without glyphs. The destructor
    // doesn't run when a constructor throws, so the font is released here.
    if (!hasGlyphs) {
        hb_font_destroy(font);
        throw std::runtime_error("These bytes are no font");
    }
    hb_font_make_immutable(font);

    hb_font_extents_t extents {};
    hb_font_get_h_extents(font, &extents);
    ascent = float(extents.ascender) / unitsPerEm;
    // HarfBuzz gives what lies below the base line as negative; here it becomes positive.
    descent = -float(extents.descender) / unitsPerEm;
    lineGap = float(extents.line_gap) / unitsPerEm;
}

Font::Face::~Face()
{
    GlyphWorker::Finish(); // it reads our bytes
    hb_font_destroy(font);
}

const Font::Face::Glyph* Font::Face::Find(uint32_t inGlyph, float inPixels)
{
    // The upper half picks the resolution, the lower is the glyph: glyph 5 at 80 pixels has the
    // key (1 << 32) + 5, at 72 pixels just 5.
    const uint64_t key = uint64_t(inPixels > TITLE_PIXELS) << 32 | inGlyph;
    // Spares the lock when nothing was given to the worker.
    if (!m_waiting.empty())
        takeMade();
    if (const auto found = Engine::Find(m_glyphs, key))
        return found;
    if (Time::SpentInFrame() < FRAME_SECONDS || Screen::IsCapturing()) {
        place(make(font, unitsPerEm, key));
        return &m_glyphs[key];
    }
    // A frame doesn't wait for many new glyphs: they show up in one of the next.
    if (m_waiting.insert(key).second) {
        // Takes copies and not the face itself. The font stays valid because the destructor waits
        // for the worker before it destroys it.
        GlyphWorker::Do([inbox = m_inbox, key, font = font, unitsPerEm = unitsPerEm] {
            Made made = make(font, unitsPerEm, key);
            const std::scoped_lock lock(inbox->mutex);
            inbox->glyphs.push_back(std::move(made));
        });
    }
    return nullptr;
}

void Font::Face::takeMade()
{
    std::vector<Made> glyphs;
    {
        const std::scoped_lock lock(m_inbox->mutex);
        // Only the swap happens under the lock; the worker needn't wait while textures are filled.
        glyphs.swap(m_inbox->glyphs);
    }
    for (Made& made : glyphs) {
        if (!m_glyphs.contains(made.key)) // a frame that had time has drawn it meanwhile
            place(std::move(made));
    }
}

Font::Face::Made Font::Face::make(hb_font_t* inFont, float inUnitsPerEm, uint64_t inKey)
{
    const float resolution = RESOLUTIONS[inKey >> 32];
    Tracer tracer {.scale = resolution / inUnitsPerEm};
    // The conversion cuts off the upper half of the key and leaves the glyph's number.
    hb_font_draw_glyph(inFont, hb_codepoint_t(inKey), tracing(), &tracer);
    // A blank has no outline. It still gets an entry in place(), so it isn't made again at each
    // Find.
    if (tracer.segments.empty())
        return {inKey, {}, {}};

    constexpr float MARGIN = DistanceField::SPREAD;
    Vec2 min = tracer.segments.front().begin, max = min;
    for (const Segment& segment : tracer.segments) {
        // Looking at the ends is enough, since in a closed outline each beginning is the end of
        // another segment.
        min = {std::min(min.x, segment.end.x), std::min(min.y, segment.end.y)};
        max = {std::max(max.x, segment.end.x), std::max(max.y, segment.end.y)};
    }
    constexpr float LARGEST = 1 << 20; // only damaged fonts have larger ones, up to what fits no integer
    // Put as a negation so that NaN, for which every comparison is false, is turned away before
    // the conversions to int.
    if (!(max.x - min.x <= LARGEST && max.y - min.y <= LARGEST))
        return {inKey, {}, {}};
    // A whole number, so the field keeps to the grid. Reaching from 3.4 to 20.2, a glyph gets its
    // corner at -5 and a width of ceil(33.2) = 34, with the margin on both sides.
    const Vec2 corner {std::floor(min.x) - MARGIN, std::floor(min.y) - MARGIN};
    // Larger glyphs are cut off at the top and right, so that a field always fits an empty page.
    const int width = std::min(int(std::ceil(max.x + MARGIN - corner.x)), PAGE_SIZE - 2);
    const int height = std::min(int(std::ceil(max.y + MARGIN - corner.y)), PAGE_SIZE - 2);
    for (Segment& segment : tracer.segments)
        segment = {segment.begin - corner, segment.end - corner};
    return {inKey,
            {corner.x / resolution, corner.y / resolution, float(width) / resolution, float(height) / resolution},
            DistanceField::Make(tracer.segments, width, height)};
}

void Font::Face::place(Made inMade)
{
    // Made even for an empty field: Find then returns a glyph without a texture instead of
    // nullptr.
    Glyph& glyph = m_glyphs[inMade.key];
    m_waiting.erase(inMade.key);
    const DistanceField& field = inMade.field;
    if (field.values.empty())
        return;
    const Vec2 corner = findRoom(field.width, field.height);
    // findRoom may have added a page, so the last one is looked up only after it.
    m_pages.back()->Update(int(corner.x), int(corner.y), field.width, field.height, field.values);
    constexpr float SIZE = PAGE_SIZE;
    // Position and size are in parts of the font size, the texture area in parts of the page. The
    // last value is the reach of the field in parts of the font size: 8 / 64 = 0.125 for text, 8 /
    // 160 = 0.05 for titles.
    glyph = {m_pages.back(),
             inMade.place,
             {corner.x / SIZE, corner.y / SIZE, float(field.width) / SIZE, float(field.height) / SIZE},
             DistanceField::SPREAD / RESOLUTIONS[inMade.key >> 32]};
}

Vec2 Font::Face::findRoom(int inWidth, int inHeight)
{
    constexpr float GAP = 1;
    // Fields stand in rows from left to right. Of three that are 1000 wide, the second begins at
    // 1001, and the third would end at 3002, so it opens a new row above the tallest of this one.
    if (m_pen.x + float(inWidth) > PAGE_SIZE) {
        m_pen = {0, m_pen.y + m_rowHeight};
        m_rowHeight = 0;
    }
    // Checked after the change of row, which may itself have left the page. Only the last page is
    // filled; room left on earlier ones stays empty.
    if (m_pages.empty() || m_pen.y + float(inHeight) > PAGE_SIZE) {
        m_pages.push_back(new Texture(PAGE_SIZE, PAGE_SIZE, Texture::Kind::Alpha));
        m_pages.back()->SetName("Glyphs");
        m_pen = {};
        m_rowHeight = 0;
    }
    const Vec2 corner = m_pen;
    m_pen.x += float(inWidth) + GAP;
    m_rowHeight = std::max(m_rowHeight, float(inHeight) + GAP);
    return corner;
}

void Font::Face::DropPages()
{
    for (Texture* page : std::exchange(m_pages, {}))
        DestroyNow(page);
    // The glyphs point to the destroyed pages, so they go too, and pointers that Find returned
    // earlier are no longer valid. Those still with the worker stay in m_waiting and are placed on
    // a new page later.
    m_glyphs.clear();
    m_pen = {};
    m_rowHeight = 0;
}

}
