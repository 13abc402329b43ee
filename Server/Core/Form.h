#pragma once

#include "Server/Core/Common.h"

namespace LocalServer {

// The fields of a request. Each reader refuses the request when its field is missing or isn't what it asks for.
class Form {
public:
    using Fields = std::map<std::string, std::string, std::less<>>;

    explicit Form(const Fields& inFields, std::string inPath = {}) : m_fields(inFields), m_path(std::move(inPath)) { }

    // Told of each field that a path asks for, whether it has come or not, and what it has to be.
    using Listener = void (*)(std::string_view inPath, std::string_view inName, std::string_view inKind);
    static void SetOnAsked(Listener inListener);

    bool Has(std::string_view inName) const; // and it is not empty
    int Int(std::string_view inName, int inLeast = 0, int inMost = std::numeric_limits<int>::max()) const;
    int IntOr(std::string_view inName, int inFallback) const;
    double Number(std::string_view inName) const;                 // decimal, such as 35.6812
    bool Flag(std::string_view inName) const;                     // "1" or "true" in any case; a missing one is false
    std::vector<int> Ints(std::string_view inName) const;         // "3,5,8"; a missing one is an empty list
    std::vector<int> DistinctInts(std::string_view inName) const; // the same, for what must not be spent twice
    // Valid UTF-8 of at most so many characters; a missing one is empty.
    const std::string& Text(std::string_view inName, size_t inLongest = 256) const;

private:
    const std::string& raw(std::string_view inName) const;
    const std::string& ask(std::string_view inName, std::string_view inKind) const;

    const Fields& m_fields;
    std::string m_path;
};

}
