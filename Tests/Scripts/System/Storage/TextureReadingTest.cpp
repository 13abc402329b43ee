/*
 * Turns files and bytes in memory into textures and sprites, and checks what comes back when the
 * data is missing, too short or no picture. Most unusable input gives an empty reference, and only
 * an unsupported block size throws. The file reader works in buffers that are lent out and taken
 * back, while sprites made from bytes last until the garbage manager unloads them before a new
 * scene.
 */
#include "Engine/Assets/TextAsset.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/Storage/BytesImageUtil.h"
#include "Scripts/System/Storage/NativeFileReader.h"

namespace Morvek {
namespace {

// An ASTC file of one void-extent block, which is a single colour.
Bytes astcFile(uint8_t inBlockSize)
{
    // A header of 16 bytes and one block of 16 make 32, the size that the reads below ask for.
    Bytes file {0x13, 0xAB, 0xA1, 0x5C, inBlockSize, inBlockSize, 1, 4, 0, 0, 4, 0, 0, 1, 0, 0};
    file.insert(file.end(), {0xFC, 0xFD, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0, 0, 0, 0, 0xFF, 0xFF});
    return file;
}

TEST(NativeFileReader, ReadsManyFilesAFewAtATime)
{
    Stage stage;
    auto& reader = GameObject::Create("Reader").AddComponent<NativeFileReader>();
    const std::string path = PersistentFolder::Path() / "tile";
    Files::Write(path, astcFile(6));
    std::vector<Task<Ref<Texture>>> reads;
    // All nine reads are started before the first is awaited, so they compete for the reader's
    // buffers. The caller has to destroy the textures it receives.
    for (int i = 0; i < 9; ++i)
        reads.push_back(reader.ReadTexture(32, TextureReadArgs::Astc(path), {}));
    for (const auto& read : reads) {
        const Ref<Texture> texture = stage.Await(read);
        EXPECT_EQ(texture->Width(), 4);
        DestroyNow(texture);
    }

    EXPECT_FALSE(stage.Await(reader.ReadTexture(32, TextureReadArgs::Astc(path + "none"), {})));
    EXPECT_FALSE(stage.Await(reader.ReadTexture(64, TextureReadArgs::Astc(path), {}))) << "shorter than it was";
    // Skips the 16 header bytes and takes the block as raw pixels: 2 * 2 pixels of 4 bytes are 16,
    // exactly what is left of the 32.
    const auto raw = TextureReadArgs::Custom(path, 2, 2, TextureFormat::Rgba32, 16);
    const auto reading = reader.ReadTexture(32, raw, {});
    reader.ReleaseAllBuffers(); // the one in use stays until it has been read
    const Ref<Texture> plain = stage.Await(reading);
    EXPECT_EQ(plain->Height(), 2);
    DestroyNow(plain);
    Files::Write(path, astcFile(7));
    EXPECT_THROW(stage.Await(reader.ReadTexture(32, TextureReadArgs::Astc(path), {})), std::runtime_error);
    // The right size but no header: this gives an empty reference, whereas the sound header with
    // blocks of 7 throws.
    Files::Write(path, Bytes(32));
    EXPECT_FALSE(stage.Await(reader.ReadTexture(32, TextureReadArgs::Astc(path), {})));
}

TEST(Buffer, IsLentToTheFirstWhomItFits)
{
    Buffer::Factory factory;
    const auto small = factory.Get(64);
    const auto large = factory.Get(200);
    large->Data()[0] = 1;
    factory.Return(small);
    factory.Return(large);
    // 64 bytes are too few for 100, so the buffer of 200 is lent again, cleared of the 1 written
    // before. For 300 neither is enough and a new one is made.
    EXPECT_EQ(factory.Get(100), large);
    EXPECT_EQ(large->Data()[0], 0);
    EXPECT_EQ(factory.Get(300)->Size(), 300u);
    // It was returned already and is not on loan, so a second return is refused.
    EXPECT_THROW(factory.Return(small), std::out_of_range);
}

TEST(BytesImageUtil, MakesSpritesThatGoWithTheScene)
{
    Stage stage;
    auto& garbage = GameObject::Create("Garbage").AddComponent<GarbageManager>();
    const TextAsset picture("banner", Picture::Empty(9, 9).ToPng());
    const Ref<Sprite> sprite = BytesImageUtil::CreateSprite(&picture, "news_");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->Name(), "(Sprite)-BytesImageUtil-False");
    EXPECT_EQ(sprite->Pivot(), Vec2());
    garbage.UnloadAssetBeforeNewScene();
    EXPECT_FALSE(sprite);

    Picture question = Picture::Empty(8, 8);
    const std::string_view rows = "  ####   ##  ##  ##  ##     ##     ##              ##      ##   "; // from the top
    // The text runs from the top row down, while pictures count rows from the bottom: character 2
    // goes to column 2 of row 7.
    for (int i = 0; i < 64; ++i)
        question.Set(i % 8, 7 - i / 8, rows[size_t(i)] == '#' ? Color {1, 0, 0} : Color::WHITE);
    EXPECT_FALSE(BytesImageUtil::CreateSprite(question.ToPng(), "unreadable when it was saved", true));
    // A single changed pixel makes it an ordinary picture when the last argument is true. Without
    // that argument the same 8 by 8 picture is refused, though the 9 by 9 one was accepted.
    question.Set(0, 0, Color::BLACK);
    EXPECT_TRUE(BytesImageUtil::CreateSprite(question.ToPng(), "a picture after all", true));
    EXPECT_FALSE(BytesImageUtil::CreateSprite(question.ToPng(), "nobody can tell"));
    garbage.UnloadAssetBeforeNewScene();
    EXPECT_FALSE(BytesImageUtil::CreateSprite(BytesView(), "none"));
    EXPECT_FALSE(BytesImageUtil::CreateSprite(AsBytes("<html>"), "page"));
}

}
}
