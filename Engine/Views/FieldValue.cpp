/*
 * Turns the text of views and data files into typed values in memory, guided by the Type and Field
 * descriptions of a record. SetValue chooses by kind and comes back to itself for the elements of
 * lists and the fields of records, so these can be nested. FillParts deals with what the text left
 * out: it looks for objects and components named like the fields. Wrong text ends in a
 * runtime_error that names the field, while a part that can't be found is returned as a name, for
 * the caller to report.
 */
#include "Engine/Views/FieldValue.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Views/NamedColors.h"
#include "Engine/Views/Placement.h"
#include "Engine/Views/ViewText.h"

#include <numeric>

namespace Engine {

namespace {

[[noreturn]] void refuse(std::string_view inName, const std::string& inText, std::string_view inWanted)
{
    throw std::runtime_error(Format("{} takes {}, not \"{}\"", inName, inWanted, inText));
}

// Fields are spelt small in views, but the parts they stand for begin with a capital: "image"
// looks for "Image".
std::string capitalised(std::string_view inName)
{
    std::string name(inName);
    name[0] = char(std::toupper(uint8_t(name[0])));
    return name;
}

// "[a b]" without its brackets, when it has them.
std::string_view inside(std::string_view inText, char inOpen, char inClose)
{
    inText = Strings::Trim(inText);
    if (inText.size() >= 2 && inText.front() == inOpen && inText.back() == inClose)
        return inText.substr(1, inText.size() - 2);
    return inText;
}

// "atlas-Card[Gold]" is a sprite of that atlas.
std::optional<std::pair<std::string, std::string>> atlasAndSprites(const std::string& inText)
{
    const size_t bracket = inText.find('[');
    // A bracket at the very start is a plain list, not an atlas without a name.
    if (bracket == 0 || bracket == std::string::npos || !inText.ends_with(']'))
        return {};
    // In "atlas-Card[Gold]" the bracket is at 10 of 16 letters, so 4 letters from 11 on are the
    // sprite.
    return std::pair(inText.substr(0, bracket), inText.substr(bracket + 1, inText.size() - bracket - 2));
}

// An atlas that isn't found gives null like a missing asset, and SetValue reports both alike.
Object* findAsset(const ViewContext& inContext, const std::string& inText, const std::type_info& inWanted)
{
    const auto named = atlasAndSprites(inText);
    if (!named)
        return inContext.references.Find(inText, inWanted);
    const SpriteAtlas* const atlas = inContext.references.Get<SpriteAtlas>(named->first);
    return atlas ? atlas->Find(named->second) : nullptr;
}

// "[a b]", or several sprites of one atlas: "atlas-Card[Gold Silver]".
std::vector<std::string> entriesOf(const std::string& inText)
{
    const auto named = atlasAndSprites(inText);
    if (!named)
        return SplitViewValue(inside(inText, '[', ']'));
    std::vector<std::string> entries = SplitViewValue(named->second);
    // Every entry gets the atlas's name back, "atlas-Card[Gold]" and "atlas-Card[Silver]", so that
    // findAsset can treat it like a single sprite.
    for (std::string& entry : entries)
        entry = Format("{}[{}]", named->first, entry);
    return entries;
}

// Takes the object or the first of its components that is of that type.
bool take(const Type& inType, void* outRef, GameObject& inObject)
{
    // The setter says whether the object fits the reference's type. The object itself is tried
    // first, then its components in order until one is accepted.
    const auto set = [&](Object* object) { return inType.reference->set(outRef, object); };
    return set(&inObject) || std::ranges::any_of(inObject.Components(), set);
}

// "Row1/Clock" is a "Clock" anywhere below a "Row1".
GameObject* findAtAnyDepth(const GameObject& inAbove, std::string_view inPath)
{
    const size_t slash = inPath.find('/');
    // Only the first name is looked for here, the rest of the path below what was found. Without a
    // slash substr takes the whole path, and the search ends.
    GameObject* const found = inAbove.FindDeep(inPath.substr(0, slash));
    return found && slash != std::string_view::npos ? findAtAnyDepth(*found, inPath.substr(slash + 1)) : found;
}

// Looks from near to far, and the first hit wins: the root by its own name, a path from the view's
// own object, a path from the root, then any depth below the root. What is found must still fit
// the type; if it doesn't, the search isn't taken up again.
void setPart(const ViewContext& inContext, std::string_view inName, const Type& inType, void* outValue,
             const std::string& inText)
{
    if (!inContext.root)
        throw std::runtime_error(Format("{} names a part, which only views have", inName));
    GameObject* named = inContext.root->Name() == inText ? inContext.root : inContext.own->Find(inText);
    if (!named)
        named = inContext.root->Find(inText);
    if (!named)
        named = findAtAnyDepth(*inContext.root, inText);
    if (!named) // a template of its own: another view
        named = inContext.references.Get<GameObject>(inText);
    if (!named)
        throw std::runtime_error(Format("{}: there is no part and no view \"{}\"", inName, inText));
    if (!take(inType, outValue, *named))
        throw std::runtime_error(Format("{}: \"{}\" is of another type", inName, inText));
}

// "Popup.Close(now)" calls the method "Close" with the argument "now" on the object "Popup".
// Without a dot the root is meant. The target becomes the first component of that object that has
// such a method.
void setMethodCall(const ViewContext& inContext, std::string_view inName, MethodCall& outCall,
                   const std::string& inText)
{
    const size_t bracket = std::min(inText.find('('), inText.size());
    const std::string path = inText.substr(0, bracket);
    // Searched in the path alone, so a dot within the argument, as in "Wait(0.5)", doesn't split
    // the name.
    const size_t dot = path.rfind('.');
    outCall.method = dot == std::string::npos ? path : path.substr(dot + 1);
    if (bracket < inText.size())
        outCall.argument = inText.substr(bracket + 1, inText.rfind(')') - bracket - 1);
    const std::string target = dot == std::string::npos ? inContext.root->Name() : path.substr(0, dot);
    GameObject* const object = target == inContext.root->Name() ? inContext.root : inContext.root->FindDeep(target);
    if (object) {
        for (Component* component : object->Components()) {
            if (component->GetType().FindMethod(outCall.method)) {
                outCall.target = component;
                return;
            }
        }
    }
    throw std::runtime_error(Format("{}: nothing called \"{}\" has a method \"{}\"", inName, target, outCall.method));
}

// Fields that the text doesn't mention keep their values. Each part is split at its first "=", so
// a value may hold further ones, as a record within a record does.
void setRecord(const ViewContext& inContext, const Type& inType, void* outValue, const std::string& inText)
{
    for (const std::string& part : SplitViewValue(inside(inText, '{', '}'))) {
        const size_t equals = std::min(part.find('='), part.size());
        const std::string name = part.substr(0, equals);
        const Field* const field = FindViewField(inType.record(), name);
        if (!field)
            throw UnknownName(inType.record().name, name, ViewNamesOf(inType.record()));
        // A name without "=" passes an empty text on, which means yes for a bool. The min keeps
        // substr from starting behind the end, where it would throw.
        SetValue(inContext, name, field->type(), static_cast<std::byte*>(outValue) + field->offset,
                 part.substr(std::min(equals + 1, part.size())));
    }
}

template<class T>
void setNumber(std::string_view inName, void* outValue, const std::string& inText)
{
    const std::optional<T> number = ToNumber<T>(inText);
    if (!number)
        refuse(inName, inText, std::is_integral_v<T> ? "a whole number" : "a number");
    *static_cast<T*>(outValue) = *number;
}

void setEnum(std::string_view inName, const Type& inType, void* outValue, const std::string& inText)
{
    const std::span<const std::string_view> names = EnumNames(inType.names);
    const auto found = std::ranges::find(names, inText);
    // A name may be empty in the list, but can't be chosen: an empty text is refused, and the
    // message leaves such names out.
    if (found == names.end() || inText.empty()) {
        std::string known;
        for (const std::string_view name : names)
            known += Format("{}{}", known.empty() || name.empty() ? "" : ", ", name);
        refuse(inName, inText, known);
    }
    // The value is the position among the names, so the third name is stored as 2. Only as many
    // bytes are copied as the enum has, the low ones on a little-endian machine.
    const int64_t value = found - names.begin();
    std::memcpy(outValue, &value, inType.size);
}

// Takes "64x32" or "64, 32"; a comma anywhere makes it the separator. A single number stands for
// all, so "8" gives 8 and 8 for two.
void setVector(std::string_view inName, const Type& inType, void* outValue, const std::string& inText)
{
    auto* const numbers = static_cast<float*>(outValue);
    const size_t count = inType.size / sizeof(float);
    std::vector<std::string_view> parts = Strings::Split(inText, inText.find(',') == std::string::npos ? 'x' : ',');
    if (parts.size() == 1)
        parts.resize(count, parts.front());
    // Three numbers may be given as two: the loop then writes the first two, and the third keeps
    // its value.
    if (parts.size() != count && !(count == 3 && parts.size() == 2))
        refuse(inName, inText, Format("{} numbers", count));
    for (size_t i = 0; i < parts.size(); ++i) {
        const auto number = Strings::ToFloat(Strings::Trim(parts[i]));
        if (!number)
            refuse(inName, inText, Format("{} numbers", count));
        numbers[i] = *number;
    }
}

void setList(const ViewContext& inContext, std::string_view inName, const Type::Container& inType, void* outList,
             const std::vector<std::string>& inParts)
{
    // Must come first: it makes the elements that `at` then points into.
    inType.reset(outList, inParts.size());
    for (size_t i = 0; i < inParts.size(); ++i)
        SetValue(inContext, inName, *inType.element, inType.at(outList, i), inParts[i]);
}

// "Tabs": everything in an object of that name, or "Tab1", "Tab2" wherever they stand.
std::vector<GameObject*> partsOfList(const GameObject& inOwn, const std::string& inName)
{
    // A holder wins over numbered parts, and its children are taken whatever their names are.
    if (const GameObject* const holder = inOwn.FindDeep(inName))
        return holder->Children();
    std::string one = inName;
    // One ending at most is taken off: "TabList" and "Tabs" both become "Tab".
    for (const std::string_view ending : {"Array", "List", "s"}) {
        if (one.ends_with(ending)) {
            one.resize(one.size() - ending.size());
            break;
        }
    }
    std::vector<GameObject*> parts;
    inOwn.VisitTree([&](GameObject& object) {
        const std::string& name = object.Name();
        // "Tab1" belongs to the list, but "Tab" has no number and "TabBar" has none behind the
        // name.
        if (name.starts_with(one) && name.size() > one.size() && Strings::ToInteger(name.substr(one.size())))
            parts.push_back(&object);
    });
    return parts;
}

// How many letters have to be put in, taken out or exchanged.
size_t distanceBetween(std::string_view inFrom, std::string_view inTo)
{
    // row[i] is the distance from the letters read so far to the first i letters of inTo. At the
    // start nothing has been read, so it is i letters to put in.
    std::vector<size_t> row(inTo.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (const char letter : inFrom) {
        // One row is enough, since `diagonal` saves the value of the row before that is about to
        // be overwritten. From "colr" to "color" the last one comes out as 1.
        size_t diagonal = row[0]++;
        for (size_t i = 0; i < inTo.size(); ++i)
            diagonal =
                std::exchange(row[i + 1], std::min({row[i] + 1, row[i + 1] + 1, diagonal + (letter != inTo[i])}));
    }
    return row.back();
}

// What is wrong, if anything is.
std::optional<std::string> fillList(const GameObject& inOwn, const std::string& inName, const Type::Container& inType,
                                    void* outList)
{
    // Lists of numbers, texts or assets have no parts to look for and stay as they are.
    if (!inType.element->reference || !inType.element->reference->isPart)
        return {};
    const std::vector<GameObject*> parts = partsOfList(inOwn, inName);
    // Finding no parts isn't a mistake: the list is then simply empty.
    inType.reset(outList, parts.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        if (!take(*inType.element, inType.at(outList, i), *parts[i]))
            return Format("{} (\"{}\" is of another type)", inName, parts[i]->Name());
    }
    return {};
}

// A part of the right name but the wrong type doesn't end the search: the components beside this
// one are tried next.
bool findPart(const GameObject& inOwn, const std::string& inName, const Type& inType, const std::byte* inRecord,
              void* outRef)
{
    GameObject* const child = inOwn.FindDeep(inName);
    if (child && take(inType, outRef, *child))
        return true;
    // A neighbour on the same object: the animator that a popup plays, the image that a button colours.
    return std::ranges::any_of(inOwn.Components(), [&](Component* component) {
        // The component that is being filled is passed over, or a field of its own type would
        // refer to itself.
        return reinterpret_cast<std::byte*>(component) != inRecord && inType.reference->set(outRef, component);
    });
}

// Gives the name of what is missing, or nothing when the field is filled or may stay as it is.
// Values that are already there are kept: a list with elements isn't touched, nor is a reference
// that is set.
std::optional<std::string> fillField(const ViewContext& inContext, const std::string& inName, const Type& inType,
                                     const std::byte* inRecord, std::byte* outValue)
{
    // Nested records are searched for parts of their own, from the same object. A MethodCall is a
    // record too, but is set from text as a whole.
    if (inType.kind == Type::Kind::Record && &inType.record() != &MethodCall::Record())
        return FillParts(inContext, inType.record(), outValue, {});
    if (inType.kind == Type::Kind::List && inType.container->count(outValue) == 0)
        return fillList(*inContext.own, inName, *inType.container, outValue);
    const Type::Reference* const reference = inType.reference;
    // The order matters: findPart runs only for an unset part, and isOptional is asked last, so an
    // optional part is still looked for.
    if (!reference || !reference->isPart || reference->get(outValue)
        || findPart(*inContext.own, inName, inType, inRecord, outValue) || reference->isOptional)
        return {};
    return inName;
}

}

// The name that a view uses for a field: "m_playsAtOnce" becomes "playsAtOnce".
std::string ViewNameOf(const Field& inField)
{
    std::string name(inField.name.starts_with("m_") ? inField.name.substr(2) : inField.name);
    name[0] = char(std::tolower(uint8_t(name[0])));
    return name;
}

// Begins with the record itself and goes up through its parents, so its own field hides one of the
// same name above.
const Field* FindViewField(const RecordType& inRecord, std::string_view inName)
{
    for (const RecordType* record = &inRecord; record; record = record->parent) {
        if (const auto found = Find(record->fields, inName, ViewNameOf))
            return found;
    }
    return nullptr;
}

std::set<std::string> ViewNamesOf(const RecordType& inRecord)
{
    std::set<std::string> names;
    for (const RecordType* record = &inRecord; record; record = record->parent)
        std::ranges::transform(record->fields, std::inserter(names, names.end()), ViewNameOf);
    return names;
}

std::runtime_error UnknownName(std::string_view inOwner, std::string_view inName, const std::set<std::string>& inKnown)
{
    std::string text = Format("{} has no \"{}\"", inOwner, inName);
    if (inKnown.empty())
        return std::runtime_error(text);
    // The nearest name comes first in the message, as the likely slip of the pen, and the others
    // follow in the order of the set.
    const auto nearest =
        std::ranges::min_element(inKnown, {}, [&](const std::string& name) { return distanceBetween(inName, name); });
    text += ", but " + *nearest;
    for (const std::string& name : inKnown) {
        if (name != *nearest)
            text += ", " + name;
    }
    return std::runtime_error(text);
}

// Writes straight into memory, so outValue must point to a living object of just the type that
// inType describes. inName serves the messages.
void SetValue(const ViewContext& inContext, std::string_view inName, const Type& inType, void* outValue,
              const std::string& inText)
{
    switch (inType.kind) {
    case Type::Kind::Bool:
        // An empty text counts as yes, so a bare field name switches it on.
        if (inText != "yes" && inText != "no" && !inText.empty())
            refuse(inName, inText, "yes or no");
        *static_cast<bool*>(outValue) = inText != "no";
        break;
    case Type::Kind::Int:
        setNumber<int>(inName, outValue, inText);
        break;
    case Type::Kind::Long:
        setNumber<int64_t>(inName, outValue, inText);
        break;
    case Type::Kind::Float:
        setNumber<float>(inName, outValue, inText);
        break;
    case Type::Kind::Double:
        setNumber<double>(inName, outValue, inText);
        break;
    case Type::Kind::Text:
        *static_cast<std::string*>(outValue) = inText;
        break;
    case Type::Kind::Enum:
        setEnum(inName, inType, outValue, inText);
        break;
    case Type::Kind::Vector:
        setVector(inName, inType, outValue, inText);
        break;
    case Type::Kind::Color: {
        const auto color = NamedColors::Parse(inText, inContext.references);
        if (!color)
            refuse(inName, inText, "a colour (#rrggbb, or one of NamedColors)");
        *static_cast<Color*>(outValue) = *color;
        break;
    }
    case Type::Kind::Record:
        if (&inType.record() == &MethodCall::Record())
            setMethodCall(inContext, inName, *static_cast<MethodCall*>(outValue), inText);
        else
            setRecord(inContext, inType, outValue, inText);
        break;
    case Type::Kind::List:
        setList(inContext, inName, *inType.container, outValue, entriesOf(inText));
        break;
    case Type::Kind::Optional:
        // An optional is handled as a list of one, and its text isn't split at spaces.
        setList(inContext, inName, *inType.container, outValue, {inText});
        break;
    case Type::Kind::Object:
        if (inType.reference->isPart) {
            setPart(inContext, inName, inType, outValue, inText);
        } else if (Object* const asset = findAsset(inContext, inText, *inType.reference->target);
                   !asset || !inType.reference->set(outValue, asset)) {
            throw std::runtime_error(Format("{}: there is no asset \"{}\" of that type", inName, inText));
        }
        break;
    default:
        throw std::runtime_error(Format("{} is set by code only", inName));
    }
}

// Stops at the first part that is missing and returns its name, so fields after it stay unfilled.
// inIsSet holds names as views spell them; those fields are skipped, even if they are null.
std::optional<std::string> FillParts(const ViewContext& inContext, const RecordType& inRecord, std::byte* outRecord,
                                     const std::set<std::string, std::less<>>& inIsSet)
{
    for (const RecordType* record = &inRecord; record; record = record->parent) {
        for (const Field& field : record->fields) {
            const std::string name = ViewNameOf(field);
            if (inIsSet.contains(name))
                continue;
            // The offsets of inherited fields count from the same outRecord, as the parents'
            // fields lie within the one object.
            if (const auto missing =
                    fillField(inContext, capitalised(name), field.type(), outRecord, outRecord + field.offset))
                return missing;
        }
    }
    return {};
}

}
