/*
 * Answers the calls that a stage receives by setting flags on its own animator or by passing the
 * call on to the scene.
 */
#include "Scripts/Story/Sword/AdvSwordParam.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW_WITH_METHODS(AdvSwordParamBase,
                  (ThisAnim, CharacterContent, FactionContent, FactionBg, RankIconContent, RarityBackContent),
                  MessageStart)
VIEW(AdvGetSwordParam, RankSpriteContent, NewSwordIcon)
VIEW_WITH_METHODS(AdvClassMasterParam, (CharacterShadowContent, RarityBeforeContent, TextObject), LineStartFlag,
                  TincleStarFlag, closeFirstTextWindow)

void AdvClassMasterParam::LineStartFlag() { ThisAnim->SetBool("LineStartFlg", true); }

// The suffix picks the flag: "2", for example, sets "Tincle2".
void AdvClassMasterParam::TincleStarFlag(const std::string& inSuffix) { ThisAnim->SetBool("Tincle" + inSuffix, true); }

void AdvClassMasterParam::closeFirstTextWindow()
{
    // Empty until the scene has set it in its PlayAdv; a call before that does nothing.
    if (CloseFirstMessageWindowAction)
        CloseFirstMessageWindowAction();
}

}
