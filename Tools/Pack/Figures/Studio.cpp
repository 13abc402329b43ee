#include "Tools/Pack/Figures/Studio.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Base64.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Widgets/SwordClickHitTest.h"
#include "Tools/Pack/Drawing.h"
#include "Tools/Pack/Figures/Pieces.h"

namespace Pack {

using Engine::AsBytes;
using Engine::Format;
using std::filesystem::path;

namespace {

constexpr std::string_view RECIPE = "figure 6"; // a new number whenever the same pieces are drawn in another way
constexpr float PAGE = Sketch::PAGE;
constexpr float GROWN_FACE = 230; // from the top of the page
constexpr float LOWERED = 0.3f;   // how much of that a small one's face is lower on a screen

path renderSvg(const std::string& inSvg, const Cache& inCache)
{
    return inCache.Get("svg with a palette 2", AsBytes(inSvg),
                       [&](const path& file) { WriteFile(file, DrawSvgWithPalette(inSvg)); });
}

// A block counts when its middle is covered.
std::string hitMaskOf(const path& inPicture)
{
    constexpr int BLOCK = Morvek::SwordClickHitTest::BLOCK_SIZE;
    const Engine::Picture picture = Engine::Picture::Decode(Engine::Files::Read(inPicture)).value();
    const int columns = (picture.width + BLOCK - 1) / BLOCK;
    Engine::Bytes bits;
    for (int y = BLOCK / 2; y < picture.height; y += BLOCK) {
        for (int x = BLOCK / 2; x < picture.width; x += BLOCK) {
            if (picture.At(x, y).a < 0.6f)
                continue;
            const size_t bit = size_t(x / BLOCK + columns * (y / BLOCK));
            bits.resize(bit / 8 + 1);
            bits.back() |= uint8_t(1 << bit % 8);
        }
    }
    return Format("  + SwordClickHitTest  blockMaxCountX={} hitTestCode=\"{}\"\n", columns,
                  Engine::Base64::Encode(bits));
}

// What a template says of him beside its picture: components of its image, and the parts to which they point.
struct Marks {
    std::string components;
    std::string parts;

    void AddEyeLine(const Figure& inFigure, Vec2 inPivot, float inSize)
    {
        constexpr float EYES_BELOW_FACE = 16;
        // The rectangle is higher than the figure by as much as his eyes lie above his pivot.
        const Vec2 face = inFigure.Face() + Vec2(0, EYES_BELOW_FACE);
        const Vec2 eyes = (Vec2(face.x / PAGE, 1 - face.y / PAGE) - inPivot) * inSize;
        components += "  + CompanionEyeHitData  companionEyeSetupGO=Eyes\n";
        parts += Format("  Object  Eyes  size=1x{:.0f} pos={:.0f},0\n", inSize + eyes.y, eyes.x);
    }

    // From his crown down to his shins: where that ends, a photograph puts him into its lower part, feet on the ground.
    void AddHead(const Figure& inFigure, float inSize)
    {
        constexpr float SHINS = 880; // from the top of the page
        const float scale = inSize / PAGE;
        const Vec2 crown = inFigure.Crown();
        const float lowerThanOthers = LOWERED * (inFigure.Face().y - GROWN_FACE) * scale;
        components += Format("  + PortraitSwordHeightAdjustment  portraitSwordAdjustment=0,{:.0f},0\n"
                             "  + PortraitHeadHitData  hitGO=Head\n",
                             lowerThanOthers);
        parts += Format("  Object  Head  size=200x{:.0f} pos={:.0f},{:.0f}\n", (SHINS - crown.y) * scale,
                        (crown.x - PAGE / 2) * scale, (PAGE - SHINS - crown.y) / 2 * scale);
    }
};

}

Studio::Studio(const Pieces& inPieces, const Role& inRole)
    : m_pieces(inPieces), m_character(inRole.character), m_form(inRole.form),
      m_source(Format("{} {} {} ", inPieces.DigestFor(m_character), m_character, m_form))
{
}

// Known twice: by its texts, which is quick, and by its drawing, which a change to a shared piece mostly leaves alone.
path Studio::render(std::string_view inWhich, const std::function<std::string()>& inDraw, const Cache& inCache) const
{
    return std::filesystem::read_symlink(
        inCache.Get(RECIPE, AsBytes(m_source + std::string(inWhich)), [&](const path& file) {
            std::filesystem::remove(file);
            std::filesystem::create_symlink(renderSvg(inDraw(), inCache), file);
        }));
}

path Studio::Picture(const Shot& inShot, const Cache& inCache) const
{
    return render(
        Format("{} {} {}x{} {}", inShot.pose, int(inShot.framing), inShot.size.x, inShot.size.y, int(inShot.inking)),
        [&] { return figure(inShot.pose).Picture(inShot.framing, inShot.size, inShot.inking); }, inCache);
}

path Studio::Emblem(std::string_view inPiece, float inSize, const Cache& inCache) const
{
    const auto draw = [&] {
        const Sketch sketch = Sketch::Of(m_pieces, "Emblem", {{"who", m_character}, {"emblem", std::string(inPiece)}});
        return SvgOf(Print(sketch, Inking::Colours), {inSize, inSize}, {-100, -100, 200, 200});
    };
    return render(Format("{} {}", inPiece, inSize), draw, inCache);
}

path Studio::Template(std::string_view inPose, const Mount& inMount, const Cache& inCache) const
{
    const bool hasEyeLine = inMount.hasHitMask && inPose == "Battle"; // what the frames of a companion attack show
    const std::string which =
        Format("template {} {} {} {} {} {}{}{}", inPose, inMount.size, inMount.faceAbove.value_or(-1),
               inMount.isFaceCentred, inMount.hasHitMask, inMount.pixels.x, hasEyeLine ? " eye line" : "",
               inMount.isPhotographed ? " photographed" : "");
    return inCache.Get(RECIPE, AsBytes(m_source + which), [&](const path& file) {
        Vec2 pivot = Vec2::HALF;
        if (inMount.faceAbove) {
            const Vec2 face = figure(inPose).Face();
            pivot.x = inMount.isFaceCentred ? face.x / PAGE : pivot.x;
            pivot.y = 1 - Engine::Lerp(face.y, GROWN_FACE, LOWERED) / PAGE - *inMount.faceAbove / inMount.size;
        }
        std::string view =
            Format("Image  {0}  size={1}x{1} pivot={2:.3f},{3:.3f}", inPose, inMount.size, pivot.x, pivot.y);
        view += inMount.hasHitMask ? '\n' + hitMaskOf(Picture({.pose = inPose, .size = inMount.pixels}, inCache))
                                   : " isCatchingTouches=no\n";
        Marks marks;
        if (hasEyeLine)
            marks.AddEyeLine(figure(inPose), pivot, inMount.size);
        if (inMount.isPhotographed)
            marks.AddHead(figure(inPose), inMount.size);
        WriteFile(file, view + marks.components + marks.parts);
    });
}

path Studio::NamePlate(std::string_view inName, std::string_view inLanguage, const Cache& inCache)
{
    constexpr Vec2 SIZE {300, 72};
    const bool isLatin = inLanguage == "en";
    const std::string_view font = isLatin ? "Kaushan Script"
        : inLanguage == "ja"              ? "KouzanBrushFont"
                                          : "Noto Serif CJK TC";
    const auto lettering = [&](std::string_view color, float edge) {
        return Format("<text x='150' y='{0}' font-family='{1}' font-size='{2}' text-anchor='middle' fill='{3}' "
                      "stroke='{3}' stroke-width='{4}' stroke-linejoin='round'>{5}</text>",
                      isLatin ? 51 : 55, font, isLatin ? 46 : 52, color, edge,
                      Engine::Strings::Replace(inName, "&", "&amp;"));
    };
    return renderSvg(
        SvgOf(lettering("#1c121e", 9) + lettering("#fff8e8", isLatin ? 0 : 2), SIZE, {0, 0, SIZE.x, SIZE.y}), inCache);
}

}
