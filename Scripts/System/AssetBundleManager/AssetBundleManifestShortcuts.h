/*
 * Swaps a known folder name for a short mark in braces and back, by a fixed table that both
 * directions share.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Short forms of long folder names: "{item}ic_01".
class AssetBundleManifestShortcuts {
public:
    static std::string ToShortcutPath(std::string_view inRealPath);
    static std::string ToFullPath(std::string_view inShortcutPath);

private:
    struct ShortcutEntry {
        std::string_view Shortcut;
        std::string_view Path;
    };
    static const std::array<ShortcutEntry, 5> m_shortcuts;
};

}
