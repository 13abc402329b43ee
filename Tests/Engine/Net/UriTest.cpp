/*
 * An address is split into its parts and written back in one normal form: scheme in lower case, a
 * path that is at least "/", characters outside ASCII as percent-escaped UTF-8, and an escape
 * already there, %41, as it was.
 */
#include "Engine/Net/Uri.h"

namespace Engine {
namespace {

TEST(Uri, TakesAnAddressApartAndPutsItTogether)
{
    const Uri uri("HTTP://me:pw@host.test:8080/a b/%41?q=1&r=ü#end");
    EXPECT_EQ(uri.scheme, "http");
    EXPECT_EQ(uri.host, "host.test");
    EXPECT_EQ(uri.port, 8080);
    EXPECT_EQ(uri.Text(), "http://me:pw@host.test:8080/a%20b/%41?q=1&r=%C3%BC#end");
    EXPECT_EQ(uri.TextWithoutPort(), "http://me:pw@host.test/a%20b/%41?q=1&r=%C3%BC#end");
    EXPECT_EQ(Uri("https://host").Text(), "https://host/");
    EXPECT_EQ(Uri("https://[::1]:44/x").port, 44);
    for (const char* text : {"", "/path", "host.test/x", "https://", "https://host:port/"})
        EXPECT_THROW(Uri {text}, std::invalid_argument) << text;
    EXPECT_EQ(Uri::Escape("12 3/ä~"), "12%203%2F%C3%A4~");
    EXPECT_EQ(Uri::Unescape("12%203%2f%zz%"), "12 3/%zz%");
}

}
}
