#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class AdvKneelParam;
class KneelBaseData;

// The secretary's greeting on the game's anniversary: the whole figure, its weapon and its bust, each fading into the
// next, and its lines. One that stands instead of kneeling also shows its face and has more to say.
class AdvKneel final : public AdvBase {
    COMPONENT(AdvKneel, AdvBase)
public:
    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    using Lines = std::vector<SwordLine>;

    void addLines(AssetList& ioAssetList);
    void addPicture(AssetList& ioAssetList);
    void addParticles(AssetList& ioAssetList, std::string_view inName, Ref<GameObject>& outParticles);
    void showPicture(Sprite& inSprite, float inExpansion);

    Task<> adventSword(CancellationToken inToken);
    Task<> weaponZoomUp(CancellationToken inToken);
    Task<> bustShot(CancellationToken inToken);
    // The hidden layer takes this view of the picture, and fades in while the shown one fades out.
    Task<> crossFade(Vec3 inScale, Vec2 inPosition, float inFadeTime, float inDelayTime, CancellationToken inToken);
    Task<> showMessageWindow(Lines inLines, float inDelayTime, CancellationToken inToken);

    std::shared_ptr<const KneelBaseData> m_kneelData;
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    Ref<AdvKneelParam> m_advKneelParam;
    Ref<GameObject> m_startSakuraParticleGo;
    Ref<GameObject> m_endSakuraParticleGo;
    Ref<GameObject> m_shownLayer;
    Ref<GameObject> m_hiddenLayer;
    SwordLine m_kneelLine;
    Lines m_standingLines;
};

}
