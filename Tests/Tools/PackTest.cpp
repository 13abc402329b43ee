/*
 * Runs the built Pack program on a copy of the project's content that a test has changed, and
 * checks its exit code, its messages and the bundles it writes. The copy consists of links, so the
 * fixture is quick to set up and the packer finds its earlier results beside it. Most of the cases
 * are rows of SLIPS, each of which spoils one file and names the complaint to expect; the other
 * fixture tests make their own changes. One last test checks RunCommand itself, without the
 * fixture.
 */
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tools/Pack/Command.h"

#include <unistd.h>

namespace Engine {
namespace {

// A slip of the pen in a file of Content/, and the words that must tell of it.
struct Slip {
    // Becomes the last part of the test's name, so it must be unique and consist of letters,
    // digits and underscores.
    const char* name;
    // Relative to Content/, and expected in this form in the packer's message.
    const char* file;
    // Its first occurrence in the file is the one replaced, and the line where it begins is the
    // line that the message must name. When the content changes and this text is gone, the test
    // fails before it packs.
    std::string_view right;
    // May span several lines, but the mistake has to be reported at the first of them.
    std::string_view wrong;
    const char* told;
};

constexpr const char* VIEW_FILE = "Resources/Look/NormalButton.view";
constexpr const char* PALETTE = "Assetbundle/Common/AlwaysLoad/MorvekColor/MorvekColor.palette";
// Some replacements keep the width of the original, so that the rest of the line stays in place:
// "Name:ja  " has the nine characters of "Name:zhtw". Others put something in front of the
// original and repeat it at the end: BoardWithoutSquares inserts a board of five empty rows before
// the intact one, and the expected line is that of the inserted "past 9 1".
constexpr Slip SLIPS[] {
    {"UnknownType", VIEW_FILE, "Decoration", "Decoraton", "Decoraton"},
    {"MisspeltProperty", VIEW_FILE, "minSize=", "minSiez=", "minSiez"},
    {"MissingPart", VIEW_FILE, "Image=Face", "Image=Fase", "Fase"},
    {"MissingPicture", VIEW_FILE, "Look/Pictures/ButtonEdge", "Look/ButtonEgde", "Look/ButtonEgde"},
    {"UnknownPart", "Assetbundle/Common/Adv/Bg/TextureSprite/Gate.svg", "</svg>", "<?part Gate?></svg>", "part Gate"},
    {"UnknownTerm", VIEW_FILE, "minSize=", "term=COMMON-TEXT-NO_SUCH minSize=", "COMMON-TEXT-NO_SUCH"},
    {"ShortKey", VIEW_FILE, "minSize=", "term=NO_SUCH minSize=", "CATEGORY-SUBCATEGORY-NAME"},
    {"TitleWithoutColour", PALETTE, "titleSceneType=Home", "titleSceneType=Shop", "titleSceneType=Home"},
    {"TitleWithoutWords", PALETTE, " term=COMMON-TITLE-SCENE_HOME", "", "needs a term"},
    {"StrayQuote", "Resources/Localize/StartUp.terms", "BRACKETS_START,", "BRACKETS_START,\"", "quote"},
    {"UnseenText", "Resources/Localize/StartUp.terms", "COMMON-TEXT-COMMON_OK,", "COMMON-TEXT-DORVAN,",
     "names COMMON-TEXT-DORVAN"},
    {"RowWithoutIcon", "Tables/ArtifactMaster.table", "1005 ", "1006 ", "Artifact 1006"},
    {"RoomWithoutPicture", "Tables/FurnitureMaster.table", "20001 | 3", "20002 | 3", "FurnitureBg/20002"},
    {"ResultWithoutTitle", "Tables/EventLayerMaster.table", "| 5\n1 | 104 | 5", "| 4\n1 | 104 | 5", "Title_clear_4_1"},
    {"FieldWithoutFloors", "Tables/EventFieldMaster.table", "113     | 4", "112 113 | 4", "needs a floor"},
    {"FloorWithoutBoard", "Tables/EventLayerMaster.table", "1 | 112 | 3", "1 2 | 112 | 3", "needs a board"},
    {"SwordWithoutFigure", "Tables/SwordMaster.table", "| 121 ", "| 122 ", "Swords/000121/Common/Normal.png"},
    {"UnknownPhrase", "Tables/VoiceMaster.table", "| meeting", "| meating", "phrase meating"},
    {"MisspeltStep", "Figures/Swords/Enrai.pieces", "set hair", "sat hair", "sat"},
    {"MisspeltOption", "Figures/Swords/Enrai.pieces", "  set hair", "  repeat 1 trun=5\n  set hair", "trun"},
    {"BadNumber", "Tables/ConsumableMaster.table", "| 999 ", "| many ", "LimitNum"},
    {"SecondLine", "Tables/VoiceMaster.table", "1 2 3       | 904",
     "1 | 13 | 2 | - | - | - | meeting\n1 2 3       | 904", "second line"},
    {"PairWithoutLines", "Tables/DutyTalkMaster.table", "| 41           | 1", "| 41           | 3", "in VoiceMaster"},
    {"SilentEvent", "Tables/EventMaster.table", "\"last_bgm_id\":22", "\"last_bgm_id\":222", "swr_bgm_222"},
    {"HalfTranslated", "Tables/MissionMaster.table", "Name:zhtw", "Name:ja  ", "without Name:zhtw"},
    {"UncountedMission", "Tables/MissionMaster.table", "| 3    | 1 ", "| 17   | 1 ", "nobody counts this Type"},
    {"EndlessMission", "Tables/MissionMaster.table", "| 2099-12-31 23:59:59", "|", "EndAt"},
    {"UnknownReward", "Tables/MissionRewardMaster.table", "\"item_type\":1,", "\"item_type\":12,",
     "no items of type 12"},
    {"UnknownGoods", "Tables/ShopGoodsMaster.table", "| 6001 ", "| 6002 ", "6002"},
    {"OtherPrice", "Tables/StoreProductMaster.table", "| 3000  | 3000 ", "| 2900  | 3000 ", "the same price"},
    {"UnsaidByServer", "Terms/Server.terms", "SERVER-GIFT-WELCOME", "SERVER-GIFT-WELLCOME", "SERVER-GIFT-WELLCOME"},
    {"LevelOutOfReach", "Tables/SwordFalroLevelMaster.table", "| 900", "| 950", "multiple of the 100"},
    {"LevelWithoutRow", "Tables/SwordMaster.table", "| 99  ", "| 120 ", "no SwordLevelMaster.Type.Level 1 120"},
    {"IdLeftOut", "Tables/MissionRewardMaster.table", "\"item_id\":8,", "\"item_id\":0,", "item_id must name one"},
    {"TakenId", "Tables/TanzakuMaster.table", "2         | も", "1         | も", "a number of its own"},
    {"MiscountedMaps", "Tables/EpisodeMaster.table", "拂曉之世  | 4", "拂曉之世  | 5", "count the era's maps"},
    {"EventWithoutSetting", "Tables/EventMaster.table", ",\"term\":1", "", "need \"term\""},
    {"BadgeWithoutPicture", "Tables/WalkTitleMaster.table", "23      | 1 ", "24      | 1 ", "Badges/24.svg"},
    {"CostumeOfNobody", "Tables/CostumeItemMaster.table", "| 85", "| 88", "no warrior 88"},
    {"SharedPiece", "Tables/ArtifactMaster.table", "6015", "6011", "pieces of its own"},
    {"RoadToNowhere", "Boards/1-Daybreak.boards", "1-2-3-5-6", "1-2-3-5-16", "no square 16"},
    {"BoardWithoutSquares", "Boards/1-Daybreak.boards", "past 1 1",
     "past 9 1\n. . . . . . . . .\n. . . . . . . . .\n. . . . . . . . .\n"
     ". . . . . . . . .\n. . . . . . . . .\npast 1 1",
     "no squares"},
    {"SilentSound", "Sounds/SE/Furniture/Rocket.mp3.abc", "program 79", "program 78", "can't be heard"},
    {"OtherTempo", "Sounds/SE/Furniture/Rocket.mp3.abc", "^d'/e'/", "^d'/[Q:1/4=60]e'/", "keeps its tempo"},
    {"OtherMetre", "Resources/Sound/Select.abc", "A e z6 |", "A e z6 | [M:3/4] z12 |", "keeps its tempo"},
    {"LoudnessInWords", "Resources/Sound/Select.abc", "loudness -6", "loudness low", "no number"},
    {"NamelessPlace", "Town/Yoimachi.town", "鍛冶町 | Kaji-machi", "鍛冶町", "a name in ja, en and zhtw"},
    {"UndrawnLandmark", "Town/Yoimachi.town", "landmark Pagoda", "landmark Pagode", "no drawing Parts/Town/Pagode.svg"},
    {"UnknownScenery", "Boards/2-Tides.boards", "~ship", "~whale", "no scenery whale"},
};

// Serves both kinds of test: those by TEST_P run once for each slip, those by TEST_F run once and
// must not call GetParam.
class Packing : public testing::TestWithParam<Slip> {
protected:
    // The content and what was packed of it, as links that a new file replaces. As for an author who has changed one
    // file, nothing else needs to be drawn, checked or packed again.
    Packing()
    {
        // Links made by cp in another folder need absolute sources, which ProjectFolder gives, as
        // it starts from the path of the running program. The target must not exist yet, or cp
        // would put the copy one level deeper, inside it.
        for (const auto& [from, to] : {std::pair("Content", content), {"build/content", output}})
            Pack::RunCommand({"cp", "--recursive", "--symbolic-link", ProjectFolder() / from, to});
        // Removes only the link; the lock in build/content stays.
        std::filesystem::remove(output / "lock"); // others may pack at the same time
    }

    // Gives the exit code and what the program said, which the tests take apart as code and said.
    Pack::CommandResult pack() const { return Pack::RunCommand({BuildFolder() / "Pack", content, output}); }

    // Declared before the two paths, so it is constructed before they ask for the PersistentFolder
    // and destroyed after them.
    Stage stage;
    const std::filesystem::path content = PersistentFolder::Path() / "Content";
    const std::filesystem::path output = PersistentFolder::Path() / "packed";
};

TEST_P(Packing, StopsAtAMistakeWithItsFileAndLine)
{
    const Slip& slip = GetParam();
    std::string text = Files::ReadText(content / slip.file);
    const size_t place = text.find(slip.right);
    // Stops here, since replacing at npos would throw.
    ASSERT_NE(place, std::string::npos);
    const auto line = 1 + std::ranges::count(text.substr(0, place), '\n');
    // The replacement changes text itself and returns it, and the file written takes the place of
    // the link, not of the project's own file.
    Files::Write(content / slip.file, text.replace(place, slip.right.size(), slip.wrong));

    const auto [code, said] = pack();
    EXPECT_EQ(code, 1);
    // Looks for the file, line and colon anywhere in the output, so a longer path in front of them
    // does no harm.
    EXPECT_TRUE(said.contains(Format("{}:{}:", slip.file, line))) << said;
    EXPECT_TRUE(said.contains(slip.told)) << said;
}

TEST_F(Packing, NamesTheSwordThatLacksALine)
{
    const std::filesystem::path table = content / "Tables/VoiceMaster.table";
    std::string text = Files::ReadText(table);
    // The line end in the pattern ties it to the start of a row. It is not part of the row, so the
    // # goes one character further, right before 89.
    const size_t line = text.find("\n89 90 91    | 52 ");
    ASSERT_NE(line, std::string::npos);
    Files::Write(table, text.insert(line + 1, "#"));

    const auto [code, said] = pack();
    EXPECT_EQ(code, 1);
    EXPECT_TRUE(said.contains("Enrai (89) has no line of category 52")) << said;
}

// A power cut leaves such files: they have their names, and none of their bytes.
TEST_F(Packing, MakesEmptyFilesOfItsCacheAnew)
{
    const std::filesystem::path manifest = output / "static/android/MainManifest_Hash";
    // Read before anything is emptied, as the measure for the result.
    const std::string before = Files::ReadText(manifest);
    // Only these four folders are emptied, so the packer meets spoilt and whole files side by
    // side.
    for (const char* const folder : {"00", "40", "80", "c0"}) {
        for (const std::filesystem::path& file : Files::List(output / "checks" / folder))
            Files::Write(file, "");
    }

    const auto [code, said] = pack();
    EXPECT_EQ(code, 0) << said;
    // Success alone would not show that the empty files were noticed: the manifest must also come
    // out as it was.
    EXPECT_EQ(Files::ReadText(manifest), before);
}

TEST_F(Packing, TakesPaintingsAndRecordingsInPlaceOfWhatItWouldMake)
{
    // A picture that was packed earlier serves as the painting, so the test needs no file of its
    // own.
    const std::filesystem::path painting = output / "static/Pictures/MiniBanner/EventEnglish.png";
    const std::filesystem::path recording = PersistentFolder::Path() / "silence.ogg",
                                wave = recording.native() + ".raw";
    // Without a header, oggenc reads 16-bit samples: 44100 bytes are 11025 moments of two
    // channels, a quarter of a second at 44100 Hz.
    Files::Write(wave, std::string(44100, '\0'));
    ASSERT_EQ(Pack::RunCommand({"oggenc", "-Q", "-r", "-R", "44100", "-C", "2", "-o", recording, wave}).code, 0);

    // Holds the files by reference, so painting and recording must outlive the list.
    const struct {
        const std::filesystem::path& file;
        const char* written; // which it replaces; none of a warrior's pictures and lines has one
        const char* place;
        const char* bundle;
    } finished[] {
        {painting, "Assetbundle/Common/Adv/Bg/TextureSprite/Gate.svg",
         "Assetbundle/Common/Adv/Bg/TextureSprite/Gate.png", "adv-background-gate"},
        {recording, "Sounds/BGM/swr_bgm_001.abc", "Sounds/BGM/swr_bgm_001.ogg", "bgm-001"},
        {painting, nullptr, "Assetbundle/Common/Characters/Swords/000089/Common/Battle.png", "s-000089-common"},
        {recording, nullptr, "Sounds/Voices/000089/Home/calm.mp3.ogg", "voice-000089"},
    };
    for (const auto& [file, written, place, bundle] : finished) {
        // The written source has to go, because FindAssets refuses two files that make the same
        // asset. Where there is none, addCast leaves out its own asset as soon as a file has that
        // path.
        if (written)
            ASSERT_TRUE(std::filesystem::remove(content / written));
        Files::Write(content / place, Files::ReadText(file));
    }
    const auto [code, said] = pack();
    // Ends the test on failure, since the bundles read below would then prove nothing.
    ASSERT_EQ(code, 0) << said;
    for (const auto& [file, written, place, bundle] : finished) {
        const std::string packed = Files::ReadText(output / Format("static/android/{}.bundle", bundle));
        // The bytes must be in the bundle unchanged, which shows that the file was neither drawn
        // anew nor encoded again.
        EXPECT_TRUE(packed.contains(Files::ReadText(file))) << place;
    }
}

TEST_F(Packing, TakesANumberThatARowLeavesOutForZero)
{
    const std::filesystem::path table = content / "Tables/EventGimmickCardMaster.table";
    std::string text = Files::ReadText(table);
    // Finds the end of the line that names the columns. If Value3 is missing, the inner search
    // gives npos, the outer one then does too, and the check below stops the test.
    const size_t end = text.find('\n', text.find("| Value3"));
    ASSERT_NE(end, std::string::npos);
    // Adds a column to the heading only, so the rows below have no value for it.
    Files::Write(table, text.insert(end, " | ... | Value4"));

    const auto [code, said] = pack();
    EXPECT_EQ(code, 0) << said;
}

TEST_F(Packing, NamesTheTablesThatAWarriorLacks)
{
    // Both tables lose their row before the single run, because the message must name them
    // together.
    for (const char* const name : {"SwordCompositionMaster", "SwordEvolNormalMaster"}) {
        const std::filesystem::path table = content / Format("Tables/{}.table", name);
        std::string text = Files::ReadText(table);
        // The space after 5 keeps the search from stopping at a row such as 50.
        const size_t line = text.find("\n5 ");
        ASSERT_NE(line, std::string::npos);
        Files::Write(table, text.insert(line + 1, "#"));
    }
    const auto [code, said] = pack();
    EXPECT_EQ(code, 1);
    EXPECT_TRUE(said.contains("needs rows in SwordCompositionMaster SwordEvolNormalMaster")) << said;
}

TEST(RunCommand, LeavesWhatIsTypedToThePlayer)
{
    // A pipe plays the keyboard, with one typed letter waiting in it. Its writing end is closed,
    // so a cat that did read from it would come to an end and not hang.
    int typed[2];
    ASSERT_EQ(pipe(typed), 0);
    ASSERT_EQ(write(typed[1], "q", 1), 1);
    close(typed[1]);
    // Keeps the real standard input, which is put back below for the tests that follow.
    const int keyboard = dup(STDIN_FILENO);
    dup2(typed[0], STDIN_FILENO);
    // An EXPECT and not an ASSERT, so that standard input is restored even when this fails. An
    // empty output means that cat did not get the letter.
    EXPECT_EQ(Pack::RunCommand({"cat"}).output, "");
    dup2(keyboard, STDIN_FILENO);
    close(keyboard);
    close(typed[0]);
}

// With no prefix, the tests are called Packing.StopsAtAMistakeWithItsFileAndLine/ and the name of
// the slip, by which a single one can be chosen.
INSTANTIATE_TEST_SUITE_P(, Packing, testing::ValuesIn(SLIPS), [](const auto& info) { return info.param.name; });

}
}
