#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Switches something for as long as it lives, and back however the scope ends:
//     const auto hidden = ToggleScope::Off([panel](bool isOn) { SetActiveSafe(panel, isOn); });
// The scope may outlive what it switches: let the callback hold a Ref.
class [[nodiscard]] ToggleScope {
public:
    using Callback = std::function<void(bool)>;

    static ToggleScope On(Callback inCallback) { return {true, std::move(inCallback)}; }
    static ToggleScope Off(Callback inCallback) { return {false, std::move(inCallback)}; }

    ToggleScope(ToggleScope&& inOther) noexcept;
    ~ToggleScope();

private:
    ToggleScope(bool inIsOn, Callback inCallback);

    bool m_isOn;
    Callback m_toggleCallBack;
};

}
