#pragma once

#include "Engine/Core/Type.h"

namespace Engine {

// Thrown for a text that is no JSON or no record, and for a map from numbers whose key is none.
struct JsonException : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A free tree of JSON, for what no record describes. Reading past its edge gives an empty value, so that
//     reply["party"]["1"]["slot"][0].Int()
// is 0 when anything on the way is missing.
class JsonValue {
public:
    using List = std::vector<JsonValue>;
    using Member = std::pair<std::string, JsonValue>;
    using Members = std::vector<Member>;

    static JsonValue Parse(std::string_view inText);
    static std::optional<JsonValue> TryParse(std::string_view inText);

    JsonValue();
    JsonValue(bool inValue);
    JsonValue(int inValue);
    JsonValue(int64_t inValue);
    JsonValue(uint64_t inValue);
    JsonValue(double inValue);
    JsonValue(std::string inValue);
    JsonValue(std::string_view inValue);
    JsonValue(const char* inValue);
    explicit JsonValue(List inElements);
    explicit JsonValue(Members inMembers);
    JsonValue(const JsonValue& inOther);
    JsonValue(JsonValue&& inOther) noexcept;
    JsonValue& operator=(const JsonValue& inOther);
    JsonValue& operator=(JsonValue&& inOther) noexcept;
    ~JsonValue();

    bool IsNull() const;
    bool IsFlag() const;
    bool IsNumber() const;
    bool IsText() const;
    bool IsList() const;
    bool IsObject() const;

    // The value where it fits; a text of digits fits a number. Otherwise the fallback.
    bool Flag(bool inFallback = false) const;
    int Int(int inFallback = 0) const;
    int64_t Long(int64_t inFallback = 0) const;
    uint64_t ULong(uint64_t inFallback = 0) const;
    float Float(float inFallback = 0) const;
    double Double(double inFallback = 0) const;
    const std::string& Text() const; // empty when the value is no text
    std::string ToText() const;      // the text itself; of everything else how JSON writes it; of null nothing

    // Elements of a list and members of an object, in their order.
    size_t Count() const;
    const JsonValue& operator[](size_t inIndex) const;
    const JsonValue& operator[](int inIndex) const { return (*this)[size_t(inIndex)]; }
    const JsonValue& operator[](std::string_view inKey) const;
    const JsonValue& operator[](const char* inKey) const { return (*this)[std::string_view(inKey)]; }
    bool Contains(std::string_view inKey) const;
    const List& Elements() const;
    const Members& Entries() const;

    // An empty value becomes the list or the object that it is used as.
    JsonValue& Add(JsonValue inValue);
    JsonValue& Set(std::string_view inKey, JsonValue inValue);
    void Remove(std::string_view inKey);

    std::string Write(bool inIsIndented = false) const;
    // A record, or a list or a map of them, as Json::Read makes it of this value's text.
    template<class T>
    T To() const
    {
        T record {};
        readInto(TypeOf<T>(), &record);
        return record;
    }

private:
    void readInto(const Type& inType, void* outValue) const;

    std::variant<std::monostate, bool, int64_t, uint64_t, double, std::string, List, Members> m_value;
};

template<>
struct TypeMaking::Maker<JsonValue> : TypeMaking::PlainMaker<JsonValue, Type::Kind::Json> { };

}
