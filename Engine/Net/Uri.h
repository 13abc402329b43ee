#pragma once

namespace Engine {

// An absolute address in its parts, each as it stands in the address: escaped.
struct Uri {
    std::string scheme;
    std::string userInfo;
    std::string host;
    int port = 0; // 0: the scheme's own
    std::string path;
    std::string query;    // without "?"
    std::string fragment; // without "#"

    Uri() = default;
    // Escapes what may not stand in an address. A text without scheme and host is an invalid_argument.
    explicit Uri(std::string_view inText);

    std::string Text() const;
    std::string TextWithoutPort() const;

    // As data within an address: everything but letters, digits and "-._~" becomes %XX.
    static std::string Escape(std::string_view inText);
    static std::string Unescape(std::string_view inText);
};

}
