#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

class AdvSwordParamBase;

// Presents a sword on an animated stage, with its rarity, its smiths, its name and one line. The sword is the player's
// already, so a step that fails is reported and the presentation goes on to its end.
class AdvSwordBase : public AdvBase {
    COMPONENT(AdvSwordBase, AdvBase)
public:
    static constexpr std::string_view EMPTY_SPACE = "　";

    bool IsBeforeFadeOut() const override;
    bool IsAfterFadeIn() const override;
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

protected:
    using Parent = std::function<GameObject&()>;

    virtual std::string_view effectPath() const { return "AdvEffects/GetSword/GetSword"; }
    virtual std::string_view voicePath() const = 0; // the folder
    virtual int voiceCategory() const = 0;
    virtual float messageWindowFadeDuration() const { return 0.1f; }
    virtual bool isAdvMessageSkip() const { return false; } // a tap ends the scene in the middle of the line

    static void addPlate(AssetList& ioAssetList, std::string inPath, Parent inParent, OnPlaced inOnPlaced = {});
    static void addRarity(AssetList& ioAssetList, int inSwordId, Parent inParent);

    Ref<AdvSwordParamBase> m_advSwordParam;

private:
    using Describe = std::string (AdvSwordBase::*)() const;

    void addFaction(AssetList& ioAssetList);

    Task<> runStage(const char* inName, Task<> inStage, Describe inDescribe);
    Task<> setAdv();
    Task<> initAdv(CancellationToken inToken);
    Task<> showMessageWindow(CancellationToken inToken);
    Task<> skipVoiceAndMessage(CancellationToken inToken);
    Task<> playingVoiceAndMessage(CancellationToken inToken);

    // For the report of a failure: what its stage may have lacked.
    std::string describeSetAdv() const;
    std::string describeInitAdv() const;
    std::string describeShowMessageWindow() const;
    std::string describeSkipVoiceAndMessage() const;
    std::string describePlayingVoiceAndMessage() const;

    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    SwordLine m_line;
    int m_styleId = 0;
};

}
