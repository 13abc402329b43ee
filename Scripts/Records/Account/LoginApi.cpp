/*
 * Reads a movie's number from its whole text: "12" gives 12, while "12a", an empty text or an
 * overflow throws.
 */
#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

int LoginStartApi::RMovie::No() const
{
    int number = 0;
    const char* const end = no.data() + no.size();
    const auto [stop, error] = std::from_chars(no.data(), end, number);
    if (error != std::errc() || stop != end)
        throw std::invalid_argument(Format("\"{}\" is no number of a movie", no));
    return number;
}

}
