#include "Scripts/Base/Utility/ObjectUtil.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/GarbageManager.h"

namespace Morvek {

namespace {

GameObject& registered(GameObject& inCopy)
{
    if (const auto garbage = GarbageManager::Instance())
        garbage->AddObjectToList(inCopy);
    return inCopy;
}

}

GameObject& ObjectUtil::InstantiatePrefab(GameObject& inPrefab) { return registered(Clone(inPrefab)); }

GameObject& ObjectUtil::InstantiatePrefabToObject(GameObject& inPrefab, GameObject& inParent, bool inUseGarbageManager)
{
    GameObject& copy = Clone(inPrefab, &inParent);
    return inUseGarbageManager ? registered(copy) : copy;
}

GameObject& ObjectUtil::InstantiatePrefabToObject(GameObject& inPrefab, Vec3 inPosition, GameObject& inParent)
{
    GameObject& copy = InstantiatePrefabToObject(inPrefab, inParent);
    copy.GetTransform().SetPosition(inPosition);
    return copy;
}

GameObject& ObjectUtil::InstantiateObjectToObject(Object& inObj, GameObject& inParent)
{
    return InstantiatePrefabToObject(dynamic_cast<GameObject&>(inObj), inParent);
}

Shared<Tween> ObjectUtil::CountPointEffectTween(Text& inCountTargetText, float inAnimTime, int inEndValue,
                                                int inStartValue)
{
    const Ref<Text> text = &inCountTargetText;
    return Tweens::To<int>([inStartValue] { return inStartValue; },
                           [text](int value) { text->SetText(std::to_string(value)); }, inEndValue, inAnimTime)
        ->SetTarget(text);
}

void ObjectUtil::PlayCountPointEffect(Text& inCountTargetText, float inAnimTime, int inEndValue, int inStartValue,
                                      std::function<void()> inCallback)
{
    CountPointEffectTween(inCountTargetText, inAnimTime, inEndValue, inStartValue)->OnComplete(std::move(inCallback));
}

}
