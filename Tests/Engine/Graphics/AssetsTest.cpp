/*
 * Checks how the bytes of content files become sprites, atlases, materials, clips, render targets
 * and shaders. The fixture's read makes an asset from bytes and keeps it, and later assets find
 * earlier ones by name, so whatever a file refers to has to be read first. The last test goes
 * through the shaders of the project's content and draws with them, because mistakes show only
 * when the driver gets the source.
 */
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/RenderTarget.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Views/ViewText.h"
#include "Tests/Support/ProjectFolder.h"

namespace Engine {
namespace {

class GraphicsAssetsTest : public testing::Test {
protected:
    // Destroys the assets while m_stage is still alive, since the members go after this body.
    ~GraphicsAssetsTest() override
    {
        for (const Ref<Object>& object : m_made)
            DestroyNow(object);
    }

    template<class T>
    T& read(const std::string& inKind, const std::string& inPath, Bytes inBytes, const std::string& inSettings = {})
    {
        // Looks among the assets this test has read, by name alone and without regard to the type
        // asked for. A name that isn't there gives null.
        const AssetReferences references([this](std::string_view name, const std::type_info&) -> Object* {
            const auto found = Find(m_made, name, [](const Ref<Object>& object) { return object->Name(); });
            return found ? found->Get() : nullptr;
        });
        const AssetKinds::Make make = AssetKinds::ReadFile({inPath, inKind, inSettings, {}, std::move(inBytes)});
        m_made.push_back(make(references));
        // The cast is to a reference, so an asset of another type throws std::bad_cast instead of
        // giving null.
        return dynamic_cast<T&>(*m_made.back());
    }

    static Bytes bytesOf(std::string_view inText) { return {inText.begin(), inText.end()}; }

    Stage m_stage;
    std::vector<Ref<Object>> m_made;
};

TEST_F(GraphicsAssetsTest, SpritesComeWithTheirBordersAndTextures)
{
    const Bytes png = Picture::Empty(20, 10).ToPng();
    // With scale 2 the picture of 20 by 10 becomes a sprite of 10 by 5, while the border is
    // doubled from 2, 1 to 4, 2.
    const Sprite& sprite = read<Sprite>("sprite", "UI/Paper.png", png, "border=2,1,2,1 pivot=0,0 scale=2");
    EXPECT_EQ(sprite.Name(), "Paper");
    EXPECT_EQ(sprite.Size(), (Vec2 {10, 5}));
    EXPECT_EQ(sprite.Border(), (Vec4 {4, 2, 4, 2}));
    EXPECT_EQ(sprite.Pivot(), Vec2::ZERO);
    EXPECT_THROW(read<Sprite>("sprite", "UI/Paper.png", Bytes(png.begin(), png.end() - 20)), std::runtime_error);

    // An atlas is a line for each sprite, an empty line, then the bytes of the PNG. The first
    // sprite is called 12, so a name may be a number.
    Bytes atlasBytes = bytesOf("12 x=0 y=0 width=8 height=4\nBell x=10 y=2 width=10 height=8 pivot=1,1\n\n");
    atlasBytes.insert(atlasBytes.end(), png.begin(), png.end());
    const SpriteAtlas& atlas = read<SpriteAtlas>("spriteatlas", "UI/atlas-Card.spriteatlas", atlasBytes);
    ASSERT_EQ(atlas.Sprites().size(), 2u);
    // The rectangle is in parts of the 20 by 10 texture: 10/20, 2/10, 10/20 and 8/10.
    EXPECT_EQ(atlas.Find("Bell")->TextureRect(), (Rect {0.5f, 0.2f, 0.5f, 0.8f}));
    EXPECT_EQ(atlas.Find("Gong"), nullptr);
}

TEST_F(GraphicsAssetsTest, MaterialsAreReadLineByLine)
{
    // The material below calls this shader UI/Glow, its path below Shaders without the extension.
    read<Shader>("shader", "Assets/Shaders/UI/Glow.shader",
                 bytesOf("uniform float _Power = 0.5;\nuniform vec4 _Color;\nuniform sampler2D _Mask;\n"
                         "vec4 shade(vec2 uv, vec4 color) { return color; }"));
    Sprite& mask = read<Sprite>("sprite", "Ring.png", Picture::Empty(2, 2).ToPng());
    const Material& material =
        read<Material>("material", "Glow.mat", bytesOf("UI/Glow\n\n_Color #ff0000\n_Mask Ring\n"));
    // The material doesn't set _Power, so the default written in the shader holds.
    EXPECT_EQ(material.GetFloat("_Power"), 0.5f);
    EXPECT_EQ(material.GetColor("_Color"), (Color {1, 0, 0, 1}));
    EXPECT_EQ(material.GetTexture("_Mask"), mask.GetTexture());
    try {
        read<Material>("material", "Glow.mat", bytesOf("UI/Glow\n_Colour #ff0000\n"));
        FAIL();
    } catch (const std::runtime_error& mistake) {
        EXPECT_EQ(std::string(mistake.what()).substr(0, 11), "Glow.mat:2:");
    }
}

TEST_F(GraphicsAssetsTest, AClipFileTakesSeveralLinesAndNamesSprites)
{
    Sprite& dust = read<Sprite>("sprite", "Dust.png", Picture::Empty(2, 2).ToPng());
    // The comma at the end of a line lets the clip go on in the next, and a line with # is
    // skipped.
    const char* const text = "# He runs off.\nflee 2.5s Leader.x 0 80,\n  Leader.sprite Dust Dust\n";
    const AnimationClip& clip = *read<ClipAsset>("clip", "Flee.anim", bytesOf(text)).clip;
    EXPECT_EQ(clip.Length(), 2.5f);
    ASSERT_EQ(clip.Tracks().size(), 2u);
    EXPECT_EQ(clip.Tracks()[0].At(2.5f), 80);
    EXPECT_EQ(clip.Tracks()[1].sprites.at(0).Get(), &dust);
    EXPECT_THROW(read<ClipAsset>("clip", "Flee.anim", bytesOf("flee 1s Leader.ex 0 80")), std::runtime_error);
}

TEST_F(GraphicsAssetsTest, ARenderTargetFileIsItsSize)
{
    const RenderTarget& target = read<RenderTarget>("rendertarget", "Wide.rendertarget", bytesOf("512x256\n"));
    EXPECT_EQ(std::pair(target.Width(), target.Height()), std::pair(512, 256));
    for (const char* const wrong : {"", "wide", "0x256", "512x256\n64x64"})
        EXPECT_THROW(read<RenderTarget>("rendertarget", "Wide.rendertarget", bytesOf(wrong)), ContentError) << wrong;
}

// Every shader of the game must please the driver: a mistake is reported, which fails the test.
std::vector<Ref<Material>> s_materials;
// Registered once, when the program starts, and there for the other tests too. It draws nothing as
// long as the list is empty.
[[maybe_unused]] const bool s_isDrawer = Screen::AddDrawer([](Painter& painter) {
    for (const Ref<Material>& material : s_materials)
        painter.Filter(*material);
});

TEST_F(GraphicsAssetsTest, ShadersOfTheContentHaveNoMistakes)
{
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ProjectFolder() / "Content")) {
        if (entry.path().extension() == ".shader")
            s_materials.push_back(new Material(read<Shader>("shader", entry.path(), Files::Read(entry.path()))));
    }
    EXPECT_FALSE(s_materials.empty());
    // Taking a picture runs the drawers, and with them the shaders just collected.
    Screen::Capture();
    // The exchange empties the list first, so the drawer can't meet a destroyed material in a
    // later frame.
    for (const Ref<Material>& material : std::exchange(s_materials, {}))
        DestroyNow(material);
}

}
}
