/*
 * Collects the grade, the count of fallen enemies and the stories, loads what the grade's screen
 * needs, and runs that screen to its end. The data comes from the survey's settlement, so it must
 * have arrived first.
 */
#include "Scripts/Events/Jurakudai/ResultJurakudai.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Jurakudai/JurakudaiData.h"
#include "Scripts/Events/Jurakudai/JurakudaiResultGrade.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

// Throws std::bad_cast if the survey's data is of another kind.
JurakudaiData& ResultJurakudai::jurakudai() const { return dynamic_cast<JurakudaiData&>(research()); }

Task<> ResultJurakudai::playFinalResult(CancellationToken inToken)
{
    const auto arguments = Make<JurakudaiResultGradeArguments>();
    arguments->GradeId = jurakudai().GradeId;
    arguments->SceneIdDic = jurakudai().SceneIdDic;
    arguments->EnemyBreakPoint = jurakudai().EnemyBreakCount;
    arguments->JudgeText = isWin() ? LocalizationKeys::EVENT::COMMON::RESEARCH_DEFEAT
                                   : LocalizationKeys::EVENT::JURAKUDAI::JURAKUDAI_RESULT_GRADE_BOSS_BATTLE_LOSE;

    Ref<GameObject> content;
    std::vector<Asset> assets;
    assets.emplace_back(ownView("Result/JurakudaiResultGradeContent"), content);
    // Picture and sound are loaded straight into the arguments, so these must exist before the
    // load and are complete only after it.
    assets.emplace_back(gradePicture(arguments->GradeId), arguments->GradeIconSprite);
    assets.emplace_back(gradeSound(arguments->GradeId), arguments->GradeSE);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The screen is registered under this name, and the same name is needed to remove it.
    const std::string name = content->Name();
    co_await scenes->GetPreFadeContents<JurakudaiResultGrade>(*content, name).Initialize(arguments, inToken);
    // With a map present the screen is left standing when this method ends.
    if (!m_questmap)
        scenes->DestroyPreFadeContents(name); // the developers' scene goes on
}

}
