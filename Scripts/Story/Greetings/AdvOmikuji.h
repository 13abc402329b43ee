#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

class OmikujiContentsScript;
struct RItemAmount;

// The fortune draw of the new year. The player picks a slip; what it says, and gives, is the server's word.
class AdvOmikuji final : public AdvBase {
    COMPONENT(AdvOmikuji, AdvBase)
public:
    float FadeTime() const override { return 1; }
    bool IsBeforeFadeOut() const override { return false; }
    bool IsAfterFadeIn() const override { return false; }
    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    enum Rank { OMIKUJI_DAIKICHI, OMIKUJI_CHUKICHI, OMIKUJI_SHOKICHI, RANK_COUNT }; // great, middle and small blessing

    Task<int> invite(CancellationToken inToken); // the slip that is chosen
    Task<> loadPresents(std::vector<RItemAmount> inPresents, CancellationToken inToken);
    Task<> openSlips(int inChosen, int inRank, CancellationToken inToken);
    Task<> showPresents(CancellationToken inToken);
    Task<> say(SwordLine inLine, CancellationToken inToken);
    Task<> hideLine(CancellationToken inToken);

    Ref<OmikujiContentsScript> m_contentsScript;
    Ref<Image> m_charImage;
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    Ref<AdvMessageWindow> m_messageWindow;
    Ref<AudioClip> m_bgmClip, m_openSE;
    std::array<Ref<AudioClip>, RANK_COUNT> m_rankSEs;
    std::array<SwordLine, 1 + RANK_COUNT> m_lines; // the opening, then by rank
    std::string m_itemMessage;
    std::optional<int> m_selectOmikujiIndex;
};

}
