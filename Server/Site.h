#pragma once

#include "Server/Http.h"

namespace LocalServer {

// How the game numbers the languages beside Japanese: "lang_id".
constexpr const char* ENGLISH = "2";
constexpr const char* CHINESE = "3";

// What is the same for every player: the files that the game downloads, and the pages of its web site.
class Site {
public:
    Site(std::filesystem::path inContent, std::filesystem::path inPages);

    Reply Download(const Request& inRequest) const;
    Reply Page(const Request& inRequest) const;

private:
    std::filesystem::path m_content;
    std::filesystem::path m_pages;
};

}
