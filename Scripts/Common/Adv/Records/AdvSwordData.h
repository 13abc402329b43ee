#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"

// Scenes that present a sword. Each brightens and darkens the screen itself: of several in a row, only the first needs
// the fade before and only the last the fade after.
namespace Morvek {

struct AdvSwordBaseData : AdvBaseData {
    AdvSwordBaseData(int inSwordId, bool inIsBeforeFadeOut, bool inIsAfterFadeIn, Action inOnCompleteAction,
                     Action inOnPreAction)
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordId),
          IsBeforeFadeOut(inIsBeforeFadeOut), IsAfterFadeIn(inIsAfterFadeIn)
    {
    }

    const int SwordId;
    const bool IsBeforeFadeOut;
    const bool IsAfterFadeIn;
};

// A sword joins the player.
struct AdvGetSwordData final : AdvSwordBaseData {
    AdvGetSwordData(int inSwordId, bool inIsNewSword, bool inIsSpecialFirstGet = false, bool inIsBeforeFadeOut = true,
                    bool inIsAfterFadeIn = true, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvSwordBaseData(inSwordId, inIsBeforeFadeOut, inIsAfterFadeIn, std::move(inOnCompleteAction),
                           std::move(inOnPreAction)),
          IsNewSword(inIsNewSword), IsSpecialFirstGet(inIsSpecialFirstGet)
    {
    }
    const ComponentType& SceneType() const override;

    const bool IsNewSword;        // to the player's collection
    const bool IsSpecialFirstGet; // it has another line for that
};

// A sword has reached its upgraded form.
struct AdvEvolutionSwordData final : AdvSwordBaseData {
    explicit AdvEvolutionSwordData(int inSwordId, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvSwordBaseData(inSwordId, true, true, std::move(inOnCompleteAction), std::move(inOnPreAction))
    {
    }
    const ComponentType& SceneType() const override;
};

// A sword is back from its training journey, and another one than before.
struct AdvUltimateEvolutionSwordData final : AdvSwordBaseData {
    AdvUltimateEvolutionSwordData(int inSwordId, int inBeforeSwordId, bool inIsAfterFadeIn,
                                  Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvSwordBaseData(inSwordId, true, inIsAfterFadeIn, std::move(inOnCompleteAction), std::move(inOnPreAction)),
          BeforeSwordId(inBeforeSwordId)
    {
    }
    const ComponentType& SceneType() const override;

    const int BeforeSwordId;
};

}
