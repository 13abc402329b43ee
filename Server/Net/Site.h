#pragma once

#include "Server/Core/Common.h"
#include "Server/Net/Request.h"

// What is the same for every player: the files that the game downloads, and the pages of its web site.
namespace LocalServer::Site {

// The addresses under which one server plays all its parts.
constexpr const char* WEB_ADDRESS = "https://www.morvek.test";
constexpr const char* STATIC_ADDRESS = "https://static.morvek.test";
constexpr const char* APPLICATION_ADDRESS = "https://app.morvek.test/";
constexpr const char* PAGE_HOSTS[] {"www.morvek.test", "app.morvek.test", "contact.morvek.test"};

constexpr const char* COPYRIGHT = "© Morvek";
constexpr int DOCUMENTS_VERSION = 3; // of the terms and the privacy policy: players agree to each new one

Response Download(const Request& inRequest);
Response Page(const Request& inRequest);

// Another one whenever a single picture has changed: phones keep these until they hear of it.
const std::string& PicturesVersion();
Seconds PageWrittenAt(Language inLanguage, const std::filesystem::path& inPage); // "notice/event"

}
