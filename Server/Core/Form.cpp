/*
 * Reads the fields of a request as checked values. The readers fetch their field through ask,
 * which first tells the listener, if one is set, the path, the name and the expected kind; Has
 * goes round it. A missing field and an empty one look alike to them, because raw gives an empty
 * text for both.
 */
#include "Server/Core/Form.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Strings.h"

namespace LocalServer {

namespace {
Form::Listener s_onAsked = nullptr;
}

void Form::SetOnAsked(Listener inListener) { s_onAsked = inListener; }

const std::string& Form::raw(std::string_view inName) const
{
    // Static, because a reference to it is returned.
    static const std::string NOTHING;
    const auto found = Find(m_fields, inName);
    return found ? *found : NOTHING;
}

const std::string& Form::ask(std::string_view inName, std::string_view inKind) const
{
    if (s_onAsked)
        s_onAsked(m_path, inName, inKind);
    return raw(inName);
}

bool Form::Has(std::string_view inName) const { return !raw(inName).empty(); }

int Form::Int(std::string_view inName, int inLeast, int inMost) const
{
    const std::optional<int> number = ParseInt(ask(inName, "number"));
    if (!number || *number < inLeast || *number > inMost)
        throw Refusal(Format("{} is no number from {} to {}", inName, inLeast, inMost));
    return *number;
}

int Form::IntOr(std::string_view inName, int inFallback) const
{
    // Only an empty field falls back; one that holds something other than an int is refused by
    // Int.
    return ask(inName, "number").empty() ? inFallback : Int(inName, INT_MIN);
}

double Form::Number(std::string_view inName) const
{
    const std::optional<double> number = ToNumber<double>(ask(inName, "fraction"));
    Require(number && std::isfinite(*number), Format("{} is no number", inName));
    return *number;
}

bool Form::Flag(std::string_view inName) const
{
    const std::string& text = ask(inName, "bool");
    return text == "1" || strcasecmp(text.c_str(), "true") == 0;
}

std::vector<int> Form::Ints(std::string_view inName) const
{
    const std::string& text = ask(inName, "list of number");
    std::vector<int> numbers;
    if (text.empty())
        return numbers;
    for (const std::string_view part : Strings::Split(text, ',')) {
        const std::optional<int> number = ParseInt(part);
        Require(number.has_value(), Format("{} is no list of numbers", inName));
        numbers.push_back(*number);
    }
    return numbers;
}

std::vector<int> Form::DistinctInts(std::string_view inName) const
{
    const std::vector<int> numbers = Ints(inName);
    // A set drops repeats: 3,5,3 has three numbers but a set of two, and is refused.
    Require(std::set(numbers.begin(), numbers.end()).size() == numbers.size(), Format("{} repeats a number", inName));
    return numbers;
}

const std::string& Form::Text(std::string_view inName, size_t inLongest) const
{
    const std::string& text = ask(inName, "text");
    const std::u32string characters = Strings::ToCharacters(text);
    const auto isNoCharacter = [](char32_t c) { return c == 0 || (c >= 0xd800 && c < 0xe000) || c > 0x10ffff; };
    // The text has to come back unchanged from decoding and encoding; zero, surrogates and numbers
    // above 0x10ffff are refused besides.
    Require(Strings::FromCharacters(characters) == text && std::ranges::none_of(characters, isNoCharacter),
            Format("{} is no UTF-8", inName));
    // Counts characters, not bytes: é is one, though it takes two bytes.
    Require(characters.size() <= inLongest, Format("{} is too long", inName));
    return text;
}

}
