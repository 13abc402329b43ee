/*
 * Keeps the one set of developer switches that Current returns to its callers.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleDebug.h"

namespace Morvek {

namespace {
Static<AssetBundleDebug> s_debug;
}

AssetBundleDebug& AssetBundleDebug::Current() { return *s_debug; }

}
