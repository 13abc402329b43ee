/*
 * Serves packed master tables whose yearly dates are moved on, so that what ends each year comes
 * round again. NameAt writes the time of the last end that has passed into the file's name; Get
 * reads it back from there and moves the dates to their next end after it. So the name changes
 * only when something has ended, and Get can keep the last file it built for each language.
 */
#include "Server/Core/MasterFiles.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/MasterTable/Castle/PushTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/LimitedExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Server/Core/Tables.h"

namespace LocalServer::MasterFiles {

namespace {

constexpr std::string_view EXTENSION = ".bin";
constexpr std::array YEARLY_TABLES {"SeasonMaster", "LimitedExchangeMaster", "PushTextMaster"};

int yearOf(std::string_view inTime) { return std::stoi(std::string(inTime.substr(0, 4))); }
Seconds timeInYear(int inYear, std::string_view inTime)
{
    return ParseTime(Format("{:04}{}", inYear, inTime.substr(4))).value_or(0);
}

// In which year something that ends each year does so next.
int yearOfNextEnd(std::string_view inEnd, Seconds inTime)
{
    // An end of 31 March gives 2026 when asked in February 2026 and 2027 when asked in May. At the
    // very second of the end it is already the next year.
    const int year = yearOf(TimeText(inTime));
    return timeInYear(year, inEnd) > inTime ? year : year + 1;
}

std::vector<size_t> findDates(std::string_view inRow)
{
    constexpr size_t LENGTH = std::size("2026-01-31 12:00:00") - 1;
    std::vector<size_t> places;
    for (size_t place = 1; place + LENGTH < inRow.size(); ++place) {
        if (inRow[place - 1] == '\'' && ParseTime(inRow.substr(place, LENGTH)))
            places.push_back(place);
    }
    return places;
}

// With the dates of its next end after that time.
std::string moved(std::string_view inRow, Seconds inTime)
{
    // The latest date counts as the row's end; texts of this fixed width sort like times. All
    // dates move by the same number of years, which keeps their distance: asked in May 2026,
    // 2025-12-20 to 2026-01-10 becomes 2026-12-20 to 2027-01-10.
    const std::vector<size_t> dates = findDates(inRow);
    std::string_view end;
    for (const size_t place : dates)
        end = std::max(end, inRow.substr(place, std::size("2026-01-31 12:00:00") - 1));
    const int years = end.empty() ? 0 : yearOfNextEnd(end, inTime) - yearOf(end);
    std::string row(inRow);
    for (const size_t place : dates)
        row.replace(place, 4, Format("{:04}", yearOf(inRow.substr(place)) + years));
    return row;
}

// The tables with the dates that hold after that time.
Bytes dated(BytesView inFile, Seconds inTime)
{
    JsonValue tables = Decode(inFile);
    const auto move = [=](std::string_view row) { return moved(row, inTime); };
    for (const char* const table : YEARLY_TABLES)
        tables.Set(table, Strings::Join(Strings::Split(tables[table].Text(), '\n'), "\n", move));
    const std::string key = MorvekConf::MasterDataKey();
    return Zlib::Deflate(Aes::Encrypt(Aes::Mode::Ecb, AsBytes(key), {}, AsBytes(tables.Write())));
}

}

std::string NameAt(Seconds inNow)
{
    std::vector<std::string_view> ends;
    for (const SeasonMaster& row : Tables::All<SeasonMaster>())
        ends.push_back(row.ExchangeEndAt);
    for (const LimitedExchangeMaster& row : Tables::All<LimitedExchangeMaster>())
        ends.push_back(row.CloseDateTime);
    // An empty EndAt is left out, as it has no year to read.
    for (const PushTextMaster& row : Tables::All<PushTextMaster>()) {
        if (!row.EndAt.empty())
            ends.push_back(row.EndAt);
    }
    std::string name = Files::ReadText(Folders::Get().content / "master_bin");
    const Seconds before = inNow - 1; // what ends in this very second is still open
    // When each end still falls in its own year, no date has to move and the file goes out as it
    // is.
    if (std::ranges::all_of(ends, [=](auto end) { return yearOfNextEnd(end, before) == yearOf(end); }))
        return name;
    Seconds last = 0;
    // The year before its next end is when each one last ended; the latest of these times is when
    // the tables last changed.
    for (const std::string_view end : ends)
        last = std::max(last, timeInYear(yearOfNextEnd(end, before) - 1, end));
    return name.insert(name.size() - EXTENSION.size(), Format("-{}", last));
}

Bytes Get(std::string_view inLanguageCode, const std::string& inName)
{
    const std::filesystem::path folder = Folders::Get().content / "static/d" / inLanguageCode;
    const size_t dash = inName.find('-');
    // The file on disk has no time in its name: what stands from the dash on is replaced by the
    // extension.
    const std::filesystem::path packed =
        folder / (dash == std::string::npos ? inName : inName.substr(0, dash) + std::string(EXTENSION));
    if (!Files::Exists(packed))
        return {};
    if (dash == std::string::npos || inName.starts_with("t_")) // texts have no dates
        return Files::Read(packed);
    // Whoever logs in before the next end asks for the same.
    struct Dated {
        std::string name;
        Bytes file;
    };
    static std::mutex s_mutex;
    static std::map<std::string, Dated, std::less<>> s_last; // by language
    // Held while the tables are built, so others who ask for the same file wait instead of
    // building it again.
    const std::scoped_lock lock(s_mutex);
    Dated& last = s_last[std::string(inLanguageCode)];
    if (last.name != inName) {
        // atoll gives 0 for a text without a number, and the upper bound keeps years at four
        // digits, which the replacing in moved counts on.
        const Seconds time = std::clamp<Seconds>(std::atoll(inName.c_str() + dash + 1), 0, 1000 * YEAR);
        last = {inName, dated(Files::Read(packed), time)};
    }
    return last.file;
}

JsonValue Decode(BytesView inFile)
{
    const std::string key = MorvekConf::MasterDataKey();
    return JsonValue::Parse(AsText(Aes::Decrypt(Aes::Mode::Ecb, AsBytes(key), {}, Zlib::Inflate(inFile))));
}

}
