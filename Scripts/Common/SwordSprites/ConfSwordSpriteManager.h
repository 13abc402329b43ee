#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

class CardInfoSprite;
class SwordInfoSprite;

// Owns the fixed pictures of sword cells and of cards, from the start of the game to its restart.
class ConfSwordSpriteManager final : public SingletonMonoBehaviour<ConfSwordSpriteManager> {
    COMPONENT(ConfSwordSpriteManager, Component)
public:
    ConfSwordSpriteManager();
    ~ConfSwordSpriteManager() override;

    Routine LoadSwordAssets(); // those of SwordInfoSprite::SetAssetLoad
    void UnloadAssetBeforeNewScene();

    Shared<CardInfoSprite> cardInfoSprite;
    Shared<SwordInfoSprite> swordInfoSprite;

protected:
    void onEnable() override;
    void start() override;
};

}
