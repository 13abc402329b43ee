/*
 * Decrypts AES-CBC replies to JSON text and turns a parsed battle into its typed record.
 * DecryptBattleJson yields only text, which its caller parses; ReadBattle takes a battle that is
 * already parsed, checks its parts and converts it.
 */
#include "Scripts/Api/EncryptedReply.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

namespace {
constexpr std::string_view EVERY_BATTLE_HAS =
    "image_id weather_effect player enemy battle result secretary_hp secretary_hp_max costume battle_voice info scene "
    "scene_album";
}

std::string EncryptedReply::DecryptBattleJson(const JsonValue& inReply)
{
    const std::string key = MorvekConf::BattleKey();
    const Bytes plain =
        Aes::Decrypt(Aes::Mode::Cbc, AsBytes(key), FromHex(inReply["iv"].Text()), FromHex(inReply["data"].Text()));
    std::string text(plain.begin(), plain.end());
    // Strips the zero bytes at the end. If there is nothing but zeros, npos + 1 wraps to 0 and the
    // text becomes empty.
    text.erase(text.find_last_not_of('\0') + 1);
    return text;
}

BattleBattleApi EncryptedReply::ReadBattle(JsonValue inBattle)
{
    for (const std::string_view part : Strings::Words(EVERY_BATTLE_HAS)) {
        if (!inBattle.Contains(part))
            throw JsonException(Format("A battle without \"{}\"", part));
    }
    // Where absent parts come as {}, these two become null before the conversion. The match is on
    // exact text, so it relies on Write putting no space after the colon.
    if (EventConst::RunningTraits().Records == EventTraits::AbsentParts::Empty) {
        std::string research = inBattle["research"].Write();
        research = Strings::Replace(research, R"("cutin_voice":{})", R"("cutin_voice":null)");
        research = Strings::Replace(research, R"("settle_up":{})", R"("settle_up":null)");
        inBattle.Set("research", JsonValue::Parse(research));
    }
    return inBattle.To<BattleBattleApi>();
}

}
