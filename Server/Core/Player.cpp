/*
 * Holds a player's records in three layers: values that were asked for, texts overwritten during
 * the request, and texts as loaded. A lookup takes the first layer that has the name, so a write
 * must leave the newest state in the highest one. Records are read on first use, and Changes
 * compares them with the loaded texts to find what to save.
 */
#include "Server/Core/Player.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

// Built on the first call, because keep runs while the statics of other files are still being set
// up, in no fixed order.
static std::map<std::string_view, const Type*>& keptRecords()
{
    static std::map<std::string_view, const Type*> s_records;
    return s_records;
}

const std::map<std::string_view, const Type*>& Player::KeptRecords() { return keptRecords(); }

const Type& Player::keep(const Type& inType)
{
    // Two features that chose one name would overwrite each other.
    if (keptRecords().try_emplace(inType.record().name, &inType).first->second != &inType)
        throw std::logic_error(Format("Two records of a player are called {}", inType.record().name));
    return inType;
}

void* Player::get(const Type& inType, std::shared_ptr<void> (*inMake)())
{
    const std::string_view name = inType.record().name;
    if (const auto known = Find(m_records, name))
        return known->value.get();
    const std::shared_ptr<void> value = inMake();
    Json::ReadInto(textOf(name), inType, value.get());
    m_records.emplace(name, Record {&inType, value});
    return value.get();
}

std::string Player::textOf(std::string_view inRecordName) const
{
    if (const auto record = Find(m_records, inRecordName))
        return Json::WriteFrom(*record->type, record->value.get(), false);
    for (const Texts* texts : {&m_overwritten, &m_saved}) {
        if (const auto text = Find(*texts, inRecordName))
            return *text;
    }
    return "{}";
}

void Player::Overwrite(const std::string& inRecordName, std::string_view inFields)
{
    const auto type = Find(keptRecords(), inRecordName);
    if (!type)
        throw std::invalid_argument(Format("nobody keeps a record \"{}\"", inRecordName));
    JsonValue record = JsonValue::Parse(textOf(inRecordName));
    const JsonValue fields = JsonValue::Parse(inFields);
    for (const auto& [name, value] : fields.Entries()) {
        if (!(*type)->record().Find(name))
            throw std::invalid_argument(Format("{} has no field \"{}\"", inRecordName, name));
        record.Set(name, value);
    }
    // Drops the live value, whose changes textOf has already put into the text above; it would
    // hide the new text from later lookups.
    m_records.erase(inRecordName);
    m_overwritten[inRecordName] = record.Write();
}

Player::Texts Player::Changes() const
{
    Texts changes = m_overwritten;
    for (const auto& [name, record] : m_records) {
        std::string text = textOf(name);
        const auto saved = Find(m_saved, name);
        // An overwritten record is stored again even if it equals the saved text: with 1 saved, 2
        // overwritten and the value then set back to 1, the 2 would otherwise stay in the changes.
        if (!saved || *saved != text || changes.contains(name))
            changes[name] = std::move(text);
    }
    return changes;
}

// Only loaded texts count: a record made during this request doesn't make a castle yet.
bool Player::HasCastle() const { return !m_saved.empty(); }

void Player::Erase()
{
    m_saved.clear();
    m_overwritten.clear();
    m_records.clear();
    m_isErased = true;
}

Language Player::GetLanguage() const { return Get<Session>().language; }

std::string Player::Text(std::string_view inKey) const { return Tables::Text(inKey, GetLanguage()); }

}
