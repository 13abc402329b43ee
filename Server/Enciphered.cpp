/*
 * Encrypts a reply's JSON text with AES in CBC mode and wraps it in a new object of two hex
 * fields.
 */
#include "Server/Enciphered.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"

namespace LocalServer {

namespace {
constexpr std::string_view BATTLE_KEY = "mapleoverthemoat"; // equals battle_key in the game's Morvek.conf
}

Engine::JsonValue Enciphered(const Engine::JsonValue& inReply)
{
    using Engine::Aes;
    // A new random start for each reply makes equal texts encrypt differently.
    const Engine::Bytes start = Engine::RandomBytes(Aes::BLOCK_SIZE);
    const std::string text = inReply.Write();
    Engine::JsonValue reply;
    reply.Set("iv", Engine::ToHex(start));
    reply.Set("data",
              Engine::ToHex(Aes::Encrypt(Aes::Mode::Cbc, Engine::AsBytes(BATTLE_KEY), start, Engine::AsBytes(text))));
    return reply;
}

}
