#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The training journey as it is seen from home. A visit has one of the three at most.
namespace Morvek {

// A sword asks to leave. Home is loaded anew afterwards.
class HomeLeaveSwordAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

class HomeReturnSwordAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// The fox brings a letter, and the player reads it.
class HomeLetterView final : public AbstractHomeLoginProcess {
public:
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;
    Task<> read(int inSwordId, int inLetterId, CancellationToken inToken);

    Ref<GameObject> m_letterViewPrefab;
};

}
