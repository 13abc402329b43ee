/*
 * Turns a JsonValue tree, or an object in memory described by a Type, into JSON text. Both entry
 * points make a JsonWriter, walk the value recursively and take the text at the end. writeTree
 * asks the tree for its kinds, while writeValue switches on the type's kind and reads raw memory
 * through as; a JsonValue inside a record leads from the second walk into the first. The walkers
 * announce each element or key before its value, and from that the writer works out commas and
 * line breaks.
 */
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"

namespace Engine {

namespace {
// Puts commas, line breaks and indents where they belong; what is written says only what it is.
class JsonWriter {
public:
    explicit JsonWriter(bool inIsIndented) : m_isIndented(inIsIndented) { }

    void Open(char inBracket)
    {
        m_text += inBracket;
        ++m_depth;
        // From here on the flag speaks of the new container's contents; the container itself was
        // announced by the caller.
        m_isFirst = true;
    }
    void Close(char inBracket)
    {
        // Lowered before the line break, so that the bracket lines up with the line that opened
        // it.
        --m_depth;
        // Still first means that nothing was written inside, so an empty list stays "[]" even when
        // indented.
        if (!m_isFirst)
            breakLine();
        m_text += inBracket;
        // The outer container now holds at least this one, so its next element needs a comma. That
        // is why one flag does for all depths: in [[],1] the inner Close brings about the comma
        // before 1.
        m_isFirst = false;
    }
    void NextElement()
    {
        if (!m_isFirst)
            m_text += ',';
        m_isFirst = false;
        breakLine();
    }
    void Key(std::string_view inKey)
    {
        // The key takes the element's comma and line break, so the value must follow without a
        // NextElement of its own.
        NextElement();
        Text(inKey);
        m_text += m_isIndented ? ": " : ":";
    }
    void Plain(std::string_view inText) { m_text += inText; }
    // The shortest digits that read back as the same number.
    template<class T>
    void Number(T inNumber)
    {
        char digits[32];
        // to_chars writes no terminating zero, so its end pointer bounds the text. The longest
        // double takes 24 places. A float is written as a float: 0.1f gives 0.1 and not the longer
        // digits of its double.
        const char* end = std::to_chars(digits, std::end(digits), inNumber).ptr;
        // JSON knows neither infinity nor NaN.
        Plain(std::isfinite(double(inNumber)) ? std::string_view(digits, end) : "null");
    }
    void Text(std::string_view inText);
    // Leaves the writer without its text, so this has to be the last call.
    std::string Take() { return std::move(m_text); }

private:
    void breakLine()
    {
        if (m_isIndented)
            m_text.append("\n").append(m_depth * 4, ' ');
    }

    std::string m_text;
    size_t m_depth = 0;
    bool m_isFirst = true;
    bool m_isIndented;
};

void JsonWriter::Text(std::string_view inText)
{
    // The two strings run in parallel: a line feed at place 4 here finds the n at place 4 of
    // LETTERS. Whoever adds to one must add to the other at the same place.
    static constexpr std::string_view ESCAPED = "\"\\\b\f\n\r\t";
    static constexpr std::string_view LETTERS = "\"\\bfnrt";
    m_text += '"';
    // Bytes from 0x80 on, the parts of longer UTF-8 characters, pass unchanged. The unsigned cast
    // keeps them from looking smaller than 0x20 where char is signed.
    for (const char letter : inText) {
        if (const size_t place = ESCAPED.find(letter); place != ESCAPED.npos)
            m_text.append({'\\', LETTERS[place]});
        else if (static_cast<unsigned char>(letter) < 0x20)
            m_text += Format("\\u{:04x}", int(letter));
        else
            m_text += letter;
    }
    m_text += '"';
}

// Infinity and NaN become null here, as in JsonWriter::Number, because ToText would spell them
// out. The recursion goes as deep as the tree is nested.
void writeTree(JsonWriter& inWriter, const JsonValue& inValue)
{
    if (inValue.IsList()) {
        inWriter.Open('[');
        for (const JsonValue& element : inValue.Elements()) {
            inWriter.NextElement();
            writeTree(inWriter, element);
        }
        inWriter.Close(']');
    } else if (inValue.IsObject()) {
        inWriter.Open('{');
        for (const auto& [key, value] : inValue.Entries()) {
            inWriter.Key(key);
            writeTree(inWriter, value);
        }
        inWriter.Close('}');
    } else if (inValue.IsText())
        inWriter.Text(inValue.Text());
    else if (inValue.IsNull() || (inValue.IsNumber() && !std::isfinite(inValue.Double())))
        inWriter.Plain("null");
    else
        inWriter.Plain(inValue.ToText());
}

// Nothing is checked: T must be the type that really lies at the address, which here rests on the
// Type being the right one.
template<class T>
const T& as(const void* inValue)
{
    return *static_cast<const T*>(inValue);
}

void writeValue(JsonWriter& inWriter, const Type& inType, const void* inValue);

// Writes no brackets; the caller sets them around the fields.
void writeFields(JsonWriter& inWriter, const RecordType& inType, const void* inRecord)
{
    for (const Field& field : inType.fields) {
        inWriter.Key(field.name);
        writeValue(inWriter, field.type(), static_cast<const std::byte*>(inRecord) + field.offset);
    }
}

void writeElements(JsonWriter& inWriter, const Type& inType, const void* inContainer)
{
    const bool isMap = inType.kind == Type::Kind::Map;
    inWriter.Open(isMap ? '{' : '[');
    for (size_t index = 0; index < inType.container->count(inContainer); ++index) {
        if (isMap)
            inWriter.Key(inType.container->keyAt(inContainer, index));
        else
            inWriter.NextElement();
        // at wants a mutable pointer, but the element it finds is only read.
        writeValue(inWriter, *inType.container->element, inType.container->at(const_cast<void*>(inContainer), index));
    }
    inWriter.Close(isMap ? '}' : ']');
}

// An enum is read in its own size, since more bytes would take in whatever lies next to it. The
// bits count as signed: a single byte 0xFF gives -1.
int64_t enumValue(const void* inValue, size_t inSize)
{
    switch (inSize) {
    case 1:
        return as<int8_t>(inValue);
    case 2:
        return as<int16_t>(inValue);
    case 4:
        return as<int32_t>(inValue);
    default:
        return as<int64_t>(inValue);
    }
}

void writeValue(JsonWriter& inWriter, const Type& inType, const void* inValue)
{
    switch (inType.kind) {
    case Type::Kind::Bool:
        return inWriter.Plain(as<bool>(inValue) ? "true" : "false");
    case Type::Kind::Int:
        return inWriter.Number(as<int>(inValue));
    case Type::Kind::Long:
        return inWriter.Number(as<int64_t>(inValue));
    case Type::Kind::ULong:
        return inWriter.Number(as<uint64_t>(inValue));
    case Type::Kind::Float:
        return inWriter.Number(as<float>(inValue));
    case Type::Kind::Double:
        return inWriter.Number(as<double>(inValue));
    case Type::Kind::Text:
        return inWriter.Text(as<std::string>(inValue));
    case Type::Kind::Enum:
        return inWriter.Number(enumValue(inValue, inType.size));
    case Type::Kind::Record:
        inWriter.Open('{');
        writeFields(inWriter, inType.record(), inValue);
        return inWriter.Close('}');
    case Type::Kind::List:
    case Type::Kind::Map:
        return writeElements(inWriter, inType, inValue);
    case Type::Kind::Optional:
        // A field's key is written by now, so an empty optional shows up as null instead of being
        // left out. A full one is written as its bare value.
        if (inType.container->count(inValue) == 0)
            return inWriter.Plain("null");
        return writeValue(inWriter, *inType.container->element, inType.container->at(const_cast<void*>(inValue), 0));
    case Type::Kind::Json:
        return writeTree(inWriter, as<JsonValue>(inValue));
    default:
        throw std::logic_error("A field of this type can't be written as JSON");
    }
}
}

std::string JsonValue::Write(bool inIsIndented) const
{
    JsonWriter writer(inIsIndented);
    writeTree(writer, *this);
    return writer.Take();
}

// inValue must point to an object of just the type that inType describes.
std::string Json::WriteFrom(const Type& inType, const void* inValue, bool inIsIndented)
{
    JsonWriter writer(inIsIndented);
    writeValue(writer, inType, inValue);
    return writer.Take();
}

}
