#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"

namespace Engine {

class Texture;

// A typeface. Its glyphs are drawn into shared textures as distance fields when they are first needed, so that
// one drawing of a character serves every size, weight, outline and shadow.
class Font final : public Object {
public:
    // From the bytes of a TrueType or OpenType file; throws when they are none.
    Font(std::string inName, SharedBytes inBytes, int inFaceIndex = 0);
    static Font* Open(std::string inName, const std::filesystem::path& inPath, int inFaceIndex = 0);

    // Asked in order for characters that this font lacks.
    std::vector<Ref<Font>>& Fallbacks() { return m_fallbacks; }
    // This font or the first fallback that has the character; this one when none has.
    Font& FontFor(char32_t inCharacter);
    bool Has(char32_t inCharacter) const;
    // Characters that it lacks, each before the form of it that it draws instead: "步歩內内".
    void SetOtherForms(std::string_view inPairs);

    // The language of the texts, like "ja", "en" or "zh-TW": some characters are written differently in each. No line
    // ends inside the words, which no dictionary knows: with blanks between.
    static void SetLanguage(const std::string& inCode, std::string_view inWords = {});

    // Makes every text of this font thicker or, negative, thinner: in parts of the font size.
    float Weight() const { return m_weight; }
    void SetWeight(float inWeight) { m_weight = inWeight; }

    // The characters drawn so far, and starting anew with none: for fonts whose characters come from all the world.
    size_t DrawnCount() const;
    void ForgetDrawn();

    // In parts of the font size.
    float Ascent() const;
    float Descent() const; // below the base line, positive
    float LineHeight() const;

    struct Face;
    Face& GetFace() const { return *m_face; }

protected:
    ~Font() override;
    void onDestroyed() override;

private:
    Font* find(char32_t inCharacter, int inDepth);

    std::unique_ptr<Face> m_face;
    std::vector<Ref<Font>> m_fallbacks;
    float m_weight = 0;
};

}
