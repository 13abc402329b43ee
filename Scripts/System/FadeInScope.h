#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// For a step that darkens the screen: should it end while the screen is dark, by a failure say, the light comes back.
// Not when the token is cancelled or another scene is coming, which fades in by itself.
class [[nodiscard]] FadeInScope {
public:
    explicit FadeInScope(CancellationToken inToken) : m_token(std::move(inToken)) { }
    ~FadeInScope();
    FadeInScope(const FadeInScope&) = delete;

private:
    CancellationToken m_token;
};

}
