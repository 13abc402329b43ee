#pragma once

#include <harfbuzz/hb.h>

#include "Engine/Text/DistanceField.h"
#include "Engine/Text/Font.h"

namespace Engine {

// What stands behind a font, for this folder only: its shaping tables and the glyphs drawn so far.
struct Font::Face {
    // A drawn glyph. All lengths are parts of the font size.
    struct Glyph {
        const Texture* page = nullptr; // none: nothing to see
        Rect place;                    // around the pen's place on the base line
        Rect textureRect;
        float reach = 0; // how far from the edge the field goes
    };

    Face(SharedBytes inBytes, int inIndex);
    ~Face();
    Face(const Face&) = delete;

    // Drawn for text of so many pixels. None while it is still being made.
    const Glyph* Find(uint32_t inGlyph, float inPixels);
    size_t DrawnCount() const { return m_glyphs.size(); }
    void DropPages();

    SharedBytes bytes;
    std::unordered_map<hb_codepoint_t, hb_codepoint_t> otherForms; // drawn for characters that the font lacks
    hb_font_t* font = nullptr;
    float unitsPerEm = 1000;
    float ascent = 0;
    float descent = 0;
    float lineGap = 0;

private:
    struct Made {
        uint64_t key;
        Rect place;
        DistanceField field;
    };
    // Where another thread leaves what it made. It may outlive the face.
    struct Inbox {
        std::mutex mutex;
        std::vector<Made> glyphs;
    };
    static Made make(hb_font_t* inFont, float inUnitsPerEm, uint64_t inKey);
    void takeMade();
    void place(Made inMade);
    Vec2 findRoom(int inWidth, int inHeight);

    std::unordered_map<uint64_t, Glyph> m_glyphs;
    std::unordered_set<uint64_t> m_waiting;
    std::shared_ptr<Inbox> m_inbox = std::make_shared<Inbox>();
    std::vector<Texture*> m_pages;
    Vec2 m_pen; // on the last page: glyphs stand in rows
    float m_rowHeight = 0;
};

}
