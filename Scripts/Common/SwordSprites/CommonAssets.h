#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

// The templates and atlases that sword cells are made of, by their paths below "Common/".
struct CommonAssets {
    static constexpr std::string_view THUMBNAIL = "UI/Scrollview/SwordThumbnail/SwordThumbnailContent";
    static constexpr std::string_view FORMATION_ICON = "UI/Thumbnail/Swords/FormationIcon";
    static constexpr std::string_view ICON_AREA = "UI/Scrollview/IconArea/IconAreaContent";
    static constexpr std::string_view RESULT_ICON_AREA = "UI/Scrollview/IconArea/ResultIconAreaContent";
    static constexpr std::string_view STATUS_SWORD = "UI/Scrollview/StatusSword/StatusSwordContent";
    static constexpr std::string_view STATUS_EQUIP = "UI/Scrollview/StatusEquip/StatusEquipContent";
    static constexpr std::string_view BATTLE_EQUIP = "UI/Scrollview/BattleEquip/BattleEquipContent";
    static constexpr std::string_view SPEECH_BUBBLE = "UI/Scrollview/SpeechBubble/SpeechBubble";
    static constexpr std::string_view RADAR_CHART = "UI/Viewpager/RadarChart/RadarChartContent";

    static std::string TemplatePath(std::string_view inPath)
    {
        return AssetPathUtil::GetAssetbundleCommonPath(inPath, AssetPathUtil::TypeEnum::prefab);
    }
    // In the current language, if it has one.
    static std::string AtlasPath(std::string_view inPath)
    {
        return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
            AssetPathUtil::GetAssetbundleCommonPath(inPath, AssetPathUtil::TypeEnum::spriteatlas));
    }

    // None when the asset is no template, or lacks that component.
    template<class T>
    static Ref<T> ComponentOf(Object* inAsset)
    {
        const auto* const object = dynamic_cast<GameObject*>(inAsset);
        return object ? object->GetComponent<T>() : nullptr;
    }
    // A wish for a template. Its component comes to stand there, which must outlive the loading.
    template<class T>
    static Asset Template(std::string_view inPath, Ref<T>& outComponent)
    {
        return Asset(TemplatePath(inPath), [&outComponent](Object* asset) { outComponent = ComponentOf<T>(asset); });
    }
};

}
