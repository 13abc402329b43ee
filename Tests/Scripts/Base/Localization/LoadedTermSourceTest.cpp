/*
 * Checks how CSV text becomes a term source: first by handing strings straight to FromCsv, then by
 * importing a file and an address through the resource manager. The direct tests compare KEY=VALUE
 * strings and so fix the order of the terms too. Imports are tasks and are awaited on the stage of
 * a TermShelf.
 */
#include "Engine/Data/CsvReader.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

std::vector<std::string> valuesOf(std::string_view inCsv, CsvHeaderMode inMode,
                                  const std::string& inLanguage = "English")
{
    std::vector<std::string> values;
    for (const Term& term : *LoadedTermSource::FromCsv("Terms", inCsv, inLanguage, inMode))
        values.push_back(term.LocalizeKey() + "=" + term.Value());
    return values;
}
using Values = std::vector<std::string>;

TEST(LoadedTermSource, ReadsTermFiles)
{
    const Engine::Stage stage;
    const auto noHeader = CsvHeaderMode::NoHeader;
    EXPECT_EQ(valuesOf("", noHeader), Values());
    // A blank line and a row without a key are skipped, while B, which has no comma, becomes a
    // term with an empty value. Inside quotes a comma and a line break belong to the value, and a
    // doubled quote stands for one.
    EXPECT_EQ(valuesOf("A,x\r\n\r\nB\n,lost\nC,\"a,\"\"b\nc\"\nD,one\\ntwo", noHeader),
              (Values {"A=x", "B=", "C=a,\"b\nc", "D=one\ntwo"}));

    // Names in the header are trimmed, so Japanese is found in spite of its spaces. Ignore drops
    // the header and takes the column after the key, hence j although English is asked for.
    const std::string_view table = "key, Japanese ,English\nA,j,e";
    EXPECT_EQ(valuesOf(table, CsvHeaderMode::LanguageName), Values {"A=e"});
    EXPECT_EQ(valuesOf(table, CsvHeaderMode::LanguageName, "Japanese"), Values {"A=j"});
    EXPECT_EQ(valuesOf(table, CsvHeaderMode::LanguageName, "German"), Values());
    EXPECT_EQ(valuesOf(table, CsvHeaderMode::Ignore), Values {"A=j"});
    EXPECT_EQ(valuesOf("key,en,zhtw\nA,e,t", CsvHeaderMode::LanguageCode, "Taiwanese"), Values {"A=t"});
    EXPECT_THROW(valuesOf("\n", CsvHeaderMode::Ignore), CsvError);
    EXPECT_THROW(valuesOf("A,1\nA,2", noHeader), std::invalid_argument);
}

TEST(LoadedTermSource, ABrokenLineIsReportedAndCostsNoOtherTerm)
{
    Engine::Stage stage;
    EXPECT_EQ(valuesOf("A,1\nB,2\"\nC,3\nD,\"4\nE,5", CsvHeaderMode::NoHeader), (Values {"A=1", "C=3", "E=5"}));
    stage.Frame();
    const std::vector<std::string> reports = stage.TakeReports();
    ASSERT_EQ(reports.size(), 2u);
    EXPECT_TRUE(reports[0].contains("Terms:2: ")) << reports[0];
    EXPECT_TRUE(reports[1].contains("Terms:4: ")) << reports[1];
}

TEST(LoadedTermSource, ImportsFilesFromTheDevice)
{
    TermShelf shelf;
    const std::string path = PersistentFolder::Path() / "Terms.csv";
    Files::Write(path, std::string_view("Key,English\nA,{t:2026-01-01|yyyy}"));
    TermSourceImportParameters parameters {TermSourceImportType::File, "Imported", "English", path,
                                           CsvHeaderMode::LanguageName};
    const auto source = shelf.stage.Await(Localization::ResourceManager().ImportTermSourceFromCSV(parameters));
    EXPECT_EQ(source->Name(), "Imported_en");
    EXPECT_EQ(source->GetTerm("A"), "{t:2026-01-01|yyyy}") << "tags of imported terms are left for later";
    // The file has no Japanese column. FromCsv gives an empty source in such a case, but an import
    // fails.
    parameters.language_name = "Japanese";
    EXPECT_THROW(shelf.stage.Await(Localization::ResourceManager().ImportTermSourceFromCSV(parameters)),
                 std::runtime_error);
}

TEST(LoadedTermSource, ImportsFilesFromTheNetwork)
{
    TermShelf shelf;
    const TestServer server([](const TestServer::Request& request) {
        return request.path == "/terms.csv" ? TestServer::Reply {"A,one\nB,two"} : TestServer::Reply {.status = 404};
    });
    TermSourceImportParameters parameters {TermSourceImportType::URL, "Imported", "English",
                                           "https://www.game.test/terms.csv", CsvHeaderMode::LanguageName};
    const auto source = shelf.stage.Await(Localization::ResourceManager().ImportTermSourceFromCSV(parameters));
    EXPECT_EQ(source->TermCount(), 2) << "there is no header, whatever the parameters say";
    parameters.resource_path = "https://www.game.test/others.csv";
    try {
        shelf.stage.Await(Localization::ResourceManager().ImportTermSourceFromCSV(parameters));
        ADD_FAILURE();
    } catch (const RequestException& failure) {
        // The code ends in the 404 that the server replies for an unknown path.
        EXPECT_EQ(failure.ErrorCode(), 400404);
    }
}

}
}
