/*
 * Packs small test assets into bundle files, opens them and checks which objects come out, how
 * long they live and how damage is noticed. Two asset kinds are registered for this: a note, which
 * can refer to another note, and a scene with a single child. The function note describes an
 * asset, store writes a bundle to the persistent folder, and the tests open the path it returns.
 * Ref turns false once its object is destroyed, whereas Shared keeps an object from being cleared
 * away as a leftover, and the tests on lifetime rest on this difference.
 */
#include "Engine/Assets/AssetBundle.h"

#include "Engine/Assets/BundleFile.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

namespace Engine {
namespace {

// An asset that may name another one, as views name their pictures.
class Note final : public Object {
public:
    std::string text;
    Ref<Note> other;
};

// Registered while statics are initialised, so the kind is known before a test runs. The work has
// two steps: the outer function copies text and setting out of the file, and the function it
// returns makes the object later, when the notes it refers to can be looked up. The copies matter
// because the file is gone by then.
const bool s_isNote = AssetKinds::Register("test-note", [](AssetFile file) -> AssetKinds::Make {
    return [text = std::string(AsText(file.bytes)), other = std::string(file.Setting("other"))](const auto& others) {
        Note* const note = new Note;
        note->text = text;
        if (!other.empty())
            note->other = others.template Get<Note>(other);
        return note;
    };
});
// The text of the asset becomes the name of the child. The template around it doesn't show up as a
// root once the scene is loaded; its child does.
const bool s_isScene = AssetKinds::Register("test-scene", [](AssetFile file) -> AssetKinds::Make {
    return [text = std::string(AsText(file.bytes))](const AssetReferences&) {
        GameObject& scene = GameObject::CreateTemplate("Scene", false);
        GameObject::Create(text, &scene);
        return &scene;
    };
});

AssetFile note(std::string inPath, std::string_view inText, std::string inOther = {}, std::string inOtherPath = {})
{
    AssetFile file {.path = std::move(inPath), .kind = "test-note", .bytes = Bytes(inText.begin(), inText.end())};
    if (!inOther.empty()) {
        // The setting holds the name by which the note asks for the other one, the reference holds
        // that one's full path. The colour is there so that the setting has to be found among
        // several.
        file.settings = "colour=red other=" + inOther;
        file.references = {std::move(inOtherPath)};
    }
    return file;
}

std::filesystem::path store(std::string_view inName, std::vector<AssetFile> inFiles)
{
    const std::filesystem::path path = PersistentFolder::Path() / inName;
    Files::Write(path, BundleFile::Write(inName, inFiles));
    return path;
}

TEST(AssetBundle, GivesOneObjectForAPathAndFindsWhatItNamesInOtherBundles)
{
    Stage stage;
    const auto words = store("words", {note("Assets/Common/Frame/Paper.note", "paper")});
    const auto popups =
        store("popups", {note("Assets/Quit.note", "quit", "Frame/Paper", "Assets/Common/Frame/Paper.note")});
    AssetBundle* const popup = AssetBundle::Open(popups);
    // Both bundles have to be open before the load, since the note in one refers to the paper in
    // the other.
    ASSERT_TRUE(popup && AssetBundle::Open(words));
    EXPECT_EQ(popup->Name(), "popups");

    // A path that no bundle has must not make the preparation fail.
    stage.Await(Assets::Prepare({"Assets/Quit.note", "Assets/Missing.note"}));
    Note* const quit = popup->Load<Note>("Assets/Quit.note");
    ASSERT_TRUE(quit);
    EXPECT_EQ(quit->other->text, "paper");
    EXPECT_EQ(quit->other, Assets::Find<Note>("Assets/Common/Frame/Paper.note"));
    // A repeated load gives the same object, a wrong type gives null, and so does a path that
    // belongs to another bundle, even though that bundle is open.
    EXPECT_EQ(popup->Load("Assets/Quit.note"), quit);
    EXPECT_FALSE(popup->Load<GameObject>("Assets/Quit.note"));
    EXPECT_FALSE(popup->Load("Assets/Common/Frame/Paper.note"));
}

TEST(AssetBundle, MakesAnAssetAnewWhenWhatItNamesHasGone)
{
    Stage stage;
    const auto words = store("words", {note("Assets/Paper.note", "paper")});
    AssetBundle* const popup =
        AssetBundle::Open(store("popups", {note("Assets/Quit.note", "quit", "Paper", "Assets/Paper.note")}));
    AssetBundle::Open(words);
    const Ref<Note> first = popup->Load<Note>("Assets/Quit.note");
    // The first note now refers to something destroyed. Handing it out again would give a note
    // without its paper, so the next load makes a new one.
    DestroyNow(first->other);
    AssetBundle::Open(words);
    const Ref<Note> second = popup->Load<Note>("Assets/Quit.note");
    EXPECT_TRUE(second->other);
    EXPECT_TRUE(first); // somebody may still show it
    // The bundle still answers for the note it has replaced: unloading with objects destroys both.
    popup->Unload(true);
    EXPECT_FALSE(first || second);
}

TEST(AssetBundle, UnloadsWithItsObjectsOrLeavesThemToThoseWhoHoldThem)
{
    Stage stage;
    const auto path = store("words", {note("a", "a"), note("b", "b")});
    Ref<AssetBundle> bundle = AssetBundle::Open(path);
    Ref<Note> a = bundle->Load<Note>("a");
    // True takes the loaded objects along, and the bundle object itself goes too.
    bundle->Unload(true);
    EXPECT_FALSE(a);
    EXPECT_FALSE(bundle);

    bundle = AssetBundle::Open(path);
    a = bundle->Load<Note>("a");
    const Ref<Note> b = bundle->Load<Note>("b");
    Shared<Note> player(a.Get());
    // False leaves the objects alive without a bundle. DestroyLeftovers then clears away those
    // that no Shared holds: b has just a Ref and goes, a stays until player lets go of it.
    AssetBundle::UnloadAll(false);
    AssetBundle::DestroyLeftovers();
    EXPECT_TRUE(a);
    EXPECT_FALSE(b);
    player = nullptr;
    AssetBundle::DestroyLeftovers();
    EXPECT_FALSE(a);
}

TEST(AssetBundle, HoldsEqualBytesOnceForAllThatHaveThem)
{
    Stage stage;
    const auto path = store("voices", {note("first", "a phrase"), note("other", "another"), note("last", "a phrase")});
    AssetBundle* const bundle = AssetBundle::Open(path);
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->Load<Note>("first")->text, "a phrase");
    EXPECT_EQ(bundle->Load<Note>("other")->text, "another");
    EXPECT_EQ(bundle->Load<Note>("last")->text, "a phrase");
    // The file ends with its contents in order of first appearance. Had the third note been stored
    // on its own, "a phrase" would follow once more.
    EXPECT_TRUE(Files::ReadText(path).ends_with("a phraseanother"));
}

TEST(AssetBundle, NoticesEveryCutAndEveryFlippedByte)
{
    Stage stage;
    const Bytes whole = Files::Read(store("words", {note("a", "some text"), note("b", "more", "a", "a")}));
    EXPECT_TRUE(AssetBundle::IsWhole(std::make_shared<MemoryStream>(whole)));
    const std::filesystem::path path = PersistentFolder::Path() / "damaged";
    // For each position there are two kinds of damage: one flipped bit, which IsWhole must notice,
    // and a file that ends just before that byte, which Open must refuse with null. The first cut
    // leaves an empty file.
    for (size_t i = 0; i < whole.size(); ++i) {
        Bytes damaged = whole;
        damaged[i] ^= 0x10;
        Files::Write(path, damaged);
        EXPECT_FALSE(AssetBundle::IsWhole(std::make_shared<FileStream>(path))) << "byte " << i;
        Files::Write(path, BytesView(whole).first(i));
        EXPECT_FALSE(AssetBundle::Open(path)) << "cut after " << i;
    }
    // A missing file throws, unlike a damaged one, which gives null.
    EXPECT_THROW(AssetBundle::Open(PersistentFolder::Path() / "missing"), FileError);
}

TEST(Resources, AreThereWithoutAnyOpenBundle)
{
    Stage stage;
    Resources::SetFile(store("Resources",
                             {note("Assets/Morvek/Resources/Texts/Hello.note", "hello"),
                              {.path = "Assets/Scenes/Boot.scene", .kind = "test-scene", .bytes = Bytes {'B'}}}));
    // The name starts after the Resources folder and has no extension. The folder Texts is part of
    // it, so "Hello" alone finds nothing.
    ASSERT_TRUE(Resources::Load<Note>("Texts/Hello"));
    EXPECT_EQ(Resources::Load<Note>("Texts/Hello")->text, "hello");
    EXPECT_FALSE(Resources::Load<Note>("Hello"));
    // A scene is found by its bare file name, without folder or extension.
    stage.Await(Scenes::Load("Boot"));
    ASSERT_EQ(Scenes::Roots().size(), 1u);
    EXPECT_EQ(Scenes::Roots()[0]->Name(), "B");
}

}
}
