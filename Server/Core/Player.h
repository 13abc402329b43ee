#pragma once

#include "Server/Core/Chance.h"

namespace LocalServer {

// One player for the length of one request. All that is known of a player is records, each kept under the name of its
// type; a feature declares its own, and finds it as it left it:
//     struct LoginStamps {
//         int last_day = 0;
//         RECORD(LoginStamps, last_day)
//     };
//     player.Get<LoginStamps>().last_day = DayOf(player.Now());
// Whatever has changed is saved when the request ends, unless it is refused. A field that is added later has its
// default in older castles; renaming a record or a field forgets what it held.
class Player {
public:
    using Texts = std::map<std::string, std::string, std::less<>>; // JSON, by the name of the record

    Player(int inId, Seconds inNow, Texts inSaved = {}) : m_id(inId), m_now(inNow), m_saved(std::move(inSaved)) { }

    int Id() const { return m_id; }
    Seconds Now() const { return m_now; } // stands still during a request

    template<class State>
    State& Get()
    {
        return *static_cast<State*>(
            get(KEPT<State>, [] -> std::shared_ptr<void> { return std::make_shared<State>(); }));
    }
    template<class State>
    const State& Get() const
    {
        return const_cast<Player*>(this)->Get<State>(); // the first look reads it, and changes nothing
    }
    Chance& Luck() { return Get<Chance>(); }

    // Of the last login.
    Language GetLanguage() const;
    std::string Text(std::string_view inKey) const; // of Content/Terms/Server.terms

    // Forgets every record: the account is without a castle again.
    void Erase();

    // For the server's core.
    static const std::map<std::string_view, const Type*>& KeptRecords(); // by name
    bool HasCastle() const;
    bool IsErased() const { return m_isErased; }
    Texts Changes() const;
    // Sets the fields that a JSON object names; throws for a record or a field that nobody keeps. References to that
    // record are void afterwards.
    void Overwrite(const std::string& inRecordName, std::string_view inFields);

private:
    struct Record {
        const Type* type;
        std::shared_ptr<void> value;
    };

    // Known from the program's start, whether or not a player has it.
    static const Type& keep(const Type& inType);
    template<class State>
    static inline const Type& KEPT = keep(TypeOf<State>());

    void* get(const Type& inType, std::shared_ptr<void> (*inMake)());
    std::string textOf(std::string_view inRecordName) const;

    int m_id;
    Seconds m_now;
    Texts m_saved;
    Texts m_overwritten;
    mutable std::map<std::string, Record, std::less<>> m_records; // those that were asked for
    bool m_isErased = false;
};

// How the player's device last logged in.
struct Session {
    Language language = Language::Japanese;

    RECORD(Session, language)
};

}
