#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// They mark the objects of a view whose pictures come later, and do nothing in the game.
class EnemyCommonBytesImagePreview final : public Component {
    COMPONENT(EnemyCommonBytesImagePreview, Component)
};

class SwordAlbumBytesImagePreview final : public Component {
    COMPONENT(SwordAlbumBytesImagePreview, Component)
};

class SwordAssetPreview final : public Component {
    COMPONENT(SwordAssetPreview, Component)
};

class SwordBattleBytesImagePreview final : public Component {
    COMPONENT(SwordBattleBytesImagePreview, Component)
};

class SwordCommonBytesImagePreview final : public Component {
    COMPONENT(SwordCommonBytesImagePreview, Component)
};

}
