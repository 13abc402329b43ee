#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class Asset;

// The two hosts that face each other on a battlefield. They stand before its picture and not in it, since stories and
// rewards show that as a place where nobody fights.
class BattleHosts final : public Image {
    COMPONENT(BattleHosts, Image)

public:
    BattleHosts() { m_isCatchingTouches = false; }

    // They travel with the picture of their field, and leave with it.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inImageId);

protected:
    void paint(Painter& inPainter, Color inColor) override;

private:
    void show(const Ref<Sprite>& inPicture);
};

}
