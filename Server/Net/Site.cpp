#include "Server/Net/Site.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/MasterFiles.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

namespace {

constexpr std::string_view MANIFEST_HASH = "MainManifest_Hash";

bool isPlainName(std::string_view inPart)
{
    return !inPart.empty() && inPart.front() != '.' && std::ranges::all_of(inPart, [](char c) {
        return std::isalnum(uint8_t(c)) || std::string_view("_-.@").contains(c);
    });
}

// The names in a path; none at all when one of them could lead elsewhere.
std::vector<std::string_view> partsOf(const Request& inRequest)
{
    const auto parts = Strings::Split(std::string_view(inRequest.path).substr(1), '/');
    return std::ranges::all_of(parts, isPlainName) ? parts : std::vector<std::string_view>();
}

Response tablesOrTexts(std::string_view inLanguageCode, const std::string& inName)
{
    const Bytes file = MasterFiles::Get(inLanguageCode, inName);
    return file.empty() ? Response::NotFound()
                        : Response {.type = "application/octet-stream", .body = std::string(AsText(file))};
}

// Documents that are read at several addresses.
std::string_view documentOf(std::string_view inPage)
{
    if (inPage == "information/rule")
        return "notice/terms";
    // The game's accounts on other services: this machine has none of those.
    for (const std::string_view service : {"twitter/", "youtube/", "line/"}) {
        if (inPage.starts_with(service))
            return "information/accounts";
    }
    constexpr std::string_view CONSENT = "-consent";
    return inPage.ends_with(CONSENT) ? inPage.substr(0, inPage.size() - CONSENT.size()) : inPage;
}

// The game tells the player's language; for a browser that comes by itself, its own counts.
Language languageOf(const Request& inRequest)
{
    const std::string& id = inRequest.Query("lang_id");
    if (!id.empty())
        return LanguageOf(id);
    for (const std::string_view preferred : Strings::Split(inRequest.languages, ',')) {
        const std::string_view code = preferred.substr(std::min(preferred.find_first_not_of(' '), preferred.size()), 2);
        for (const Language language : LANGUAGES) {
            if (std::string_view(CodeOf(language)).starts_with(code) && !code.empty())
                return language;
        }
    }
    return Language::Japanese;
}

std::filesystem::path pages() { return Folders::Get().server / "Pages"; }

std::filesystem::path fileOf(Language inLanguage, const std::filesystem::path& inPage)
{
    std::filesystem::path file = pages() / CodeOf(inLanguage) / documentOf(inPage.native());
    return file += ".html";
}

std::string digestOfPictures()
{
    const std::filesystem::path folder = Folders::Get().content / "static/Pictures";
    std::set<std::string> pictures; // a folder's own order differs from disk to disk
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file())
            pictures.insert(entry.path().lexically_relative(folder).native() + Md5::HexOf(Files::Read(entry.path())));
    }
    std::string all;
    for (const std::string& picture : pictures)
        all += picture;
    return Md5::HexOf(AsBytes(all));
}

}

// "/sp/LANGUAGE/VERSION/asset/android/NAME" for bundles, "/d/LANGUAGE/NAME" for tables and texts,
// "/Pictures/FOLDER/NAME" for single pictures, "/shop/KIND/LANGUAGE/NAME" for those of the shop.
Response Site::Download(const Request& inRequest)
{
    const std::vector<std::string_view> parts = partsOf(inRequest);
    std::filesystem::path file = Folders::Get().content / "static";
    if (parts.size() == 6 && parts[0] == "sp" && parts[3] == "asset") // all phones read the same bundles
        file = file / (parts[4] == "ios" ? "android" : parts[4]) / parts[5];
    else if (parts.size() == 3 && parts[0] == "d")
        return tablesOrTexts(parts[1], std::string(parts[2]));
    else if (parts.size() == 3 && parts[0] == "Pictures")
        file = file / parts[0] / parts[1] / parts[2];
    else if (parts.size() == 4 && parts[0] == "shop" && parts[1] == "goods") // one for all languages and both sizes
        file = file / "Pictures/Shop/goods" / Strings::Replace(parts[3], "_l_", "_m_");
    else if (parts.size() == 4 && parts[0] == "shop")
        file = file / "Pictures/Shop" / parts[1] / parts[2] / parts[3];
    else
        return Response::NotFound();
    // The game remembers one hash for all languages: by this it learns that it needs another one's manifest.
    if (parts.back() == MANIFEST_HASH && Files::Exists(file))
        return {.type = "text/plain", .body = Files::ReadText(file) + '-' + std::string(parts[1])};
    return {.type = "application/octet-stream", .file = file};
}

// In the language that is asked for. Looks and drawings are shared by all, and the packer writes the licences.
Response Site::Page(const Request& inRequest)
{
    if (partsOf(inRequest).empty())
        return Response::NotFound();
    const std::filesystem::path path = inRequest.path.substr(1);
    const std::string extension = path.extension();
    const std::filesystem::path file = extension.empty() ? fileOf(languageOf(inRequest), path)
        : path == "licences.html"                        ? Folders::Get().content / path
                                                         : pages() / "shared" / path;
    const char* const type = extension == ".css" ? "text/css"
        : extension == ".js"                     ? "text/javascript"
        : extension == ".svg"                    ? "image/svg+xml"
                                                 : "text/html; charset=utf-8";
    return {.type = type, .file = file};
}

const std::string& Site::PicturesVersion()
{
    static const std::string VERSION = digestOfPictures();
    return VERSION;
}

Seconds Site::PageWrittenAt(Language inLanguage, const std::filesystem::path& inPage)
{
    const auto time =
        std::filesystem::file_time_type::clock::to_sys(std::filesystem::last_write_time(fileOf(inLanguage, inPage)));
    return std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count();
}

}
