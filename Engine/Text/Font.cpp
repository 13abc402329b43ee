/*
 * Makes fonts from assets or files and decides which font draws a character. What concerns glyphs
 * and their textures is handed on to the Face that each font owns, while the font itself keeps the
 * fallbacks and the weight. A search goes through a font and then, depth first, through its
 * fallbacks.
 */
#include "Engine/Text/Font.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Text/FontFace.h"

namespace Engine {

namespace {

AssetKinds::Make readFont(AssetFile inFile)
{
    return [file = std::make_shared<AssetFile>(std::move(inFile))](const AssetReferences& references) -> Object* {
        auto* font = new Font(std::filesystem::path(file->path).stem(), std::move(file->bytes));
        font->SetOtherForms(file->Setting("forms"));
        font->SetWeight(Strings::ToFloat(file->Setting("weight")).value_or(0));
        if (const std::string_view fallback = file->Setting("fallback"); !fallback.empty())
            font->Fallbacks().push_back(references.Get<Font>(fallback));
        return font;
    };
}

// Exists for its initializer, which registers the reader when the program's static objects are set
// up.
[[maybe_unused]] const bool s_readsFonts = AssetKinds::Register("font", readFont);

}

Font::Font(std::string inName, SharedBytes inBytes, int inFaceIndex)
    : m_face(std::make_unique<Face>(std::move(inBytes), inFaceIndex))
{
    SetName(std::move(inName));
}

Font* Font::Open(std::string inName, const std::filesystem::path& inPath, int inFaceIndex)
{
    const FileStream file(inPath);
    // If the file can't be mapped, empty bytes go to the constructor, which throws because they
    // hold no glyphs.
    return new Font(std::move(inName), file.Map(0, size_t(file.Length())).value_or(SharedBytes()), inFaceIndex);
}

// Stands here because the unique_ptr needs the complete Face to delete it.
Font::~Font() = default;
void Font::onDestroyed() { m_face->DropPages(); }
size_t Font::DrawnCount() const { return m_face->DrawnCount(); }
void Font::ForgetDrawn() { m_face->DropPages(); }

Font& Font::FontFor(char32_t inCharacter)
{
    constexpr int MAX_DEPTH = 4; // of fallbacks' fallbacks, which may lead back here
    Font* found = find(inCharacter, MAX_DEPTH);
    return found ? *found : *this;
}

Font* Font::find(char32_t inCharacter, int inDepth)
{
    if (Has(inCharacter))
        return this;
    for (const Ref<Font>& fallback : m_fallbacks) {
        // Each level lowers the depth, so two fonts that name each other end the search after four
        // steps.
        Font* found = fallback && inDepth > 0 ? fallback->find(inCharacter, inDepth - 1) : nullptr;
        if (found)
            return found;
    }
    return nullptr;
}

bool Font::Has(char32_t inCharacter) const
{
    hb_codepoint_t glyph = 0;
    // Asks the font with the replaced lookup, so a character drawn in another form counts as
    // present.
    return hb_font_get_nominal_glyph(m_face->font, inCharacter, &glyph);
}

void Font::SetOtherForms(std::string_view inPairs)
{
    const std::u32string pairs = Strings::ToCharacters(inPairs);
    // "步歩內内" maps 步 to 歩 and 內 to 内. A last character without a partner is ignored, and a later
    // pair replaces an earlier one for the same character.
    for (size_t i = 0; i + 1 < pairs.size(); i += 2)
        m_face->otherForms[pairs[i]] = pairs[i + 1];
}

float Font::Ascent() const { return m_face->ascent; }
float Font::Descent() const { return m_face->descent; }
float Font::LineHeight() const { return m_face->ascent + m_face->descent + m_face->lineGap; }

}
