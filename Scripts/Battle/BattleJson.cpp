/*
 * Decrypts a battle reply, whose "iv" and "data" hold hex, into its JSON text.
 */
#include "Scripts/Battle/BattleJson.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Scripts/Common/MorvekConf.h"

namespace Morvek {

std::string BattleJson::DecryptBattleJson(const JsonValue& inReply)
{
    const std::string key = MorvekConf::BattleKey();
    const Bytes plain =
        Aes::Decrypt(Aes::Mode::Cbc, AsBytes(key), FromHex(inReply["iv"].Text()), FromHex(inReply["data"].Text()));
    std::string text(plain.begin(), plain.end());
    // Cuts trailing zero bytes; if there is nothing else, npos + 1 is 0 and all goes.
    text.erase(text.find_last_not_of('\0') + 1);
    return text;
}

}
