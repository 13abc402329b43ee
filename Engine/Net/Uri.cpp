/*
 * Takes an absolute address apart, escapes what may not stand in it, and writes it together again.
 * The constructor cuts from the end towards the front, as each mark only has its meaning once the
 * parts behind it are gone. Escapes that are there already stay, so reading and writing don't
 * escape twice. Escape and Unescape are for single values and work apart from that.
 */
#include "Engine/Net/Uri.h"

namespace Engine {

namespace {

constexpr std::string_view UNRESERVED = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
constexpr std::string_view RESERVED = ":/?#[]@!$&'()*+,;=";

// What "%2F" stands for, if that is there.
std::optional<char> escapedAt(std::string_view inText, size_t inAt)
{
    // Both digits have to be there: "%2" at the end of the text is no escape.
    if (inText[inAt] != '%' || inAt + 2 >= inText.size())
        return {};
    const char* const digits = &inText[inAt + 1];
    uint8_t value = 0;
    const auto [end, error] = std::from_chars(digits, digits + 2, value, 16);
    // In "%2G" the number ends after one digit, so the end has to be checked as well as the error.
    return error == std::errc() && end == digits + 2 ? std::optional(char(value)) : std::nullopt;
}

void appendEscaped(std::string& outText, char inCharacter)
{
    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    outText += '%';
    // "/" is 47, so the halves are 2 and 15 and give "%2F". Without the cast a negative char would
    // reach outside the digits.
    outText += DIGITS[uint8_t(inCharacter) >> 4];
    outText += DIGITS[uint8_t(inCharacter) & 15];
}

// Leaves alone what may stand in an address, escapes that are there already too.
std::string escapeForeign(std::string_view inText)
{
    std::string text;
    for (size_t i = 0; i < inText.size(); ++i) {
        const char c = inText[i];
        // A percent sign stays only before two hex digits: "a b%20c%" becomes "a%20b%20c%25".
        if (UNRESERVED.contains(c) || RESERVED.contains(c) || escapedAt(inText, i))
            text += c;
        else
            appendEscaped(text, c);
    }
    return text;
}

// Cuts the text at the mark and returns what followed it.
std::string_view cutAt(std::string_view& ioText, char inMark)
{
    const size_t at = ioText.find(inMark);
    // Without the mark the text stays whole. An empty rest looks the same, so a bare "?" at the
    // end is lost when the address is written.
    if (at == std::string_view::npos)
        return {};
    const std::string_view rest = ioText.substr(at + 1);
    ioText = ioText.substr(0, at);
    return rest;
}

// Cuts off what follows the host. 0: no port.
int cutPort(std::string_view& ioPlace)
{
    const size_t colon = ioPlace.rfind(':');
    // A colon with a bracket behind it belongs to an IPv6 address: "[::1]" has no port, "[::1]:80"
    // has 80.
    if (colon == std::string_view::npos || ioPlace.find(']', colon) != std::string_view::npos)
        return 0;
    const std::string_view digits = ioPlace.substr(colon + 1);
    ioPlace = ioPlace.substr(0, colon);
    if (digits.empty())
        return 0;
    int port = 0;
    const auto [end, failure] = std::from_chars(digits.data(), digits.data() + digits.size(), port);
    // Refuses "80x", where the number ends early, and numbers too large for an int, which
    // from_chars reports as a failure.
    if (failure != std::errc() || end != digits.data() + digits.size() || port < 0 || port > 65535)
        throw std::invalid_argument("The address has no valid port");
    return port;
}

std::string write(const Uri& inUri, const std::string& inHost)
{
    std::string text = inUri.scheme + "://";
    if (!inUri.userInfo.empty())
        text += inUri.userInfo + "@";
    text += inHost + inUri.path;
    if (!inUri.query.empty())
        text += "?" + inUri.query;
    if (!inUri.fragment.empty())
        text += "#" + inUri.fragment;
    return text;
}

}

Uri::Uri(std::string_view inText)
{
    const size_t schemeEnd = inText.find("://");
    if (schemeEnd == std::string_view::npos || schemeEnd == 0)
        throw std::invalid_argument("The address is not absolute");
    scheme = inText.substr(0, schemeEnd);
    // tolower must not be given a negative value, hence the cast.
    std::ranges::transform(scheme, scheme.begin(), [](char c) { return char(std::tolower(uint8_t(c))); });

    std::string_view rest = inText.substr(schemeEnd + 3);
    // The fragment goes first, since a "?" after the "#" belongs to it. The query goes before the
    // path is looked for, since it may hold a "/".
    fragment = escapeForeign(cutAt(rest, '#'));
    query = escapeForeign(cutAt(rest, '?'));
    // Without a slash this is the length of the rest, so all of it is the place and the path
    // becomes "/".
    const size_t pathStart = std::min(rest.find('/'), rest.size());
    path = pathStart < rest.size() ? escapeForeign(rest.substr(pathStart)) : "/";

    std::string_view place = rest.substr(0, pathStart);
    // The last "@" counts, so an earlier one stays part of the user info. This comes before the
    // port, because in "user:word@host" the colon doesn't start one.
    if (const size_t at = place.rfind('@'); at != std::string_view::npos) {
        userInfo = escapeForeign(place.substr(0, at));
        place.remove_prefix(at + 1);
    }
    port = cutPort(place);
    host = escapeForeign(place);
    if (host.empty())
        throw std::invalid_argument("The address has no host");
}

std::string Uri::Text() const { return write(*this, port == 0 ? host : Format("{}:{}", host, port)); }
std::string Uri::TextWithoutPort() const { return write(*this, host); }

std::string Uri::Escape(std::string_view inText)
{
    std::string text;
    for (const char c : inText) {
        // Escapes reserved characters and percent signs too, so a value can't end the part it is
        // put into: "a&b" becomes "a%26b".
        if (UNRESERVED.contains(c))
            text += c;
        else
            appendEscaped(text, c);
    }
    return text;
}

std::string Uri::Unescape(std::string_view inText)
{
    std::string text;
    for (size_t i = 0; i < inText.size(); ++i) {
        // A broken escape stays as it is, and so does a plus sign. After a whole one the two
        // digits are skipped.
        const std::optional<char> escaped = escapedAt(inText, i);
        text += escaped.value_or(inText[i]);
        if (escaped)
            i += 2;
    }
    return text;
}

}
