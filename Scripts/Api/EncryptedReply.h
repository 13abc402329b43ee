#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct BattleBattleApi;

// Replies that the server encrypts: the battle, and the question before an account is deleted.
class EncryptedReply {
public:
    static std::string DecryptBattleJson(const JsonValue& inReply); // the text in its fields "iv" and "data"
    // The decrypted battle. Throws when it lacks what every battle has.
    static BattleBattleApi ReadBattle(JsonValue inBattle);
};

}
