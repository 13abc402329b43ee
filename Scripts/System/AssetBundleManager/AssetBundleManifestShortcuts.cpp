/*
 * Replaces one known folder in a path by its short form, or the short form by the folder. A path
 * without a known entry comes back as it was. No more than one replacement is made in a call.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManifestShortcuts.h"

namespace Morvek {

constexpr std::array<AssetBundleManifestShortcuts::ShortcutEntry, 5> AssetBundleManifestShortcuts::m_shortcuts {{
    {"{voice}", "Sounds/Voices/"},
    {"{sword}", "Assetbundle/Common/Characters/Swords/"},
    {"{item}", "Assetbundle/Common/Icons/Item/"},
    {"{enemy}", "Assetbundle/Common/Characters/Enemies/"},
    {"{fur_bg}", "Assetbundle/Scenes/Furniture/FurnitureBg/"},
}};

std::string AssetBundleManifestShortcuts::ToShortcutPath(std::string_view inRealPath)
{
    std::string path(inRealPath);
    for (const ShortcutEntry& entry : m_shortcuts) {
        // The first entry in the table's order wins: "Assetbundle/Common/Icons/Item/ic_01" becomes
        // "{item}ic_01".
        if (const size_t found = path.find(entry.Path); found != std::string::npos)
            return path.replace(found, entry.Path.size(), entry.Shortcut);
    }
    return path;
}

std::string AssetBundleManifestShortcuts::ToFullPath(std::string_view inShortcutPath)
{
    std::string path(inShortcutPath);
    const size_t start = path.find('{');
    if (start == std::string::npos)
        return path;
    for (const ShortcutEntry& entry : m_shortcuts) {
        // After a replacement the folder's text stands at start, so no later entry matches there.
        if (path.compare(start, entry.Shortcut.size(), entry.Shortcut) == 0)
            path.replace(start, entry.Shortcut.size(), entry.Path);
    }
    return path;
}

}
