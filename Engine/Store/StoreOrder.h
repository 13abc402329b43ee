#pragma once

#include "Engine/Core/Type.h"

namespace Engine {

// One purchase as the simulated store writes it down. Its JSON text and the signature of that text are what a game's
// server is shown. Store and server must have the same key: $ENGINE_STORE_KEY, or else one that is good for play only.
struct StoreOrder {
    static constexpr int PAID = 0, PENDING = 4;

    std::string orderId;
    std::string productId;
    int purchaseState = PAID;

    std::string Text() const;
    std::string Signature() const;
    // An object whose "Payload" holds text and signature.
    std::string Receipt() const;

    // What the store tells a server that asks. None for what it has not signed.
    static std::optional<StoreOrder> Verify(std::string_view inText, std::string_view inSignature);
    static std::optional<StoreOrder> VerifyPayload(std::string_view inPayload);

    RECORD(StoreOrder, orderId, productId, purchaseState)
};

}
