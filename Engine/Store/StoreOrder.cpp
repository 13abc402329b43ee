/*
 * Turns an order into signed JSON and back. Signature() is a keyed hash of exactly what Text()
 * gives, Receipt() nests both, and VerifyPayload() takes them out again for Verify(), which reads
 * the text only once its signature matches.
 */
#include "Engine/Store/StoreOrder.h"

#include "Engine/Crypto/Hmac.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"

namespace Engine {

static std::string_view signingKey()
{
    const char* const key = std::getenv("ENGINE_STORE_KEY");
    return key ? key : "no real money";
}

std::string StoreOrder::Text() const { return Json::Write(*this); }

std::string StoreOrder::Signature() const { return Hmac::HexOf(signingKey(), AsBytes(Text())); }

std::string StoreOrder::Receipt() const
{
    JsonValue payload, receipt;
    payload.Set("json", Text());
    payload.Set("signature", Signature());
    receipt.Set("TransactionID", orderId);
    // The payload goes in as written JSON, not as an object, so whoever reads a receipt must parse
    // twice.
    receipt.Set("Payload", payload.Write());
    return receipt.Write();
}

std::optional<StoreOrder> StoreOrder::Verify(std::string_view inText, std::string_view inSignature)
{
    if (!Hmac::Matches(signingKey(), AsBytes(inText), inSignature))
        return std::nullopt;
    return Json::Read<StoreOrder>(inText);
}

std::optional<StoreOrder> StoreOrder::VerifyPayload(std::string_view inPayload)
{
    const JsonValue payload = JsonValue::TryParse(inPayload).value_or(JsonValue());
    return Verify(payload["json"].Text(), payload["signature"].Text());
}

}
